/*
 * Lets the rider choose one or more reasons for the visit. A button shows the current choice and
 * opens a sheet with the list of issues, where a press on a row adds or removes it. The list
 * belongs to the parent: a press computes a new list from the props and hands it up, and both the
 * button and the rows then redraw from what comes back. The one thing kept here is whether the
 * sheet is open.
 */
import { ISSUES } from '@tavo/domain/ticket-reasons';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { ChevronIcon } from '@/ui/controls/chevron-icon';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { themedStyles, useTheme } from '@/ui/theme/theme';
import { fonts, radii } from '@/ui/theme/tokens';
import { reasonsButtonText, toggleReason } from '../booking-form-view';

interface ReasonsFieldProps {
  reasons: readonly string[];
  /**
   * Receives the whole new list, not the reason that was pressed, so a state setter can be passed
   * in directly.
   */
  onChange: (reasons: string[]) => void;
}

const texts = ru.workshop;

export function ReasonsField({ reasons, onChange }: ReasonsFieldProps) {
  const styles = useStyles();
  const palette = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  // Turns the background, the text and the chevron to the accent together, so a chosen state can't
  // be shown by halves.
  const isChosen = reasons.length > 0;
  return (
    <>
      <PressableScale
        onPress={() => setIsOpen(true)}
        scaleTo={0.99}
        accessibilityLabel={texts.whatHappened}
        style={[styles.row, isChosen && styles.chosen]}
      >
        <AppText style={[styles.label, isChosen && styles.inAccent]}>
          {reasonsButtonText(reasons)}
        </AppText>
        <ChevronIcon to="down" color={isChosen ? palette.accentInk : palette.textMuted} />
      </PressableScale>
      <ReasonsSheet
        visible={isOpen}
        reasons={reasons}
        onToggle={(reason) => onChange(toggleReason(reasons, reason))}
        onClose={() => setIsOpen(false)}
      />
    </>
  );
}

/**
 * The sheet reports which reason was pressed and leaves the new list to its parent, which keeps
 * the rule for adding and removing in toggleReason.
 */
interface ReasonsSheetProps {
  visible: boolean;
  reasons: readonly string[];
  onToggle: (reason: string) => void;
  onClose: () => void;
}

/**
 * A press takes effect at once, so the button at the bottom has nothing to save and closes the
 * sheet just as onClose does. Closing it another way doesn't undo the choice.
 */
function ReasonsSheet({ visible, reasons, onToggle, onClose }: ReasonsSheetProps) {
  const styles = useStyles();
  return (
    <AppSheet
      visible={visible}
      title={texts.whatHappened}
      onClose={onClose}
      scroll
      footer={<PrimaryButton title={texts.reasonsDone} onPress={onClose} />}
    >
      <View style={styles.list}>
        <AppText variant="hint">{texts.reasonsHint}</AppText>
        {ISSUES.map((reason) => {
          // Compared by the exact text, which is also the key and the label. A reason that isn't
          // among the issues would show on the button but have no row here to remove it with.
          const checked = reasons.includes(reason);
          return (
            <PressableScale
              key={reason}
              onPress={() => onToggle(reason)}
              scaleTo={0.99}
              accessibilityRole="checkbox"
              accessibilityLabel={reason}
              accessibilityState={{ checked }}
              style={[styles.row, checked && styles.chosen]}
            >
              <AppText style={[styles.label, checked && styles.inAccent]}>{reason}</AppText>
              {checked && <AppText style={styles.inAccent}>✓</AppText>}
            </PressableScale>
          );
        })}
      </View>
    </AppSheet>
  );
}

/**
 * The field's button and the sheet's rows share row, chosen and label, so a change here alters
 * both. The label takes the free width, which puts the chevron or the tick at the right edge. The
 * 24 after the accent is a hex alpha: 36 of 255, about 14%, for a six-digit hex colour.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    list: { gap: 6 },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 10,
      minHeight: 50,
      paddingVertical: 10,
      paddingHorizontal: 20,
      borderRadius: radii.sheetButton,
      backgroundColor: palette.surface2,
    },
    chosen: { backgroundColor: `${palette.accentInk}24` },
    label: { ...fonts.medium, flex: 1 },
    inAccent: { color: palette.accentInk },
  }),
);
