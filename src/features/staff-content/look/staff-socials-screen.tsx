/*
 * Edits the club's social links as one form, with a card for each network. Loaded links and typed
 * texts meet in a draft, and saving first checks what is on the screen, then fetches the look
 * again and lays the typed texts over it. Problems are found only on saving; the first of them is
 * brought into view. A failed save reloads the links.
 */
import { type SocialKind, SOCIAL_KINDS_ALL, SOCIAL_LINK_MAX } from '@tavo/domain/social-links';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLiveTick } from '@/core/live/ticks';
import { useLoad } from '@/core/use-load';
import { useRecordDraft } from '@/core/use-record-draft';
import { socialExample, socialName } from '@/features/content/look/social-buttons';
import { LoadLine } from '@/features/staff-content/publications/load-line';
import { useEditorSave } from '@/features/staff-content/publications/use-editor-save';
import { SettingsActions, SettingsHeader } from '@/features/staff/panel/settings-shell';
import { ru } from '@/i18n';
import { TextButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { Card } from '@/ui/display/cards';
import { AppText } from '@/ui/display/text';
import { KeepInView } from '@/ui/screens/keep-in-view';
import { AppScreen } from '@/ui/screens/screens';
import { fonts } from '@/ui/theme/tokens';
import { fetchLook, saveLook } from './look-calls';
import { lookFailureText } from './look-failure';
import { socialBody, socialDraft, type SocialProblems, socialProblems } from './social-form';

const texts = ru.staffSettings1;

export function StaffSocialsScreen() {
  const load = useLoad(fetchLook, useLiveTick('content.changed'));
  // `values` is what the fields show, the typed text over the loaded links. `over` lays the same
  // typing over another record, which `send` uses with freshly fetched links.
  const [values, setValues, over] = useRecordDraft(socialDraft(load.data));
  // Starts empty, so no field is marked before the first attempt to save.
  const [problems, setProblems] = useState<Partial<SocialProblems>>({});
  const { busy, save } = useEditorSave(lookFailureText);
  // Goes by the order of `SOCIAL_KINDS_ALL`, which is also the order of the cards, so this is the
  // topmost wrong field. Only its card passes a message to `KeepInView`; with several, the cards
  // would compete for the scroll position.
  const firstWrong = SOCIAL_KINDS_ALL.find((kind) => problems[kind]);

  // Leaves `problems` alone: a marked field keeps its error while it is being corrected, until the
  // next save or a clear.
  const type = (kind: SocialKind, text: string) => setValues((was) => ({ ...was, [kind]: text }));

  // An emptied field is valid, so its error goes at once and does not wait for the next save. The
  // empty text is kept as typed input and reaches the park as null, which is how a link is
  // removed.
  function clear(kind: SocialKind) {
    type(kind, '');
    setProblems({ ...problems, [kind]: null });
  }

  // All links go together, and a colleague may have changed another one.
  const send = async () => saveLook.social(socialBody(over(socialDraft(await fetchLook()))));

  function submit() {
    // Checks the links on the screen. A link that a colleague changed meanwhile comes in with the
    // fetch in `send` and does not pass through here.
    const found = socialProblems(values);
    setProblems(found);
    // Reads `found`, because `problems` still holds the old state until the next render. One wrong
    // link stops the whole save, as the links travel together.
    if (SOCIAL_KINDS_ALL.every((kind) => found[kind] === null))
      save(send, texts.socialSaved, { onFailure: load.reload });
  }

  return (
    <AppScreen
      header={<SettingsHeader title={texts.socialTitle} hint={ru.content208.socialHint} />}
    >
      <View style={styles.page}>
        <LoadLine load={load} />
        <AppText variant="hint" style={styles.note}>
          {ru.social.metaNote}
        </AppText>
        {load.data &&
          SOCIAL_KINDS_ALL.map((kind) => (
            <KeepInView key={kind} message={kind === firstWrong ? problems[kind] : null}>
              <Card style={styles.card}>
                <AppText style={fonts.semibold}>{socialName(kind)}</AppText>
                <AppField
                  value={values[kind]}
                  onChangeText={(text) => type(kind, text)}
                  maxLength={SOCIAL_LINK_MAX}
                  keyboardType="url"
                  autoCapitalize="none"
                  autoCorrect={false}
                  placeholder={socialExample(kind)}
                  accessibilityLabel={socialName(kind)}
                  error={problems[kind] ?? undefined}
                />
                <TextButton
                  small
                  inline
                  tone="muted"
                  title={texts.socialClear}
                  onPress={() => clear(kind)}
                />
              </Card>
            </KeepInView>
          ))}
      </View>
      <SettingsActions
        closeTitle={ru.common.cancel}
        primary={load.data ? texts.socialSave : undefined}
        busy={busy}
        onPrimary={submit}
      />
    </AppScreen>
  );
}

const styles = StyleSheet.create({
  page: { marginTop: 12, gap: 12 },
  note: { fontSize: 12, lineHeight: 16 },
  card: { paddingBottom: 6 },
});
