/*
 * Edits the contact number kept with the blacklist. The field shows the saved number until the
 * user types, and from then on the typed text. Saving hands that text to the parent, and the draft
 * is cleared only after success.
 */
import type { BlacklistList } from '@tavo/contract/schemas/blacklist';
import { StyleSheet } from 'react-native';
import { useDraft } from '@/core/use-draft';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { PhoneField } from '../../panel/phone-field';
import { SettingsGroup } from '../../panel/settings-shell';
import { contactDraft } from '../blacklist-views';

interface ContactCardProps {
  list: BlacklistList;
  busy: boolean;
  disabled: boolean;
  /** Tells whether the number was saved. */
  onSave: (phone: string) => Promise<boolean>;
}

const texts = ru.staffBatchRiders;

export function ContactCard({ list, busy, disabled, onSave }: ContactCardProps) {
  // Formatted the same way for display and for the comparison below, so an untouched field counts
  // as unchanged.
  const saved = contactDraft(list.contact);
  // Null until something is typed: the field then shows what the park has by now.
  const [typed, setTyped, clear] = useDraft<string | null>(null);
  // Only null falls back to the saved number. An emptied field is `''`, which stays empty and,
  // when a number was saved, differs from it, so the button is enabled and an empty contact can be
  // sent.
  const phone = typed ?? saved;

  async function save() {
    // `typed` is the value from the press, even if the field was edited while the save ran. After
    // a failure it stays in the field.
    if (await onSave(phone)) clear(typed);
  }

  return (
    <>
      <SettingsGroup>{texts.contactTitle}</SettingsGroup>
      <Card style={styles.below}>
        <AppText variant="hint">{texts.contactHint}</AppText>
        <PhoneField accessibilityLabel={texts.contactTitle} value={phone} onChangeText={setTyped} />
        <PrimaryButton
          title={texts.contactSave}
          busy={busy}
          disabled={disabled || phone === saved}
          onPress={() => void save()}
          style={styles.below}
        />
      </Card>
    </>
  );
}

const styles = StyleSheet.create({ below: { marginTop: 12 } });
