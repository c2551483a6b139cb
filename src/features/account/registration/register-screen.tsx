/*
 * Registers a signed-in person who has no profile yet, and sends staff and registered riders
 * elsewhere. The form lives in local state: typing and ticking change it, submitting turns it into
 * a request or field errors, and the profile store sends the request. Success needs no navigation
 * here, because the store turns ready and the outer screen redirects. Meanwhile the park's records
 * are asked once whether the person is known, which may fill in the name and change the greeting.
 */
import { EMAIL_MAX_LENGTH } from '@tavo/domain/emails';
import { FIO_MAX } from '@tavo/domain/full-names';
import { Redirect } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ADS_CONSENT_URL, CONSENT_URL, OFFER_URL, POLICY_URL } from '@/config';
import { useSession } from '@/core/session/session';
import { useSignOut } from '@/core/session/use-sign-out';
import { staffHome } from '@/core/staff-tabs';
import { useAction } from '@/core/use-action';
import { openDocument, openDocumentOrTell } from '@/features/account/consents/open-document';
import { CONSENT_VERSIONS, profile, useProfile } from '@/features/account/profile/profile';
import { type FormErrors, formErrorsFor } from '@/features/account/profile/profile-form';
import { AuthShell } from '@/features/account/sign-in/auth-shell';
import { isStaffViewer } from '@/features/staff/panel/staff-viewer';
import { ru } from '@/i18n';
import { PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { AppField } from '@/ui/controls/field';
import { CheckRow } from '@/ui/controls/selection';
import { ErrorLine } from '@/ui/display/error-line';
import { KeepInView } from '@/ui/screens/keep-in-view';
import {
  canSubmitRegistration,
  type RegistrationForm,
  registrationRequest,
} from './registration-form';

/**
 * Keeps the redirects apart from the form, so that the form's hooks and the request for the park's
 * records start only when the form is really shown.
 */
export function RegisterScreen() {
  const role = useSession((state) => state.role);
  const isViewer = useSession((state) => isStaffViewer(state.staffRole));
  // Turns true after a successful registration, and also when the server answers that the person
  // was already registered and the profile then loads.
  const isRegistered = useProfile(({ status }) => status === 'ready');

  // Comes before the next check, so staff go to their own home whatever the profile status is. A
  // null role passes on to the checks below.
  if (role !== null && role !== 'rider') return <Redirect href={staffHome(role)} />;
  if (isRegistered || isViewer) return <Redirect href="/home" />;
  return <Registration />;
}

/**
 * The consents start unticked, so each one takes an act of the rider.
 */
const EMPTY_FORM: RegistrationForm = { name: '', email: '', offer: false, pdn: false, ads: false };

function Registration() {
  const [form, setForm] = useState(EMPTY_FORM);
  const [errors, setErrors] = useState<FormErrors>({});
  const { busy, run } = useAction();
  const { isLeaving, signOut } = useSignOut();
  // The answer may come while the rider is typing. Checking inside the updater sees the newest
  // text, so a name from the records fills only an empty field.
  const isKnown = useParkRecords((name) =>
    setForm((typed) => (typed.name === '' ? { ...typed, name } : typed)),
  );

  // Merges into the latest form and not the one of this render, so two changes in quick succession
  // don't undo each other.
  const change = (part: Partial<RegistrationForm>) => setForm((typed) => ({ ...typed, ...part }));

  function type(field: 'name' | 'email', text: string) {
    change({ [field]: text });
    // Clears only the message of the edited field; the other field's message and a general one
    // stay until the next submit.
    setErrors((shown) => ({ ...shown, [field]: undefined }));
  }

  async function submit() {
    // Wrong fields end the submit here, before any request is sent. The editions passed are the
    // ones in force today and are recorded with the consents.
    const request = registrationRequest(form, CONSENT_VERSIONS);
    if (!request.ok) {
      setErrors(request.errors);
      return;
    }
    // Removes the messages of the last attempt, or they would stand beside the busy button as if
    // they were about this one.
    setErrors({});
    // The server's refusal lands in the same state as the local checks, so both kinds of error
    // show up in the same places.
    await run(() => profile.register(request.body), {
      onFailure: (failure) => setErrors(formErrorsFor(failure)),
    });
  }

  // One message stands by the button, a general failure before those of the fields. Wrong fields
  // show theirs beside the input as well, but that may be scrolled out of view.
  const error = errors.form ?? errors.name ?? errors.email;
  const { intro } = ru;
  return (
    <AuthShell
      title={isKnown ? intro.titleBack : intro.title}
      hint={isKnown ? intro.hintBack : intro.hint}
      // The number may be another SIM's, or one that the park registers no more.
      onBack={signOut}
      backLabel={ru.home.signOut}
      isGoingBack={isLeaving}
    >
      <AppField
        label={intro.nameLabel}
        placeholder={intro.namePlaceholder}
        value={form.name}
        onChangeText={(text) => type('name', text)}
        error={errors.name}
        autoComplete="name"
        autoCapitalize="words"
        maxLength={FIO_MAX}
      />
      <AppField
        label={intro.emailLabel}
        placeholder={intro.emailPlaceholder}
        hint={intro.emailHint}
        value={form.email}
        onChangeText={(text) => type('email', text)}
        error={errors.email}
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        maxLength={EMAIL_MAX_LENGTH}
      />
      <TextButton
        small
        inline
        title={intro.offerLink}
        onPress={() => void openDocumentOrTell(OFFER_URL)}
        style={styles.offerLink}
      />
      {CONSENTS.map(({ key, label }) => (
        <CheckRow
          key={key}
          label={label}
          checked={form[key]}
          onChange={(checked) => change({ [key]: checked })}
        />
      ))}
      {DOCUMENTS.map(({ title, url }) => (
        <TextButton
          key={url}
          small
          inline
          title={title}
          onPress={() => openDocument(url)}
          style={styles.link}
        />
      ))}
      <KeepInView message={error}>
        <ErrorLine text={error} style={styles.error} />
        <PrimaryButton
          large
          title={intro.submit}
          onPress={() => void submit()}
          busy={busy}
          disabled={!canSubmitRegistration(form)}
          style={styles.submit}
        />
      </KeepInView>
    </AuthShell>
  );
}

/** Whether the park has served this number before; the name in its records goes to `onName`. */
function useParkRecords(onName: (name: string) => void): boolean {
  // Stays false while the answer is awaited and when the records can't be read, so the screen
  // opens with the greeting for a newcomer.
  const [isKnown, setIsKnown] = useState(false);
  useEffect(() => {
    // Guards against an answer that arrives after the form has closed, for instance by sign-out or
    // a redirect.
    let isOpen = true;
    // Needs no catch, since `crmProfile` answers "not found" on failure. If the server says the
    // person is already registered, it also loads the profile, which makes the outer screen
    // redirect.
    void profile.crmProfile().then(({ found, name }) => {
      if (!isOpen || !found) return;
      setIsKnown(true);
      // The records may know the person without a name; the greeting changes then, but the field
      // is left as it is.
      if (name !== null) onName(name);
    });
    return () => {
      isOpen = false;
    };
    // `onName` only sets state, so its first copy does as well as the last.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  return isKnown;
}

/**
 * The keys are fields of the form, used both to read a tick and to change it; `as const` keeps
 * them as literal types, without which `form[key]` would not type-check.
 */
const CONSENTS = [
  { key: 'offer', label: ru.intro.consentOffer },
  { key: 'pdn', label: ru.intro.consentPdn },
  { key: 'ads', label: ru.intro.consentAds },
] as const;

/**
 * The addresses serve as React keys, so no two entries may share one. The offer is missing here
 * because its link stands above the ticks.
 */
const DOCUMENTS = [
  { title: ru.intro.consentLink, url: CONSENT_URL },
  { title: ru.intro.adsConsentLink, url: ADS_CONSENT_URL },
  { title: ru.intro.policyLink, url: POLICY_URL },
];

const styles = StyleSheet.create({
  link: { marginTop: 4 },
  offerLink: { marginTop: 16 },
  error: { marginTop: 12 },
  submit: { marginTop: 18 },
});
