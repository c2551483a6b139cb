/*
 * The editor of the support FAQ: adding, changing, ordering and deleting questions. Each write
 * goes through change, which runs the call, closes the form or sheet if it worked, and loads the
 * list again. One action supplies the busy flag and the error text for the whole screen, so writes
 * do not overlap and a problem shows both on the page and in the delete sheet.
 */
import type { FaqItem, FaqUpsertRequest } from '@tavo/contract/schemas/support';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { useSendOnce } from '@/core/send-once';
import { useAction } from '@/core/use-action';
import { useLoad } from '@/core/use-load';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { ErrorLine } from '@/ui/display/error-line';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { ListStatus } from '@/ui/screens/list-status';
import { ConfirmSheet } from '@/ui/sheets/confirm-sheet';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { FaqEditCard } from './components/faq-edit-card';
import { FaqForm } from './components/faq-form';
import { SupportPage } from './components/support-page';
import { faqDraftProblem, faqFailureText, faqMove, faqTexts, isConflict } from './faq-views';
import { faqEditor, loadFaq } from './support';

const texts = ru.support226;

/**
 * The fields the user touched; a missing key means the text was left alone, while an empty string
 * means it was emptied.
 */
type Typed = Partial<FaqUpsertRequest>;

interface OpenForm {
  /** Null for a new question. */
  item: FaqItem | null;
  /** Tells each press from the last: the form starts anew and comes into view. */
  opening: number;
}

export function SupportFaqEditScreen() {
  const faq = useLoad(loadFaq, null);
  // Empty until the first load. Moves are worked out from this list: with ids a, b, c, moving
  // index 2 by -1 sends a, c, b.
  const items = faq.data?.items ?? [];
  const { run, busy, error: problem, setError: setProblem } = useAction(faqFailureText);
  // Lives as long as the screen and not the form, and is handed to each create call along with the
  // draft and the current list.
  const once = useSendOnce();
  const [form, setForm] = useState<OpenForm | null>(null);
  const [deleting, setDeleting] = useState<FaqItem | null>(null);
  // The sheet takes its subject from here, so the question need not vanish from it when deleting
  // turns null.
  const lastDeleting = useLastShown(deleting);

  /** Busy until the list is fresh: the next move is worked out from it. */
  const change = (call: () => Promise<unknown>, onDone?: () => void) =>
    void run(async () => {
      // The failure is caught just to refresh the list and is then thrown on.
      try {
        await call();
      } catch (failure) {
        // Started after any failure but awaited on a conflict alone: then the list on screen is
        // known to be out of date, and the buttons stay locked until it is replaced. Other errors
        // are shown without that wait.
        const reloaded = faq.reload();
        if (isConflict(failure)) await reloaded;
        // Passed on so that useAction can turn it into text; swallowed here, the failed write
        // would look like a success.
        throw failure;
      }
      // Skipped on failure, so the form or the sheet stays open with its contents and the user can
      // try again.
      onDone?.();
      await faq.reload();
    });

  function openForm(item: FaqItem | null) {
    setProblem(null);
    // The number is the key of the form. Pressing edit while form 1 is open gives 2, so React
    // builds a new form and the old draft does not leak into another question.
    setForm({ item, opening: (form?.opening ?? 0) + 1 });
  }

  function save({ item, opening }: OpenForm, typed: Typed, mayClose: () => boolean) {
    // The full texts are checked, not the draft, so changing one field of a valid question is
    // enough.
    const draft = faqTexts(item, typed);
    const fault = faqDraftProblem(draft);
    // Stops before any request: an empty or overlong text is reported at once.
    if (fault !== null) return setProblem(fault);
    // An existing item is updated from typed, not from draft, so untouched fields can be read
    // afresh. If the user typed on during the save, mayClose gives false and the form stays: its
    // item takes the saved texts, and the same opening number keeps the newer draft alive.
    change(
      () => (item ? update(item, typed) : faqEditor.create(once, draft, items)),
      () => setForm(mayClose() ? null : { item: item && { ...item, ...draft }, opening }),
    );
  }

  /** Both texts go together, and a colleague may have changed the other one. */
  async function update(item: FaqItem, typed: Typed) {
    // Say Q1 and A1 are on screen, a colleague has since saved A2, and the user typed Q2. Laying
    // the draft over the fresh item sends Q2 with A2, where the old item would have brought A1
    // back.
    const latest = (await loadFaq()).items.find(({ id }) => id === item.id);
    // The question was deleted meanwhile. The error is shaped like one from the server, so it
    // takes the usual path through change and faqFailureText.
    if (!latest) throw new ApiError(404, 'not_found');
    await faqEditor.update(item.id, faqTexts(latest, typed));
  }

  function askToDelete(item: FaqItem) {
    // The sheet shows the same problem as the page, so an older message would otherwise appear in
    // it as soon as it opens.
    setProblem(null);
    setDeleting(item);
  }

  function remove({ id }: FaqItem) {
    // The sheet closes after the deletion has worked; if it fails, it stays open and shows why.
    change(
      () => faqEditor.remove(id),
      () => setDeleting(null),
    );
  }

  return (
    <SupportPage title={texts.faqEdit}>
      <KeepInView message={problem}>
        <ErrorLine text={problem} style={styles.problem} />
      </KeepInView>
      <View style={styles.form}>
        {form ? (
          <KeepInView key={form.opening} message={texts.faqEdit}>
            <FaqForm
              item={form.item}
              busy={busy}
              onSave={(typed, mayClose) => save(form, typed, mayClose)}
              onCancel={() => setForm(null)}
            />
          </KeepInView>
        ) : (
          <PrimaryButton title={texts.faqAdd} disabled={busy} onPress={() => openForm(null)} />
        )}
      </View>

      <ListStatus
        load={faq}
        rows={items}
        emptyText={texts.faqEmpty}
        failureText={`${texts.faqFailed}. ${messageFor(faq.error)}`}
      />
      {items.map((item, index) => (
        <FaqEditCard
          key={item.id}
          item={item}
          isFirst={index === 0}
          isLast={index === items.length - 1}
          busy={busy}
          onMove={(delta) => change(() => faqEditor.order(faqMove(items, index, delta)))}
          onEdit={() => openForm(item)}
          onDelete={() => askToDelete(item)}
        />
      ))}

      <ConfirmSheet
        visible={deleting !== null}
        title={texts.faqDelete}
        subject={lastDeleting?.question}
        text={texts.faqDeleteConfirm}
        error={problem}
        confirmTitle={texts.faqDelete}
        danger
        busy={busy}
        onConfirm={() => deleting && remove(deleting)}
        onCancel={() => setDeleting(null)}
      />
    </SupportPage>
  );
}

const styles = StyleSheet.create({ problem: { marginBottom: 12 }, form: { marginBottom: 18 } });
