/*
 * Creates or edits a part in one form sheet. Each opening fills the form from the given part and
 * remembers that part in filledFrom. A save turns the typed strings into a request body, then
 * either creates a part or sends only the fields that differ from filledFrom. PartFields reports
 * edits as partial changes, which are merged into the form held by the sheet.
 */
import type { Part } from '@tavo/contract/schemas/parts';
import { PART_NAME_MAX, PART_SKU_MAX } from '@tavo/domain/parts-stock';
import { useState } from 'react';
import { useSendOnce } from '@/core/send-once';
import { useAction } from '@/core/use-action';
import { useCan } from '@/features/staff/panel/panel';
import { ru } from '@/i18n';
import { AppField, FieldFrame } from '@/ui/controls/field';
import { PickRow } from '@/ui/controls/pick-row';
import { Chip } from '@/ui/controls/selection';
import { AppSheet } from '@/ui/sheets/sheet';
import { SheetForm } from '@/ui/sheets/sheet-form';
import { showToast } from '@/ui/sheets/toast-store';
import { type PartForm, partFormBody, partFormOf, partPatch } from '../part-form';
import { PART_MODEL_OPTIONS, toggleModel } from '../part-models';
import { createPart, updatePart } from '../parts-calls';
import { partsFailureText } from '../parts-failure';

interface PartFormSheetProps {
  visible: boolean;
  /** Null for a new part. */
  part: Part | null;
  onClose: () => void;
  /**
   * Gets the id of the new or the edited part; closing the sheet is left to the parent.
   */
  onDone: (partId: string) => void;
  onDismissed?: () => void;
}

const texts = ru.parts224;

export function PartFormSheet({ visible, part, onClose, onDone, onDismissed }: PartFormSheetProps) {
  // Without this right the price field is hidden and partFormBody leaves the price out, so an edit
  // doesn't touch the stored one.
  const canPrice = useCan('viewFinance');
  const saving = useAction(partsFailureText);
  const once = useSendOnce();
  const [form, setForm] = useState(() => partFormOf(part));
  // Against a reloaded part, every field that a colleague has changed would count as changed here.
  const [filledFrom, setFilledFrom] = useState(part);
  // Starts as visible: a sheet mounted open is already filled by the initial state above.
  const [wasVisible, setWasVisible] = useState(visible);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    // Only an opening refills, so a part that reloads under an open sheet leaves the typed text
    // alone.
    if (visible) fill();
  }

  function fill() {
    setFilledFrom(part);
    setForm(partFormOf(part));
    saving.setError(null);
  }

  // Each refusal returns before any request and keeps what was typed. If a request throws, done
  // isn't reached.
  async function save() {
    const parsed = partFormBody(form, canPrice);
    if (!parsed.ok) return saving.setError(parsed.message);
    // filledFrom, not part, decides between creating and editing, as the form's text came from it.
    if (!filledFrom) return done((await createPart(once, parsed.body)).id, texts.created);
    const patch = partPatch(filledFrom, parsed.body);
    // partPatch gives null when no field differs; then no request goes out.
    if (!patch) return saving.setError(texts.errNothing);
    await updatePart(filledFrom.id, patch);
    return done(filledFrom.id, texts.saved);
  }

  function done(partId: string, toast: string) {
    showToast(toast);
    onDone(partId);
  }

  return (
    <AppSheet
      scroll
      visible={visible}
      locked={saving.busy}
      title={part ? texts.editTitle : texts.newTitle}
      onClose={onClose}
      onDismissed={onDismissed}
    >
      <SheetForm
        saving={saving}
        saveTitle={texts.save}
        disabled={form.name.trim() === ''}
        onSave={save}
        onCancel={onClose}
      >
        <PartFields
          form={form}
          canPrice={canPrice}
          onChange={(change) => setForm((was) => ({ ...was, ...change }))}
        />
      </SheetForm>
    </AppSheet>
  );
}

interface PartFieldsProps {
  form: PartForm;
  canPrice: boolean;
  onChange: (change: Partial<PartForm>) => void;
}

/**
 * The typed fields stay text until the save. The price's 9 characters leave room for 1 000 000
 * with its two spaces, which typedCount strips.
 */
function PartFields({ form, canPrice, onChange }: PartFieldsProps) {
  return (
    <>
      <AppField
        label={texts.fieldName}
        value={form.name}
        onChangeText={(name) => onChange({ name })}
        maxLength={PART_NAME_MAX}
      />
      <AppField
        label={texts.fieldSku}
        value={form.sku}
        onChangeText={(sku) => onChange({ sku })}
        maxLength={PART_SKU_MAX}
        autoCapitalize="characters"
      />
      <FieldFrame label={texts.fieldModels} hint={texts.fieldModelsHint}>
        <PickRow>
          {PART_MODEL_OPTIONS.map(({ id, label }) => (
            <Chip
              key={id}
              label={label}
              selected={form.models.includes(id)}
              onPress={() => onChange({ models: toggleModel(form.models, id) })}
            />
          ))}
        </PickRow>
      </FieldFrame>
      <AppField
        label={texts.fieldMin}
        hint={texts.fieldMinHint}
        value={form.minQty}
        onChangeText={(minQty) => onChange({ minQty })}
        keyboardType="number-pad"
        maxLength={5}
      />
      {canPrice && (
        <AppField
          label={texts.fieldPrice}
          value={form.price}
          onChangeText={(price) => onChange({ price })}
          keyboardType="number-pad"
          maxLength={9}
        />
      )}
    </>
  );
}
