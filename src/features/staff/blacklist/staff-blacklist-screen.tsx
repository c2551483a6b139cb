/*
 * Draws the staff settings page for blacklisted phones and for the contact saved beside them. One
 * load feeds both the entry cards and the contact card, and one action state serves adding,
 * removing and saving, so a step in progress disables the cards of the others too. Each change
 * goes through run, which performs it and then reloads the list.
 */
import { normalizePhone } from '@tavo/domain/phones';
import { Redirect } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/core/use-load';
import { ru } from '@/i18n';
import { useOnReturn } from '@/ui/navigation/use-on-return';
import { ListStatus } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import type { StaffResult } from '../api/staff-call';
import { useStaffAction } from '../api/use-staff-action';
import { useCan } from '../panel/panel';
import { SettingsActions, SettingsHeader } from '../panel/settings-shell';
import {
  addToBlacklist,
  fetchBlacklist,
  removeFromBlacklist,
  saveBlacklistContact,
} from './blacklist-calls';
import { blacklistRows } from './blacklist-views';
import { AddCard } from './components/add-card';
import { ContactCard } from './components/contact-card';
import { EntryCard } from './components/entry-card';

type Step = 'add' | 'remove' | 'contact';

const texts = ru.staffBatchRiders;

export function StaffBlacklistScreen() {
  // The check stands outside Blacklist, so its load starts only for a member who holds the
  // permission.
  return useCan('manageBlacklist') ? <Blacklist /> : <Redirect href="/more" />;
}

function Blacklist() {
  const list = useLoad(fetchBlacklist, 'blacklist');
  useOnReturn(list.reload);
  const { busy, running, perform } = useStaffAction<Step>();
  // Holds one phone at most, so asking about a second entry withdraws the question on the first.
  const [askedPhone, setAskedPhone] = useState<string | null>(null);
  const rows = list.data ? blacklistRows(list.data) : [];

  // Resolves to the outcome of the change alone: the reload is started but not awaited, so a card
  // gets its answer without waiting for the fresh list.
  async function run(step: Step, change: () => Promise<StaffResult>): Promise<boolean> {
    const isDone = await perform(change, step);
    // Also after a refusal, which says that the list is old.
    void list.reload();
    return isDone;
  }

  async function saveContact(phone: string): Promise<StaffResult> {
    const result = await saveBlacklistContact(phone);
    const contact = normalizePhone(phone) || null;
    // Shows the new contact before the reload brings it. A phone that normalizes to an empty
    // string is stored as null, and a list not loaded yet stays as it is.
    if (result.ok) list.updateData((was) => was && { ...was, contact });
    return result;
  }

  async function remove(phone: string) {
    // After a refusal the question stays open, so the removal can be tried again.
    if (await run('remove', () => removeFromBlacklist(phone))) setAskedPhone(null);
  }

  return (
    <AppScreen header={<SettingsHeader title={texts.blacklistTitle} hint={texts.blacklistHint} />}>
      <View style={styles.cards}>
        <AddCard
          busy={running === 'add'}
          disabled={busy}
          onAdd={(phone, reason) => run('add', () => addToBlacklist(phone, reason))}
        />
        <ListStatus load={list} rows={rows} emptyText={texts.blacklistEmpty} />
        {rows.map((row) => (
          <EntryCard
            key={row.phone}
            row={row}
            isAsked={row.phone === askedPhone}
            disabled={busy}
            onAsk={(isAsked) => setAskedPhone(isAsked ? row.phone : null)}
            onRemove={() => void remove(row.phone)}
          />
        ))}
      </View>
      {list.data && (
        <ContactCard
          list={list.data}
          busy={running === 'contact'}
          disabled={busy}
          onSave={(phone) => run('contact', () => saveContact(phone))}
        />
      )}
      <SettingsActions />
    </AppScreen>
  );
}

const styles = StyleSheet.create({ cards: { marginTop: 16, gap: 10 } });
