/*
 * Shows the signed-in rider's profile page: the head, the club card and the tiles come first, then
 * links to settings and privacy, quests, social pages, support, sign-out and account deletion. The
 * profile is read from the shared store and handed down as props, so the page follows that store
 * and draws nothing while it holds no profile.
 */
import { StyleSheet, View } from 'react-native';
import { QuestsEntry } from '@/features/account/bonuses/quests-entry';
import { ClubCardPanel } from '@/features/account/club-card/club-card-panel';
import { LinkCard } from '@/features/account/settings/link-card';
import { SupportEntry } from '@/features/chat/support/support-entry';
import { content } from '@/features/content/publications/content';
import { ClientHeader } from '@/features/rent/header/client-header';
import { ru } from '@/i18n';
import { openScreen } from '@/ui/navigation/open-screen';
import { useFresh } from '@/ui/navigation/use-fresh';
import { BelowTheFold } from '@/ui/screens/below-the-fold';
import { AppScreen } from '@/ui/screens/screens';
import { DeleteAccount } from './components/delete-account';
import { ProfileHead } from './components/profile-head';
import { ProfileTiles } from './components/profile-tiles';
import { SignOut } from './components/sign-out';
import { SocialCard } from './components/social-card';
import { useProfile } from './profile';

const texts = ru.profileSettings;

export function ProfileTab() {
  // Selecting only `me` keeps the page still when just the status or the error changes; a failed
  // renewal leaves `me` in place and so the page too.
  const me = useProfile((state) => state.me);
  // Has to stay above the early return, because React needs the same hooks in the same order on
  // every render.
  useFresh(content);
  // Also covers the moment after sign-out or account deletion, when the store is reset before
  // navigation has left this tab.
  if (!me) return null;

  return (
    <AppScreen tabBar header={<ClientHeader />}>
      <View style={styles.content}>
        <ProfileHead me={me} />
        <ClubCardPanel riderCode={me.riderCode} />
        <ProfileTiles me={me} />
        <BelowTheFold>
          <LinkCard
            title={texts.title}
            hint={texts.summary}
            onPress={() => openScreen('/profile-settings')}
          />
          <LinkCard
            title={texts.privacy}
            hint={texts.privacyHint}
            onPress={() => openScreen('/profile-settings/privacy')}
          />
          <QuestsEntry />
          <SocialCard />
          <SupportEntry />
          <SignOut />
          <DeleteAccount />
        </BelowTheFold>
      </View>
    </AppScreen>
  );
}

const styles = StyleSheet.create({ content: { paddingTop: 16, gap: 12 } });
