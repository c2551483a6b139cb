/*
 * Shows a phone number as a button that opens its call link.
 */
import { formatRussianMobile, telLink } from '@tavo/domain/phones';
import { quietly } from '@/core/quietly';
import { openLink } from '@/platform/links/links';
import { TextButton } from '@/ui/controls/buttons';

/** A client's number; a press calls it. */
export function PhoneButton({ phone }: { phone: string }) {
  // The link is built from the number as given, not from the formatted title; `void` drops the
  // promise, which the press handler has no use for.
  const call = () => void quietly(() => openLink(telLink(phone)));
  return <TextButton inline title={formatRussianMobile(phone)} onPress={call} />;
}
