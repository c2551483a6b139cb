/*
 * Offers up to three ways to record a friend of a client: by code, by invitation or as a new
 * client. ReferralForms keeps which chip is chosen, while each form keeps its own draft and
 * problems. A press checks the draft where needed, then hands a call to `act` from the parent,
 * together with a step to run on success. That step clears the draft and, in the code and client
 * forms, may close the form.
 */
import { FIO_MAX } from '@tavo/domain/full-names';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDraft } from '@/core/use-draft';
import { ru } from '@/i18n';
import { PrimaryButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { PickRow } from '@/ui/controls/pick-row';
import { CheckRow, Chip } from '@/ui/controls/selection';
import type { StaffResult } from '../../api/staff-call';
import { PhoneField } from '../../panel/phone-field';
import {
  type ClientProblems,
  clientProblems,
  clientReady,
  EMPTY_CLIENT_DRAFT,
  invitePhoneProblem,
} from '../referral-drafts';
import { REFERRAL_PATH_TEXT, type ReferralPath } from '../referral-views';
import { createReferralClient, inviteReferral, linkReferral } from '../referrals-calls';

/** Makes a change, tells how it ended and loads the block's lists again. */
export type Act = (change: () => Promise<StaffResult>, onSuccess?: () => unknown) => Promise<void>;

interface SharedProps {
  riderId: string;
  busy: boolean;
  act: Act;
}

/** A closed form stays mounted: it keeps what was typed while another is shown. */
interface FormProps extends SharedProps {
  /**
   * When false the form draws nothing, but its hooks still run, and so the draft survives.
   */
  isOpen: boolean;
  onDone: () => void;
}

const texts = ru.staffBatchRiders;
const CODE_MAX = 12;
/**
 * Has a form for each ReferralPath, since it is indexed by path below. The forms are function
 * declarations, which are hoisted, so they can be named before they appear.
 */
const FORMS = { code: CodeForm, invite: InviteForm, client: ClientForm };

export function ReferralForms({ paths, ...shared }: SharedProps & { paths: ReferralPath[] }) {
  // Null means that no form is open. One value for all the chips keeps at most one form open, and
  // pressing the selected chip closes it.
  const [chosen, setChosen] = useState<ReferralPath | null>(null);
  return (
    <View>
      <PickRow>
        {paths.map((path) => (
          <Chip
            key={path}
            label={REFERRAL_PATH_TEXT[path]}
            selected={path === chosen}
            onPress={() => setChosen(path === chosen ? null : path)}
          />
        ))}
      </PickRow>
      {paths.map((path) => {
        // All the offered forms are mounted, not just the chosen one. Rendering only the chosen
        // form would lose the drafts of the others on each switch.
        const Form = FORMS[path];
        return (
          <Form key={path} {...shared} isOpen={path === chosen} onDone={() => setChosen(null)} />
        );
      })}
    </View>
  );
}

function CodeForm({ riderId, busy, act, isOpen, onDone }: FormProps) {
  const [code, setCode, clear] = useDraft('');
  // Has to stay below the hooks: React needs the same hooks in the same order on each render, open
  // or closed.
  if (!isOpen) return null;

  // Holds the code of the render in which the button was pressed, so `clear` is told what was sent
  // and not what may have been typed since. The form closes only if `clear` returns a truthy
  // value.
  const finish = () => clear(code) && onDone();

  return (
    <>
      <AppField
        autoFocus
        accessibilityLabel={texts.referralCode}
        placeholder={ru.staffCards2.linkPlaceholder}
        autoCapitalize="characters"
        autoCorrect={false}
        maxLength={CODE_MAX}
        value={code}
        onChangeText={setCode}
      />
      <PrimaryButton
        title={ru.referrals.link}
        busy={busy}
        disabled={code.trim() === ''}
        onPress={() => void act(() => linkReferral(riderId, code), finish)}
        style={styles.send}
      />
    </>
  );
}

/**
 * Takes no onDone: after an invitation goes out the form stays open, ready for another number.
 */
function InviteForm({ riderId, busy, act, isOpen }: FormProps) {
  const [phone, setPhone, clear] = useDraft('');
  const [problem, setProblem] = useState<string | null>(null);
  if (!isOpen) return null;

  // Typing takes the error away at once; the number is not checked again until the next press.
  function type(text: string) {
    setPhone(text);
    setProblem(null);
  }

  function invite() {
    // Sets the problem even when it is null, then stops before the request if there is one. The
    // number goes on as typed; inviteReferral trims it.
    const found = invitePhoneProblem(phone);
    setProblem(found);
    if (found !== null) return;
    void act(
      () => inviteReferral(riderId, phone),
      () => clear(phone),
    );
  }

  return (
    <>
      <PhoneField
        label={texts.invitePhone}
        hint={texts.inviteHint}
        error={problem ?? undefined}
        value={phone}
        onChangeText={type}
      />
      <PrimaryButton
        title={texts.inviteSend}
        busy={busy}
        disabled={phone.trim() === ''}
        onPress={invite}
        style={styles.send}
      />
    </>
  );
}

function ClientForm({ riderId, busy, act, isOpen, onDone }: FormProps) {
  const [draft, setDraft, clear] = useDraft(EMPTY_CLIENT_DRAFT);
  // The body is left out because it is needed only at the moment of sending, not for drawing.
  const [problems, setProblems] = useState<Partial<Omit<ClientProblems, 'body'>>>({});
  if (!isOpen) return null;

  // Gives a text field its value, error and handler in one spread, so name and phone behave alike.
  const fieldOf = (name: 'name' | 'phone') => ({
    value: draft[name],
    error: problems[name] ?? undefined,
    onChangeText(text: string) {
      setDraft({ ...draft, [name]: text });
      // Clears only the edited field's problem; an error under the other field stays until the
      // next press.
      setProblems({ ...problems, [name]: null });
    },
  });

  const finish = () => clear(draft) && onDone();

  function create() {
    // The body is split off, and what remains is the errors of the two fields. With a good name
    // and a bad phone, `found.name` is null, `found.phone` has a text and `body` is null, so
    // nothing is sent.
    const { body, ...found } = clientProblems(draft);
    setProblems(found);
    if (body) void act(() => createReferralClient(riderId, body), finish);
  }

  return (
    <>
      <AppField
        label={texts.clientName}
        autoCapitalize="words"
        maxLength={FIO_MAX}
        {...fieldOf('name')}
      />
      <PhoneField label={texts.clientPhone} {...fieldOf('phone')} />
      <CheckRow
        label={texts.clientConsent}
        checked={draft.paperConsent}
        onChange={(paperConsent) => setDraft({ ...draft, paperConsent })}
      />
      <PrimaryButton
        title={texts.clientCreate}
        busy={busy}
        disabled={!clientReady(draft)}
        onPress={create}
      />
    </>
  );
}

const styles = StyleSheet.create({ send: { marginTop: 12 } });
