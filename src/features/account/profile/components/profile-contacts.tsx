/*
 * Shows the phone number as plain text and the e-mail address either as a pressable row or as a
 * form. The parent decides which of the two is drawn, while the form reports through `onOpen`
 * whether it has to stay. What is typed is held as a draft over the saved address, so the two can
 * be compared at any time. A save goes through `emailPatch` first and reaches `profile.update`
 * only if the address parses.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { EMAIL_MAX_LENGTH } from '@tavo/domain/emails';
import { formatRussianMobile } from '@tavo/domain/phones';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useAction } from '@/core/use-action';
import { useDraft } from '@/core/use-draft';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { useLargeText } from '@/ui/display/use-large-text';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { fonts } from '@/ui/theme/tokens';
import { profile } from '../profile';
import { emailChanged, emailPatch, formErrorsFor } from '../profile-form';

/** The rider's phone number and e-mail address, which can be changed here. */
export function ProfileContacts({ me: { phone, email } }: { me: Me }) {
  const styles = useStyles();
  // Matters only while an address is saved: without one the form is drawn whatever this says.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View>
      <AppText variant="hint">{ru.profile.phoneCity(formatRussianMobile(phone))}</AppText>
      <Card style={styles.card}>
        <Text style={styles.label}>{ru.profile.emailLabel}</Text>
        {email !== null && !isOpen ? (
          <Pressable
            onPress={() => setIsOpen(true)}
            accessibilityRole="button"
            accessibilityLabel={ru.profile.emailEdit}
            style={styles.saved}
          >
            <Text style={styles.email}>{email}</Text>
            <Text style={styles.mark}>{ru.profile.emailSaved}</Text>
          </Pressable>
        ) : (
          <EmailForm saved={email} onOpen={setIsOpen} />
        )}
      </Card>
    </View>
  );
}

interface EmailFormProps {
  saved: string | null;
  /** An open form stays once the park knows an address. */
  onOpen: (isOpen: boolean) => void;
}

/**
 * The form has a single place for an error, so the e-mail's own error comes first, then the
 * general one.
 */
function emailFailureText(failure: unknown): string {
  const { email, form } = formErrorsFor(failure);
  return email ?? form ?? ru.errors.unknown;
}

function EmailForm({ saved, onOpen }: EmailFormProps) {
  const styles = useStyles();
  const stacks = useLargeText();
  // Null until something is typed: the field then shows what the park knows by now.
  const [draft, setDraft, clear] = useDraft<string | null>(null);
  const typed = draft ?? saved ?? '';
  const { busy, error, setError, run } = useAction(emailFailureText);

  // The answer was lost, but the park holds what was typed.
  const isSavedAfterAll = error !== null && !emailChanged(typed, saved);
  useEffect(() => {
    if (!isSavedAfterAll) return;
    // Also ends the condition above, so the effect returns early the next time.
    setError(null);
    onOpen(!clear(draft));
  }, [isSavedAfterAll, setError, onOpen, clear, draft]);

  async function save() {
    // Checked on the device first: an address that doesn't parse is reported at the field and no
    // request is made.
    const change = emailPatch(typed);
    if (!change.ok) {
      setError(change.error);
      return;
    }
    await run(async () => {
      await profile.update(change.patch);
      // Reached only if the update succeeded, so a failure leaves the form and its text alone.
      // `draft` is the value from the render in which the button was pressed, not what was typed
      // during the request. The form closes only if `clear` returns true for it.
      onOpen(!clear(draft));
    });
  }

  return (
    <View style={!stacks && styles.form}>
      <View style={!stacks && styles.field}>
        <AppField
          accessibilityLabel={ru.intro.emailLabel}
          placeholder={ru.profile.emailPlaceholder}
          value={typed}
          onChangeText={(text) => {
            setDraft(text);
            // Without this, an address arriving from elsewhere while the rider types a first one
            // would swap the form for the saved row.
            onOpen(true);
            // The old error was about the old text.
            setError(null);
          }}
          error={error ?? undefined}
          keyboardType="email-address"
          autoComplete="email"
          autoCapitalize="none"
          maxLength={EMAIL_MAX_LENGTH}
          style={styles.input}
        />
      </View>
      <PrimaryButton
        title={saved === null ? ru.profile.emailAdd : ru.profile.emailSave}
        onPress={() => void save()}
        busy={busy}
        disabled={!emailChanged(typed, saved)}
        style={styles.save}
      />
    </View>
  );
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    card: { marginTop: 12 },
    label: {
      ...fonts.semibold,
      fontSize: 11.5,
      letterSpacing: 1,
      color: inkAlpha(palette, 0.45),
    },
    saved: {
      marginTop: 4,
      minHeight: 44,
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      alignContent: 'center',
      justifyContent: 'space-between',
      columnGap: 12,
    },
    email: {
      ...fonts.regular,
      flexShrink: 1,
      // An address is one word, and only breaks where its room ends.
      maxWidth: '100%',
      fontSize: 15.5,
      lineHeight: 21,
      color: palette.text,
    },
    mark: { ...fonts.medium, fontSize: 13, color: palette.accentInk },
    form: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
    field: { flex: 1 },
    // The card has the colour that fields usually stand out with.
    input: { backgroundColor: palette.surface2, paddingHorizontal: 16 },
    // Level with the field, which keeps room for a label above it.
    save: { marginTop: 15 },
  }),
);
