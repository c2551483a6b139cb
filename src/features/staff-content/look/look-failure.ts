/*
 * Words a failed look call for staff. Only the first field of an `ApiError` counts: a social
 * network is named in the bad-link text, another field gets the general one, and an error without
 * fields goes to `messageFor`.
 */
import { SOCIAL_KINDS_ALL } from '@tavo/domain/social-links';
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { socialName } from '@/features/content/look/social-buttons';
import { ru } from '@/i18n';

export function lookFailureText(error: unknown): string {
  const field = error instanceof ApiError ? error.fields[0]?.field : undefined;
  if (field === undefined) return messageFor(error);
  const network = SOCIAL_KINDS_ALL.find((kind) => kind === field);
  return network ? ru.look.badLink(socialName(network)) : ru.contentPanel.badField(field);
}
