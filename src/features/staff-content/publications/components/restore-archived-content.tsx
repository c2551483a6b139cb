/*
 * Gives an archived publication a new term and restores it. The term lives in local state,
 * TermControl changes it, and the button sends just its end to restoreContentItem. Success shows a
 * toast and closes the editor through useEditorSave; a failure is worded by contentFailureText.
 */
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useState } from 'react';
import { useNow } from '@/core/use-now';
import { SettingsActions } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { restoreContentItem } from '../content-calls';
import { contentFailureText } from '../content-failure';
import { useEditorSave } from '../use-editor-save';
import { lacksDay, type Term, TermControl } from './term-control';

const texts = ru.stories2212;

export function RestoreArchivedContent({ id }: { id: string }) {
  const [term, setTerm] = useState<Term>({ isLimited: false, endsAt: null });
  const { busy, save } = useEditorSave(contentFailureText);
  const now = useNow(MINUTE_MS);
  // An end equal to now already counts as over; null, which means no end, never does.
  const isOver = term.endsAt !== null && term.endsAt <= now;

  return (
    <>
      <TermControl caption={texts.restoreHint} term={term} onChange={setTerm} />
      <SettingsActions
        closeTitle={ru.common.cancel}
        primary={texts.restore}
        busy={busy}
        disabled={lacksDay(term) || isOver}
        onPrimary={() => save(() => restoreContentItem(id, term.endsAt), texts.restored)}
      />
    </>
  );
}
