/*
 * Shows one part to the staff: its stock facts, the bikes it stands on and the journal of its
 * moves, with editing and stock moves for those who may manage it. The screen loads the whole
 * detail in one call and hands slices of it down to the sections, which fetch nothing themselves.
 * A change made in a sheet comes back up through a callback that reloads the detail, so the
 * numbers on the screen are taken from the loaded answer and not computed here.
 */
import type { PartDetail, PartMove, PartPlacement } from '@tavo/contract/schemas/parts';
import type { PartMoveKind } from '@tavo/domain/parts-stock';
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useSendOnce } from '@/core/send-once';
import { useLoadOf } from '@/core/use-load';
import { SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { PanelButton, TextButton } from '@/ui/controls/buttons';
import { Inset } from '@/ui/display/cards';
import { InfoTable, SectionLabel, StatusBadge } from '@/ui/display/labels';
import { AppText } from '@/ui/display/text';
import { openScreen } from '@/ui/navigation/open-screen';
import { ListStatus } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { fonts } from '@/ui/theme/tokens';
import { MoveSheet } from './components/move-sheet';
import { PartFormSheet } from './components/part-form-sheet';
import { PART_MOVE_BUTTONS } from './move-form';
import { partInfoRows, partMoveRows, placementText } from './part-views';
import { fetchPart } from './parts-calls';

const texts = ru.parts224;

export function StaffPartScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  // The live tick goes in beside the route's part, so an update of the parts elsewhere loads this
  // one again while the screen is open.
  const load = useLoadOf(id, () => fetchPart(id), useLiveTick('parts.updated'));
  const detail = load.data;

  // The status line and the detail are decided separately: when a reload is running or has failed
  // but older data is still held, both show. The right to manage comes with the loaded detail, not
  // from a local permission check.
  return (
    <AppScreen header={<SettingsHeader title={detail?.part.name ?? texts.title} />}>
      {load.status !== 'ready' && <ListStatus load={load} rows={null} emptyText="" />}
      {detail && (
        <>
          <View style={styles.stock}>
            {detail.part.low && <StatusBadge tone="gold">{texts.low}</StatusBadge>}
            <InfoTable rows={partInfoRows(detail.part)} />
            {detail.canManage ? (
              <Managing detail={detail} onChanged={load.reload} />
            ) : (
              <AppText variant="hint">{texts.viewOnly}</AppText>
            )}
          </View>
          <Placements placements={detail.placements} />
          <Journal moves={detail.moves} />
        </>
      )}
    </AppScreen>
  );
}

/**
 * Holds the edit and move buttons with their sheets. Both sheets stay mounted and are told whether
 * to show, so closing one is a change of state and not an unmount here.
 */
function Managing({ detail, onChanged }: { detail: PartDetail; onChanged: () => unknown }) {
  // One value for both sheets means that two can't be open together: null is closed, "edit" is the
  // part's form, and anything else is the kind of move.
  const [sheet, setSheet] = useState<PartMoveKind | 'edit' | null>(null);
  // Created here and not in the sheet, because the sending has to begin before the sheet opens and
  // the sheet then goes on with the same object.
  const once = useSendOnce();
  const close = () => setSheet(null);

  function openMove(kind: PartMoveKind) {
    // Begins a new sending with the journal as it stands at this moment, before the sheet shows.
    // Its result isn't awaited, so the sheet opens without delay. Editing the part doesn't go
    // through this.
    void once.begin(detail.moves);
    setSheet(kind);
  }

  // Runs after either sheet succeeds. Cancelling calls only close, so it causes no reload.
  function done() {
    close();
    onChanged();
  }

  return (
    <>
      <TextButton inline title={texts.edit} onPress={() => setSheet('edit')} />
      <View style={styles.moves}>
        {PART_MOVE_BUTTONS.map(({ kind, title }) => (
          <PanelButton
            key={kind}
            title={title}
            onPress={() => openMove(kind)}
            style={styles.move}
          />
        ))}
      </View>
      <PartFormSheet visible={sheet === 'edit'} part={detail.part} onClose={close} onDone={done} />
      <MoveSheet
        kind={sheet === 'edit' ? null : sheet}
        detail={detail}
        once={once}
        onClose={close}
        onDone={done}
      />
    </>
  );
}

/**
 * A placement may have no title; the route then gets an empty string in place of null.
 */
const openUnit = ({ unitId, unitTitle }: PartPlacement) =>
  openScreen({ pathname: '/staff-unit/[id]', params: { id: unitId, title: unitTitle ?? '' } });

/**
 * The label stays when the list is empty, with a hint below it, so an empty section doesn't look
 * like one that failed to load.
 */
function Placements({ placements }: { placements: readonly PartPlacement[] }) {
  return (
    <>
      <SectionLabel>{texts.placements}</SectionLabel>
      {placements.length === 0 && <AppText variant="hint">{texts.placementsEmpty}</AppText>}
      {placements.map((placement) => (
        <TextButton
          key={placement.unitId}
          small
          inline
          title={placementText(placement)}
          onPress={() => openUnit(placement)}
        />
      ))}
    </>
  );
}

/**
 * partMoveRows turns the moves into ready texts. Unit and reason are null when a move has none,
 * and their lines are then left out, while the title and the last line are drawn for each entry.
 */
function Journal({ moves }: { moves: readonly PartMove[] }) {
  return (
    <>
      <SectionLabel>{texts.journal}</SectionLabel>
      {moves.length === 0 && <AppText variant="hint">{texts.journalEmpty}</AppText>}
      {partMoveRows(moves).map(({ id, title, unit, reason, meta }) => (
        <Inset key={id} style={styles.entry}>
          <AppText style={fonts.semibold}>{title}</AppText>
          {unit !== null && <AppText>{unit}</AppText>}
          {reason !== null && <AppText variant="hint">{reason}</AppText>}
          <AppText variant="hint">{meta}</AppText>
        </Inset>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  stock: { marginTop: 14, gap: 10 },
  moves: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  move: { flexGrow: 1, flexBasis: '45%', paddingHorizontal: 8 },
  entry: { marginBottom: 8, gap: 2, paddingVertical: 12, paddingHorizontal: 16 },
});
