/*
 * Draws the title and text inputs shared by the new-template form and the template cards. It holds
 * no state: the parent owns the draft and gets a whole new one on every edit.
 */
import { ru } from '@/i18n';
import { AppField } from '@/ui/controls/field';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { TEMPLATE_TITLE_MAX, type TemplateDraft } from '../template-draft';

interface TemplateFieldsProps {
  draft: TemplateDraft;
  onChange: (draft: TemplateDraft) => void;
  /**
   * Shown under the text field, even when the cause is the title. It also goes to `KeepInView` as
   * its message.
   */
  error: string | null;
}

const texts = ru.broadcasts;

/**
 * Each handler copies the draft and replaces one field, so typing a title keeps the text.
 */
export function TemplateFields({ draft, onChange, error }: TemplateFieldsProps) {
  return (
    <KeepInView message={error}>
      <AppField
        value={draft.title}
        onChangeText={(title) => onChange({ ...draft, title })}
        placeholder={texts.templateTitle}
        accessibilityLabel={texts.templateTitle}
        maxLength={TEMPLATE_TITLE_MAX}
      />
      <AppField
        multiline
        value={draft.text}
        onChangeText={(text) => onChange({ ...draft, text })}
        placeholder={texts.templateText}
        accessibilityLabel={texts.templateText}
        maxLength={1000}
        error={error ?? undefined}
      />
    </KeepInView>
  );
}
