import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppText } from '@/ui/display/text';
import { ListStatus } from '@/ui/screens/list-status';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { fetchOpenUnitNotes } from '../../floor/floor-calls';
import { NoteCard } from '../../notes/note-card';
import { useUnitNotes } from '../../notes/use-unit-notes';

const texts = ru.checklist222;

/** What earlier checks left to do on the bike, a page at a time. */
export function OpenNotes({ unitId }: { unitId: string }) {
  const [cursor, setCursor] = useState<string | null>(null);
  return <OpenNotesPage key={cursor} unitId={unitId} cursor={cursor} onTurn={setCursor} />;
}

interface PageProps {
  unitId: string;
  cursor: string | null;
  onTurn: (cursor: string | null) => void;
}

function OpenNotesPage({ unitId, cursor, onTurn }: PageProps) {
  const notes = useUnitNotes(unitId, () => fetchOpenUnitNotes(unitId, cursor), cursor, true);
  const next = notes.data?.nextCursor ?? null;
  return (
    <View style={styles.block}>
      <AppText variant="cardTitle">{texts.openNotes}</AppText>
      <ListStatus
        load={notes}
        rows={notes.data?.items}
        emptyText={cursor === null ? texts.noOpenNotes : texts.noOpenNotesOnPage}
      />
      <SteadyRows>
        {notes.data?.items.map((note) => (
          <NoteCard key={note.id} note={note} onChanged={notes.applyChange} />
        ))}
      </SteadyRows>
      {next !== null && <TextButton title={texts.nextOpenNotes} onPress={() => onTurn(next)} />}
      {cursor !== null && <TextButton title={texts.firstOpenNotes} onPress={() => onTurn(null)} />}
    </View>
  );
}

const styles = StyleSheet.create({ block: { marginTop: 18, marginBottom: 8, gap: 10 } });
