import type { BlacklistList } from '@tavo/contract/schemas/blacklist';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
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
  onSave: (phone: string) => void;
}

const texts = ru.staffBatchRiders;

export function ContactCard({ list, busy, disabled, onSave }: ContactCardProps) {
  const saved = contactDraft(list.contact);
  // What was typed holds until the park has another number: then the field shows that.
  const [typed, setTyped] = useState<{ over: string; text: string } | null>(null);
  const phone = typed?.over === saved ? typed.text : saved;

  return (
    <>
      <SettingsGroup>{texts.contactTitle}</SettingsGroup>
      <Card style={styles.below}>
        <AppText variant="hint">{texts.contactHint}</AppText>
        <PhoneField
          accessibilityLabel={texts.contactTitle}
          value={phone}
          onChangeText={(text) => setTyped({ over: saved, text })}
        />
        <PrimaryButton
          title={texts.contactSave}
          busy={busy}
          disabled={disabled}
          onPress={() => onSave(phone)}
          style={styles.below}
        />
      </Card>
    </>
  );
}

const styles = StyleSheet.create({ below: { marginTop: 12 } });
