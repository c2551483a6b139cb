/*
 * Draws the top of the profile: initials, name, a switch for the contacts, and the confirmation
 * status. Everything comes from the `me` it is given, except whether the contacts are unfolded,
 * which is local state. `verified` picks the dot's colour and the title together, and adds a hint
 * while it is false. With large text the avatar and the name stand one above the other instead of
 * side by side.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { useLargeText } from '@/ui/display/use-large-text';
import { useTheme } from '@/ui/theme/theme';
import { brand, CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import { initialsOf } from '../profile-views';
import { ProfileContacts } from './profile-contacts';

/** Who the rider is, and whether the park has confirmed that. */
export function ProfileHead({ me }: { me: Me }) {
  const { name, verified } = me;
  const stacks = useLargeText();
  const { gold } = useTheme();
  // Folding the contacts away unmounts `ProfileContacts`, so its own `isOpen` starts at false
  // again when they are unfolded.
  const [showsContacts, setShowsContacts] = useState(false);
  // `row` and `fill` are dropped together for large text: `flex: 1` shares out width in a row, but
  // would act on height once the head is a column.
  return (
    <>
      <View style={[styles.head, !stacks && styles.row]}>
        <View style={styles.avatar}>
          <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.initials}>
            {initialsOf(name)}
          </Text>
        </View>
        <View style={!stacks && styles.fill}>
          <AppText variant="heading" style={styles.name}>
            {name}
          </AppText>
          <TextButton
            small
            inline
            title={showsContacts ? ru.profileSettings.hideContacts : ru.profileSettings.contacts}
            onPress={() => setShowsContacts(!showsContacts)}
            style={styles.contacts}
          />
        </View>
      </View>
      {showsContacts && <ProfileContacts me={me} />}
      <View style={styles.status}>
        <View style={[styles.dot, { backgroundColor: verified ? brand.accent : gold }]} />
        <AppText style={[fonts.medium, styles.fill]}>
          {verified ? ru.profile.verifiedTitle : ru.profile.unverifiedTitle}
        </AppText>
      </View>
      {!verified && <AppText variant="hint">{ru.batch227.profileUnverifiedText}</AppText>}
    </>
  );
}

/**
 * The radii are half the sides, 31 of 62 and 4 of 8, which makes the avatar and the dot round;
 * change them together.
 */
const styles = StyleSheet.create({
  head: { gap: 14 },
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  avatar: {
    width: 62,
    height: 62,
    borderRadius: 31,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: brand.accent,
  },
  initials: { ...fonts.semibold, fontSize: 22, color: brand.onAccent },
  fill: { flex: 1 },
  name: { marginTop: 4, fontSize: 22, lineHeight: 26 },
  contacts: { marginVertical: -6 },
  status: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
