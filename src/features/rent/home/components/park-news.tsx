/*
 * Puts the stories, the state of their loading and the banner one below another, all fed by the
 * content store. The status line takes up room only while there is no outcome yet or after a
 * failure. An empty banner text is left out, so no blank line follows the title.
 */
import { StyleSheet, View } from 'react-native';
import { parkNow } from '@/core/park-now';
import { outcomeOf } from '@/core/use-unknown';
import { bannerOf } from '@/features/content/publications/banner';
import { content, useContent } from '@/features/content/publications/content';
import { HomeStories } from '@/features/content/stories/home-stories';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { brand, fonts, radii } from '@/ui/theme/tokens';

/** The stories and the banner. A story that was seen draws only this anew, not the bike below. */
export function ParkNews() {
  // The park's time is read inside the selector, so each run of it judges the items by the present
  // moment.
  const banner = useContent(({ items }) => bannerOf(items, parkNow()));
  return (
    <>
      <HomeStories />
      <StoriesStatus />
      {banner && (
        <View style={styles.banner}>
          <AppText color={brand.onAccent} style={fonts.semibold}>
            {banner.title}
          </AppText>
          {banner.text !== '' && (
            <AppText variant="hint" color={brand.onAccent}>
              {banner.text}
            </AppText>
          )}
        </View>
      )}
    </>
  );
}

function StoriesStatus() {
  const isLoading = useContent((state) => outcomeOf(state) === null);
  // Loading wins over a failure, so the retry button isn't offered while there is no outcome yet.
  // The hook must stay on the left of the &&, or it would be skipped on some renders.
  const hasFailed = useContent(({ loadFailed }) => loadFailed) && !isLoading;
  if (!hasFailed && !isLoading) return null;
  return (
    <View style={styles.status}>
      <AppText variant="hint">
        {hasFailed ? ru.stories2212.loadFailed : ru.stories2212.loading}
      </AppText>
      {hasFailed && (
        <TextButton small inline title={ru.common.retry} onPress={() => void content.load()} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  status: { marginTop: 10 },
  banner: {
    marginTop: 14,
    gap: 2,
    padding: 16,
    borderRadius: radii.l,
    backgroundColor: brand.accent,
  },
});
