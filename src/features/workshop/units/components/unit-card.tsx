/*
 * Draws a unit as a card that can be pressed, with a title, an optional badge and hint lines.
 * UnitCard is the general form and takes ready strings, while StageCard maps a stage row onto it
 * and opens the unit's notes on a press.
 */
import { StyleSheet, View } from 'react-native';
import { Card } from '@/ui/display/cards';
import { type BadgeTone, StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { fonts, radii } from '@/ui/theme/tokens';
import { useAlertBorder } from '../../floor/alert-border';
import { openUnitNotes } from '../../notes/open-unit-notes';
import type { StageRow } from '../workshop-views';

interface UnitCardProps {
  title: string;
  badge?: string | null;
  /** A danger badge colours the border too. */
  tone?: BadgeTone;
  /**
   * Each line also serves as its React key, so the lines of one card have to differ from each
   * other.
   */
  lines: readonly string[];
  onPress: () => void;
  accessibilityLabel?: string;
}

/** A unit in any of the workshop's lists. */
export function UnitCard({ title, badge, tone = 'danger', lines, ...press }: UnitCardProps) {
  // The tone defaults to danger, so the badge has to be checked as well: a card with no badge and
  // the default tone gives false here and keeps its normal border. `press` carries the press
  // handler and the accessibility label on to the card.
  const border = useAlertBorder(Boolean(badge) && tone === 'danger');
  return (
    <Card style={[styles.card, border]} {...press}>
      <View style={styles.head}>
        <AppText style={styles.title}>{title}</AppText>
        {badge && <StatusBadge tone={tone}>{badge}</StatusBadge>}
      </View>
      {lines.map((line) => (
        <AppText key={line} variant="hint">
          {line}
        </AppText>
      ))}
    </Card>
  );
}

/**
 * Leaves the tone at its default, so an overdue text shows as a danger badge and marks the border,
 * and a row without one gets neither.
 */
export function StageCard({ row }: { row: StageRow }) {
  return (
    <UnitCard
      title={row.title}
      badge={row.overdueText}
      lines={[row.sinceText, row.notesText]}
      onPress={() => openUnitNotes(row.unitId, row.title)}
    />
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 14, borderRadius: radii.l, marginBottom: 10 },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 10,
    rowGap: 4,
    marginBottom: 4,
  },
  title: { ...fonts.semibold, fontSize: 16.5, flexShrink: 1 },
});
