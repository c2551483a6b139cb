/*
 * Edits or deletes one reply template in place. The typed text lives in a draft over the record,
 * and both buttons go through the same `run`, which supplies the busy flag and the error text. A
 * save first fetches the templates again, lays the draft over the latest version and sends the
 * result. After the server call the parent list is reloaded, whether the call succeeded or failed.
 */
import type { ReplyTemplate } from '@tavo/contract/schemas/broadcasts';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ApiError } from '@/core/http/api-error';
import { useAction } from '@/core/use-action';
import { useRecordDraft } from '@/core/use-record-draft';
import { broadcastFailureText } from '@/features/staff-content/broadcasts/broadcast-failure';
import { ru } from '@/i18n';
import { DangerButton, PrimaryButton } from '@/ui/controls/buttons';
import { Card } from '@/ui/display/cards';
import { deleteTemplate, fetchTemplates, updateTemplate } from '../../broadcasts/broadcasts-calls';
import { type TemplateDraft, templateProblem, trimmedDraft } from '../template-draft';
import { TemplateFields } from './template-fields';

interface TemplateCardProps {
  item: ReplyTemplate;
  /**
   * Reloads the parent's list. Its identity should be stable, or `memo` no longer spares the cards
   * a render.
   */
  onChanged: () => Promise<void>;
}

export const TemplateCard = memo(function TemplateCard({ item, onChanged }: TemplateCardProps) {
  const [draft, setDraft, over] = useRecordDraft<TemplateDraft>(item);
  const { busy, error, run } = useAction(broadcastFailureText);
  const body = trimmedDraft(draft);
  // Compared after trimming: with the saved title "Hello", typing "Hello " leaves Save disabled.
  const hasChanged = body.title !== item.title || body.text !== item.text;

  /** The list is old after a failure too: the park may have done it, or a colleague before us. */
  function onFailure(error: unknown): never {
    void onChanged();
    throw error;
  }

  // A failed fetch or a missing template ends the save before `onFailure`, so the list isn't
  // reloaded then. `onFailure` is the second argument of `then`, so it handles a failed update and
  // not a failed reload.
  async function save() {
    const { items } = await fetchTemplates();
    const latest = items.find(({ id }) => id === item.id);
    // The card of a deleted one stays with what was typed in it.
    if (!latest) throw new ApiError(404, 'not_found');
    // Both texts go together, and a colleague may have changed the other one.
    await updateTemplate(item.id, trimmedDraft(over(latest))).then(onChanged, onFailure);
  }

  // Deletes without the fetch that `save` makes, since no text has to be merged.
  const remove = () => deleteTemplate(item.id).then(onChanged, onFailure);

  return (
    <Card style={styles.card}>
      <TemplateFields draft={draft} onChange={setDraft} error={error} />
      <View style={styles.buttons}>
        <PrimaryButton
          title={ru.broadcasts.templateSave}
          busy={busy}
          disabled={!hasChanged || templateProblem(body.title, body.text) !== null}
          onPress={() => void run(save)}
          style={styles.half}
        />
        <DangerButton
          title={ru.broadcasts.templateDelete}
          disabled={busy}
          onPress={() => void run(remove)}
          style={styles.half}
        />
      </View>
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { paddingTop: 4 },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 14 },
  half: { flex: 1, paddingHorizontal: 12 },
});
