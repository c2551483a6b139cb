/*
 * Looks for one of the rider's own records by its id and shows the outcome in a sheet: the
 * details, a note that the record is unavailable, or the error with a retry. The kind supplies
 * title, pages and details, so one sheet serves any record with a string `id`. A search starts
 * when the screen gains focus and on a retry, and its answer is dropped once the screen loses
 * focus or the sheet goes away.
 */
import { useFocusEffect } from 'expo-router';
import { type ComponentType, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { AppSheet } from '@/ui/sheets/sheet';
import { type FetchPage, findOwnRecord } from './find-own-record';

/** A kind of record that a notification can lead to: where it is listed, and how it looks. */
export interface RelatedKind<Item> {
  title: string;
  /** Pages of `SEARCH_PAGE_SIZE`. */
  fetchPage: FetchPage<Item>;
  Details: ComponentType<{ record: Item }>;
}

interface SheetProps<Item, Id> {
  kind: RelatedKind<Item>;
  id: Id;
  onClose: () => void;
}

/**
 * A null `record` in `ready` is a search that ended without a match: no error, and no retry is
 * offered.
 */
type Search<Item> =
  | { status: 'loading' }
  | { status: 'ready'; record: Item | null }
  | { status: 'error'; error: unknown };

/** Shows the rider's record with this id, if there is an id. */
export function RelatedRecordSheet<Item extends { id: string }>({
  id,
  ...props
}: SheetProps<Item, string | null>) {
  // The key mounts a new sheet for another id. `wanted` takes the id only as its first value, so
  // without the key the old one would still be searched for.
  return id === null ? null : <RecordSheet key={id} id={id} {...props} />;
}

function RecordSheet<Item extends { id: string }>({ kind, id, onClose }: SheetProps<Item, string>) {
  const [search, setSearch] = useState<Search<Item>>({ status: 'loading' });
  // A retry is a new object, which starts the search again.
  const [wanted, setWanted] = useState({ id });

  // `kind` has to keep its identity between renders, as a constant of a module does; an object
  // built anew by the parent would restart the search each time.
  useFocusEffect(
    useCallback(() => {
      // Each run has its own flag, which `findOwnRecord` can ask as well. A late answer to an
      // earlier run finds it false and can't overwrite the state of a newer one.
      let isActive = true;
      setSearch({ status: 'loading' });
      findOwnRecord(wanted.id, kind.fetchPage, () => isActive).then(
        (record) => isActive && setSearch({ status: 'ready', record }),
        (error: unknown) => isActive && setSearch({ status: 'error', error }),
      );
      return () => {
        isActive = false;
      };
    }, [kind, wanted]),
  );

  return (
    <AppSheet
      visible
      onClose={onClose}
      scroll
      title={kind.title}
      footer={<TextButton title={ru.common.close} onPress={onClose} />}
    >
      {search.status === 'loading' && <AppText variant="hint">{ru.common.loading}</AppText>}
      {search.status === 'error' && (
        <View style={styles.failure}>
          <AppText>{messageFor(search.error)}</AppText>
          <TextButton inline title={ru.common.retry} onPress={() => setWanted({ id })} />
        </View>
      )}
      {search.status === 'ready' &&
        (search.record ? (
          <kind.Details record={search.record} />
        ) : (
          <AppText>{ru.notifications.recordUnavailable}</AppText>
        ))}
    </AppSheet>
  );
}

const styles = StyleSheet.create({ failure: { gap: 4 } });
