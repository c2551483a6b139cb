import { useState } from 'react';

/** A change that comes late, like an uploaded photo, keeps what was typed meanwhile. */
export function useForm<Form extends object>(initial: Form) {
  const [form, setForm] = useState(initial);
  const change = (changed: Partial<Form>) => setForm((was) => ({ ...was, ...changed }));
  return [form, change] as const;
}
