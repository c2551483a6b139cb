/*
 * Shows the latest journal entries in a block, and a sheet that holds either the whole journal or
 * one entry's details. Both lists draw on the same `useJournal` data, so pages loaded in the sheet
 * stay in `entries`. Opening an entry's object takes two stages: `ask` records the wish and the
 * sheet starts to hide, then `onDismissed` follows the wish once the sheet has gone.
 */
import type { AuditEntry } from '@tavo/contract/schemas/staff-metrics';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { SheetButton, TextButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { SectionLabel } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { LoadFailure } from '@/ui/screens/list-status';
import { AppSheet } from '@/ui/sheets/sheet';
import { EntryBox } from '../panel/entry-box';
import { auditMeta, auditText } from './audit-text';
import { EntryDetails } from './components/entry-details';
import { useJournal } from './use-journal';
import { useOpenObject } from './use-open-object';

const LATEST = 5;
const { auditLoading, auditEmpty } = ru.staffSettings2;

export function AuditBlock() {
  const { load, entries, paging, more } = useJournal();
  const object = useOpenObject();
  const [visible, setVisible] = useState(false);
  // Null means the sheet shows the journal; an entry means it shows that entry's details.
  const [selected, setSelected] = useState<AuditEntry | null>(null);
  // Leaves `selected` alone, so the details don't turn back into the list while the sheet slides
  // away.
  const hide = () => setVisible(false);

  function show(entry: AuditEntry | null) {
    // Drops a wish left from an earlier closing. Otherwise `ask` would refuse a new one, and the
    // next dismissal could open the old entry's object.
    object.forget();
    setSelected(entry);
    setVisible(true);
  }

  // Runs for every closing. Without a pending wish `follow` opens nothing, so the plain close
  // button needs no separate path.
  function onDismissed() {
    setSelected(null);
    object.follow();
  }

  // The hint appears only when there are no rows and no error, so a reload keeps the rows already
  // held on screen. Pressing a row within the sheet goes through `show` too, which swaps the list
  // for the details in place.
  const listOf = (shown: AuditEntry[]) => (
    <>
      <LoadFailure load={load} />
      {load.status !== 'error' && shown.length === 0 && (
        <AppText variant="hint">{load.status === 'loading' ? auditLoading : auditEmpty}</AppText>
      )}
      {shown.map((entry) => (
        <AuditRow key={entry.id} entry={entry} onPress={() => show(entry)} />
      ))}
    </>
  );

  // The sheet hides only if `ask` took the wish; when it returns false the details stay open.
  // `more` is null once there is no older page, which removes the button.
  return (
    <View style={styles.stack}>
      <View style={styles.head}>
        <SectionLabel style={styles.title}>{ru.staff.auditTitle}</SectionLabel>
        <TextButton small tone="muted" title={ru.staffMore.auditAll} onPress={() => show(null)} />
      </View>
      {listOf(entries.slice(0, LATEST))}
      <AppSheet
        visible={visible}
        onClose={hide}
        onDismissed={onDismissed}
        title={selected ? ru.auditDetail.title : ru.staff.auditTitle}
        scroll
        footer={<SheetButton title={ru.common.close} onPress={hide} />}
      >
        <View style={styles.stack}>
          {selected ? (
            <EntryDetails
              entry={selected}
              isLeaving={!visible}
              onBack={() => setSelected(null)}
              onOpen={() => object.ask(selected) && hide()}
            />
          ) : (
            <>
              {listOf(entries)}
              <ErrorLine text={paging.error} />
              {more && (
                <TextButton
                  title={paging.busy ? auditLoading : ru.staff.auditMore}
                  disabled={paging.busy}
                  onPress={more}
                />
              )}
            </>
          )}
        </View>
      </AppSheet>
    </View>
  );
}

/**
 * The spoken label joins the title, the meta line and a hint that the row opens.
 */
function AuditRow({ entry, onPress }: { entry: AuditEntry; onPress: () => void }) {
  const title = auditText(entry);
  const meta = auditMeta(entry);
  return (
    <EntryBox
      title={title}
      lines={[meta]}
      accessibilityLabel={`${title}. ${meta}. ${ru.auditDetail.openHint}`}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  stack: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, marginTop: 0, marginBottom: 0 },
});
