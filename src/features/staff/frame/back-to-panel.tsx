/*
 * Floats a pill over the app that takes a staff member from the rider view back to their own role.
 * The session holds both roles: `role` is the one in view, `staffRole` the one to return to. A
 * press runs switchViewRole through useAction, and once the session's role is no longer rider the
 * pill disappears by itself.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSession } from '@/core/session/session';
import { useAction } from '@/core/use-action';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { toastFailure } from '@/ui/sheets/toast-failure';
import { palettes, themedStyles } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';
import { isStaffViewer } from '../panel/staff-viewer';
import { switchViewRole } from './view-role';

/** The way out for staff who look at the app as a rider; nobody else sees it. */
export function BackToPanel() {
  const styles = useStyles();
  const insets = useSafeAreaInsets();
  const role = useSession((state) => state.role);
  const staffRole = useSession((state) => state.staffRole);
  const { run } = useAction();
  // Stands below the hooks, since React needs the same hooks on every render. The null test also
  // narrows `staffRole` for the call below.
  if (staffRole === null || !isStaffViewer(staffRole) || role !== 'rider') return null;

  // switchViewRole sets the roles only after the server has answered, so a failed request leaves
  // the rider view as it was and shows a toast.
  const backToPanel = () => run(() => switchViewRole(staffRole), { onFailure: toastFailure });

  return (
    <View style={[styles.layer, { top: insets.top + 4 }]}>
      <PressableScale
        onPress={() => void backToPanel()}
        accessibilityLabel={ru.staffCards2.backToPanelLabel}
        hitSlop={10}
        style={styles.pill}
      >
        <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.text}>
          {ru.staffCards2.backToPanel}
        </Text>
      </PressableScale>
    </View>
  );
}

/**
 * The layer spans the full width to centre the pill; `box-none` lets touches beside the pill reach
 * the screen underneath.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    layer: {
      position: 'absolute',
      left: 0,
      right: 0,
      alignItems: 'center',
      pointerEvents: 'box-none',
    },
    pill: {
      paddingVertical: 5,
      paddingHorizontal: 13,
      borderRadius: radii.pill,
      // Dark text reads on this gold in both looks.
      backgroundColor: palettes.dark.gold,
      boxShadow: palette.shadowRaised,
    },
    text: { ...fonts.semibold, fontSize: 12.5, color: brand.onAccent },
  }),
);
