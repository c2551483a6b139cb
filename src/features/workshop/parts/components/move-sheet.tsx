/*
 * Shows one sheet for the kinds of stock move and sends the filled form. The parent owns the kind,
 * the part and once; the sheet owns the typed fields and starts them afresh at each opening. On
 * save, moveBody checks the form and movePart sends it, and only after a success do the toast and
 * onDone follow. A refused form puts its message into saving and sends nothing.
 */
import type { PartDetail } from '@tavo/contract/schemas/parts';
import { PART_REASON_MAX, type PartMoveKind } from '@tavo/domain/parts-stock';
import { useState } from 'react';
import type { SendOnce } from '@/core/send-once';
import { useAction } from '@/core/use-action';
import { useLoadOf } from '@/core/use-load';
import { ru } from '@/i18n';
import { AppField } from '@/ui/controls/field';
import { AppSheet } from '@/ui/sheets/sheet';
import { SheetForm } from '@/ui/sheets/sheet-form';
import { showToast } from '@/ui/sheets/toast-store';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { fetchUnits } from '../../units/units-calls';
import { moveBody, type MoveForm, moveSheetTitle } from '../move-form';
import { movePart } from '../parts-calls';
import { partsFailureText } from '../parts-failure';
import { InstallPicks, RemovePicks } from './bike-picks';

interface MoveSheetProps {
  /** Null hides the sheet. */
  kind: PartMoveKind | null;
  detail: PartDetail;
  once: SendOnce;
  onClose: () => void;
  onDone: () => void;
}

const texts = ru.parts224;

const FRESH: Omit<MoveForm, 'kind'> = { qty: '1', unitId: null, reason: '' };

export function MoveSheet({ kind: wanted, detail, once, onClose, onDone }: MoveSheetProps) {
  const { part, placements } = detail;
  // wanted is null while the sheet is hidden, yet the title and the fields need a kind; 'in'
  // serves until the first opening.
  const kind = useLastShown(wanted) ?? 'in';
  const saving = useAction(partsFailureText);
  const [form, setForm] = useState(FRESH);
  const [openedFor, setOpenedFor] = useState(wanted);
  const [openedOver, setOpenedOver] = useState(detail);
  const [openings, setOpenings] = useState(0);
  // Set during render, so the entries of an earlier move don't flash up at an opening. openedFor
  // must change here, or the condition would hold on each render; closing changes nothing else.
  if (wanted !== openedFor) {
    setOpenedFor(wanted);
    if (wanted) setForm(FRESH);
    if (wanted) setOpenedOver(detail);
    if (wanted) setOpenings(openings + 1);
    if (wanted) saving.setError(null);
  }
  const isInstall = kind === 'install';
  // The other kinds need no bikes, so they send no request and load null.
  const fetchBikes = async () => (isInstall ? (await fetchUnits('')).items : null);
  const bikes = useLoadOf(isInstall, fetchBikes, openings);

  const change = (fields: Partial<MoveForm>) => setForm((was) => ({ ...was, ...fields }));
  const choice = { chosen: form.unitId, onChoose: (unitId: string | null) => change({ unitId }) };

  async function save() {
    const check = (over: PartDetail) => moveBody({ ...form, kind }, over.part, over.placements);
    // With 2 in stock, an install of 2 may have gone through unanswered; the page then says 0 and
    // this check fails, but the one over openedOver still passes. The body comes from the form
    // alone, so both would send the same.
    const current = check(detail);
    // A move whose answer got lost may be on the page by now, where it looks impossible.
    const parsed = current.ok ? current : check(openedOver);
    if (!parsed.ok) return saving.setError(parsed.message);
    await movePart(once, part.id, parsed.body);
    showToast(texts.done[kind]);
    return onDone();
  }

  return (
    <AppSheet
      scroll
      visible={wanted !== null}
      locked={saving.busy}
      title={moveSheetTitle(kind, part.name)}
      onClose={onClose}
    >
      <SheetForm saving={saving} saveTitle={texts.confirm} onSave={save} onCancel={onClose}>
        <AppField
          label={texts.fieldQty}
          value={form.qty}
          onChangeText={(qty) => change({ qty })}
          keyboardType="number-pad"
          maxLength={5}
        />
        {isInstall && <InstallPicks bikes={bikes} part={part} {...choice} />}
        {kind === 'remove' && <RemovePicks placements={placements} {...choice} />}
        {kind === 'writeoff' && (
          <AppField
            multiline
            value={form.reason}
            onChangeText={(reason) => change({ reason })}
            placeholder={texts.fieldReason}
            accessibilityLabel={texts.fieldReason}
            maxLength={PART_REASON_MAX}
          />
        )}
      </SheetForm>
    </AppSheet>
  );
}
