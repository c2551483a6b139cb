/*
 * Holds the state of the price form: the loaded list, the texts typed over it, the fields found
 * bad and the last notice. A save checks the texts, sends only the changed prices and writes the
 * answer into the list; a line switch has its own action and may overlap with a save. For that
 * reason each of them replaces only its own part of the list.
 */
import { priceChanges } from '@tavo/domain/price-fields';
import { useCallback, useState } from 'react';
import { messageFor } from '@/core/messages';
import { useAction } from '@/core/use-action';
import { useDraft } from '@/core/use-draft';
import { useLoad } from '@/core/use-load';
import { ru } from '@/i18n';
import { badPricesText, type PriceTexts, priceTexts } from './price-views';
import { fetchPrices, saveLine, savePrices } from './prices-calls';

export function usePriceEditor() {
  const list = useLoad(fetchPrices, 'prices');
  const [typed, setTyped, clear] = useDraft<PriceTexts>({});
  const [badKeys, setBadKeys] = useState<readonly string[]>([]);
  const [notice, setNotice] = useState<{ ok: boolean; text: string } | null>(null);
  const saving = useAction();
  const switching = useAction();

  const items = list.data?.items ?? [];
  // Typed text wins over the loaded price, so a reload refreshes the untouched fields and loses no
  // typing.
  const texts = { ...priceTexts(items), ...typed };

  function onFailure(error: unknown) {
    setNotice({ ok: false, text: messageFor(error) });
    // The park may have done it all the same, and the next save sends what differs.
    void list.reload();
  }

  // Must keep its identity between renders: the memoised price fields receive it, and a new
  // function would redraw them all on each key press.
  const type = useCallback(
    (key: string, text: string) => setTyped((was) => ({ ...was, [key]: text })),
    [setTyped],
  );

  function save() {
    const read = priceChanges(items, texts);
    setBadKeys(read.ok ? [] : read.bad);
    // Uses `read.bad`, as the `badKeys` of this render are still those from before `setBadKeys`.
    if (!read.ok) return setNotice({ ok: false, text: badPricesText(read.bad, texts) });
    // Nothing differs from the loaded prices, so the notice appears without a call.
    if (Object.keys(read.changes).length === 0)
      return setNotice({ ok: true, text: ru.staff.pricesSame });
    void saving.run(
      async () => {
        setNotice(null);
        const saved = await savePrices(read.changes);
        // Not its lines: a switch may have been answered since.
        list.updateData((was) => was && { ...was, items: saved.items });
        // `typed` is the draft as it stood when the save was pressed. It is cleared after the list
        // has the saved prices; the other way round, the fields could fall back to the old ones.
        clear(typed);
        setNotice({ ok: true, text: ru.staff.pricesSaved });
      },
      { onFailure },
    );
  }

  function showLine(line: string, title: string, shown: boolean) {
    void switching.run(
      async () => {
        setNotice(null);
        // The call takes whether the line is hidden, hence the negation.
        const { lines } = await saveLine(line, !shown);
        list.updateData((was) => was && { ...was, lines });
        setNotice({ ok: true, text: shown ? ru.u9.lineShown(title) : ru.u9.lineHidden(title) });
      },
      { name: line, onFailure },
    );
  }

  return {
    list,
    items,
    texts,
    badKeys,
    notice,
    isSaving: saving.busy,
    switchingLine: switching.running,
    type,
    save,
    showLine,
  };
}

export type PriceEditor = ReturnType<typeof usePriceEditor>;
