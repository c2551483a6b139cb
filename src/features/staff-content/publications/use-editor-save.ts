import { type RunOptions, useAction } from '@/core/use-action';
import { closeSettings } from '@/features/staff/panel/settings-shell';
import { useIsShown } from '@/ui/navigation/use-is-shown';
import { showToast } from '@/ui/sheets/toast-store';

/** An editor's calls: each ends in a toast, and a success closes the editor. */
export function useEditorSave<Name extends string = string>(
  failureText: (error: unknown) => string,
) {
  const { busy, running, run } = useAction<Name>();
  const isShown = useIsShown();

  function save<Reply>(
    call: () => Promise<Reply>,
    doneText: string | ((reply: Reply) => string),
    options: RunOptions<Name> = {},
  ) {
    async function send() {
      const reply = await call();
      showToast(typeof doneText === 'string' ? doneText : doneText(reply), 'ok');
      // Going back closes whatever is on top, and the user may have left meanwhile.
      if (isShown()) closeSettings();
    }
    function onFailure(error: unknown) {
      showToast(failureText(error), 'error');
      options.onFailure?.(error);
    }
    void run(send, { name: options.name, onFailure });
  }

  return { busy, running, save };
}
