/*
 * Draws timeline rows as a vertical list, with a coloured dot and a connecting rail beside the
 * words of each row. The rows come ready sorted and worded, so nothing is computed here but the
 * position of the last one.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/display/text';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { brand, fonts } from '@/ui/theme/tokens';
import type { TicketTimelineRow } from './timeline-rows';

/**
 * Each row is one accessible element with a joined label, so a screen reader reads it in one go.
 * The filter drops a null detail: a title "A" at "11:00" without one reads "A. 11:00", with no
 * stray full stop.
 */
export function TicketTimeline({ rows }: { rows: readonly TicketTimelineRow[] }) {
  const styles = useStyles();
  return (
    <View role="list">
      {rows.map(({ key, title, time, detail, tone }, index) => {
        // The last row gets neither a rail nor the padding below, as there is no next dot to lead
        // to.
        const isLast = index === rows.length - 1;
        return (
          <View
            key={key}
            role="listitem"
            accessible
            aria-label={[title, time, detail].filter(Boolean).join('. ')}
            style={styles.row}
          >
            <View style={styles.track}>
              <View style={[styles.dot, styles[tone]]} />
              {!isLast && <View style={styles.rail} />}
            </View>
            <View style={[styles.words, !isLast && styles.spaced]}>
              <View style={styles.head}>
                <AppText style={styles.title}>{title}</AppText>
                <AppText variant="hint" style={styles.time}>
                  {time}
                </AppText>
              </View>
              {detail !== null && <AppText variant="hint">{detail}</AppText>}
            </View>
          </View>
        );
      })}
    </View>
  );
}

/**
 * The names progress, success, problem and neutral have to match the tones of TicketTimelineRow,
 * because the dot looks its colour up as styles[tone]. The rail has no height of its own: it fills
 * what the words and their padding leave.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 12 },
    track: { alignItems: 'center', paddingTop: 5, gap: 5 },
    dot: { width: 10, height: 10, borderRadius: 5 },
    rail: { flex: 1, width: 2, borderRadius: 1, backgroundColor: inkAlpha(palette, 0.12) },
    words: { flex: 1, gap: 2 },
    spaced: { paddingBottom: 14 },
    head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
    title: { ...fonts.medium, flex: 1, fontSize: 14.5, lineHeight: 20 },
    time: { fontSize: 12, lineHeight: 20 },
    progress: { backgroundColor: brand.accent },
    success: { backgroundColor: palette.success },
    problem: { backgroundColor: palette.danger },
    neutral: { backgroundColor: inkAlpha(palette, 0.35) },
  }),
);
