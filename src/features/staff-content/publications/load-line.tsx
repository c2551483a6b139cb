import { messageFor } from '@/core/messages';
import type { LoadState } from '@/core/use-load';
import { ru } from '@/i18n';
import { ErrorLine } from '@/ui/display/error-line';
import { AppText } from '@/ui/display/text';

/** Stands in for an editor's form until its record has come. */
export function LoadLine({ load }: { load: LoadState<unknown> }) {
  if (load.data !== null) return null;
  if (load.status === 'error') return <ErrorLine text={messageFor(load.error)} />;
  return <AppText variant="hint">{ru.staffSettings1.loading}</AppText>;
}
