import { useRecordDraft } from '@/core/use-record-draft';

/** A change that comes late, like an uploaded photo, keeps what was typed meanwhile. */
export function useForm<Form extends object>(record: Form) {
  const [form, setForm, over] = useRecordDraft(record);
  const change = (changed: Partial<Form>) => setForm((was) => ({ ...was, ...changed }));
  return [form, change, over] as const;
}
