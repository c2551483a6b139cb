import { fioProblemText } from '@tavo/domain/full-names';
import { ApiError, type FieldError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';

type Refusals = Readonly<Partial<Record<number | `${number} ${string}`, string>>>;

/** The text under the refusal's status and code (`'409 exists'`), its status, or the general one. */
export function refusalText(error: unknown, texts: Refusals): string {
  if (!(error instanceof ApiError)) return messageFor(error);
  return texts[`${error.status} ${error.code}`] ?? texts[error.status] ?? messageFor(error);
}

export function refusedField(error: unknown, name: string): FieldError | undefined {
  const isAboutFields = error instanceof ApiError && error.status === 400;
  return isAboutFields ? error.fields.find(({ field }) => field === name) : undefined;
}

/** Why a full name was refused; null when it was something else. */
export function refusedNameText(error: unknown): string | null {
  const name = refusedField(error, 'name');
  return name ? (name.message ?? fioProblemText(name.code) ?? messageFor(error)) : null;
}
