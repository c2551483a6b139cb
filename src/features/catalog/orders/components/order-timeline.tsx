/*
 * Lists the steps of an order, each with a title, a time, detail lines and perhaps a note. The
 * rows come ready from orderTimelineRows, in the order in which they are drawn.
 */
import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/display/text';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { orderTimelineRows } from '../order-timeline-rows';

/**
 * Each row is one accessible element, so a screen reader takes its texts together. Detail lines
 * are keyed by their own text and must therefore differ within a row; a null note is left out.
 */
export function OrderTimeline({ order }: { order: RiderOrder }) {
  const styles = useStyles();
  return (
    <View role="list" style={styles.list}>
      {orderTimelineRows(order).map(({ id, title, time, details, text }) => (
        <View key={id} accessible role="listitem" style={styles.row}>
          <AppText variant="eyebrow" style={styles.title}>
            {title}
          </AppText>
          <AppText variant="hint" style={styles.time}>
            {time}
          </AppText>
          {details.map((line) => (
            <AppText key={line} variant="hint">
              {line}
            </AppText>
          ))}
          {text !== null && <AppText style={styles.note}>{text}</AppText>}
        </View>
      ))}
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    list: { gap: 12 },
    row: { paddingLeft: 12, borderLeftWidth: 2, borderLeftColor: inkAlpha(palette, 0.2) },
    title: { fontSize: 12, marginBottom: 2, color: palette.text },
    time: { color: palette.textMuted },
    note: { marginTop: 4 },
  }),
);
