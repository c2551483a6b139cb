/*
 * Lists the reply templates under a form that adds a new one. The form keeps its own draft,
 * checked by `templateProblem` and trimmed before it is sent, while every card edits its own
 * record. Adding, saving and deleting all end in `list.reload`, so the rows come from the server
 * and aren't patched locally.
 */
import { StyleSheet, View } from 'react-native';
import { useSendOnce } from '@/core/send-once';
import { useAction } from '@/core/use-action';
import { useDraft } from '@/core/use-draft';
import { useLoad } from '@/core/use-load';
import { broadcastFailureText } from '@/features/staff-content/broadcasts/broadcast-failure';
import {
  SettingsActions,
  SettingsGroup,
  SettingsHeader,
} from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { useOnReturn } from '@/ui/navigation/use-on-return';
import { ListStatus } from '@/ui/screens/list-status';
import { AppScreen } from '@/ui/screens/screens';
import { SteadyRows } from '@/ui/screens/steady-rows';
import { createTemplate, fetchTemplates } from '../broadcasts/broadcasts-calls';
import { TemplateCard } from './components/template-card';
import { TemplateFields } from './components/template-fields';
import { type TemplateDraft, templateProblem, trimmedDraft } from './template-draft';

/**
 * Kept outside the component so that the hook gets the same object on every render.
 */
const EMPTY_DRAFT: TemplateDraft = { title: '', text: '' };

const texts = ru.broadcasts;

export function StaffTemplatesScreen() {
  const list = useLoad(fetchTemplates, 'templates');
  const [draft, setDraft, clear] = useDraft(EMPTY_DRAFT);
  const { busy, error, run } = useAction(broadcastFailureText);
  const once = useSendOnce();
  // Undefined until there is data, hence the optional call on the rows below.
  const items = list.data?.items;
  // Reloads when the user comes back to the screen, as the templates may have changed in between.
  useOnReturn(list.reload);

  // The order matters: the draft is cleared only after the template was created, so a failure
  // keeps what was typed. `clear` gets the draft as it was when the button was pressed, the same
  // one that was sent.
  async function add() {
    await createTemplate(once, trimmedDraft(draft), items);
    clear(draft);
    await list.reload();
  }

  // `ListStatus` is left out while the list is loading. The add button stays disabled until the
  // draft has a title of fitting length and a text.
  return (
    <AppScreen header={<SettingsHeader title={texts.templatesTitle} hint={texts.templatesHint} />}>
      <SettingsGroup>{texts.templateAdd}</SettingsGroup>
      <TemplateFields draft={draft} onChange={setDraft} error={error} />
      <View style={styles.cards}>
        {list.status !== 'loading' && (
          <ListStatus
            load={list}
            rows={items}
            emptyText={texts.templatesEmpty}
            style={styles.status}
          />
        )}
        <SteadyRows>
          {items?.map((item) => (
            <TemplateCard key={item.id} item={item} onChanged={list.reload} />
          ))}
        </SteadyRows>
      </View>
      <SettingsActions
        primary={texts.templateAdd}
        busy={busy}
        disabled={templateProblem(draft.title, draft.text) !== null}
        onPrimary={() => void run(add)}
      />
    </AppScreen>
  );
}

const styles = StyleSheet.create({
  cards: { marginTop: 18, gap: 12 },
  status: { alignItems: 'center' },
});
