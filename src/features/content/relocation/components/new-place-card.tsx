/*
 * Shows the address the park moves to, the time it opens there and its hours. In the preview each
 * empty value is replaced by a text that names the gap; outside it an empty address or empty hours
 * stay blank, and only the opening gets a substitute text.
 */
import type { ContentRelocation } from '@tavo/contract/schemas/content';
import { StyleSheet } from 'react-native';
import { ru } from '@/i18n';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { themedStyles } from '@/ui/theme/theme';
import { novosibirskInput } from '../relocation-rules';

interface NewPlaceCardProps {
  relocation: ContentRelocation;
  preview: boolean;
}

export function NewPlaceCard({ relocation, preview }: NewPlaceCardProps) {
  const styles = useStyles();
  const { address, workStartsAt, hours } = relocation;
  const texts = ru.relocation;
  // Empty both when no time is set and when novosibirskInput can't write the one given, such as a
  // negative number, so that both cases end in the same substitute text below.
  const opening = workStartsAt === null ? '' : novosibirskInput(workStartsAt);
  const noOpening = preview ? texts.previewOpeningEmpty : texts.openingUnavailable;
  return (
    <Card style={styles.card}>
      <AppText variant="cardTitle">{address || (preview && texts.previewAddressEmpty)}</AppText>
      <AppText variant="hint" style={styles.label}>
        {texts.openingLabel}
      </AppText>
      <AppText>{opening === '' ? noOpening : texts.inParkTime(opening)}</AppText>
      <AppText variant="hint" style={styles.label}>
        {texts.hoursLabel}
      </AppText>
      <AppText>{hours || (preview && texts.previewHoursEmpty)}</AppText>
    </Card>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    // The sheet has a card's own fill.
    card: { backgroundColor: palette.surface2 },
    label: { marginTop: 16 },
  }),
);
