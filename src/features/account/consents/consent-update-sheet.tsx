/*
 * Decides whether to ask for the new consent and carries out the answer. The sheet shows when the
 * stored put-off has been read, the rider is on the tabs or somebody asked for it, and
 * needsConsentUpdate finds the question due. Putting off stores the time and drops the request.
 * Accepting goes through the profile, whose changed consents then make the question no longer due.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { ADS_CONSENT_URL, CONSENT_URL } from '@/config';
import { parkNow } from '@/core/park-now';
import { quietly } from '@/core/quietly';
import { useAction } from '@/core/use-action';
import {
  acceptConsentUpdate,
  CONSENT_VERSIONS,
  useProfile,
} from '@/features/account/profile/profile';
import { ru } from '@/i18n';
import { defaultStorage } from '@/platform/storage/storage';
import { GhostButton, PrimaryButton, TextButton } from '@/ui/controls/buttons';
import { CheckRow } from '@/ui/controls/selection';
import { AppText } from '@/ui/display/text';
import { AppSheet, SheetActions } from '@/ui/sheets/sheet';
import { toastFailure } from '@/ui/sheets/toast-failure';
import { showToast } from '@/ui/sheets/toast-store';
import { consentPrompt } from './consent-prompt';
import {
  consentUpdateText,
  needsConsentUpdate,
  offersAdsUpdate,
  postponedFor,
  postponeMark,
} from './consent-update';
import { openDocument } from './open-document';

const { consent208, consent228 } = ru;

/**
 * Asks a rider who accepted an earlier edition of the consent to accept today's. Unless somebody
 * asked for it, it waits for the rider's tabs: it must never cover a call for help.
 */
export function ConsentUpdateSheet({ onTabs }: { onTabs: boolean }) {
  const consents = useProfile(({ me }) => me?.consents);
  const isRequested = useStore(consentPrompt, ({ requested }) => requested);
  const { isRead, postponedAt, postpone } = usePostponement();
  const { busy, run } = useAction();
  const [wantsAds, setWantsAds] = useState(false);

  // A request sets the remembered put-off aside: null counts as not put off.
  const putOff = isRequested ? null : postponedAt;
  const accepted = consents?.pdn.version ?? '';
  // Without isRead the sheet would flash at the start for a rider who put it off, since
  // postponedAt is null until storage answers.
  const isVisible =
    isRead &&
    (onTabs || isRequested) &&
    needsConsentUpdate(accepted, CONSENT_VERSIONS.pdn, putOff, parkNow());

  // Accepting changes the consents, but not what the sheet says while it closes.
  const [asked, setAsked] = useState(consents);
  // Setting state during render makes React render again at once, before the old texts are shown;
  // the comparison ends the repetition. After acceptance isVisible is false, so asked keeps the
  // earlier consents.
  if (isVisible && asked !== consents) setAsked(consents);
  const asksAds = offersAdsUpdate(asked?.ads?.version ?? null);

  // Both steps are needed: postponing alone wouldn't close a requested sheet, which ignores the
  // put-off, and dropping the request alone would leave it open on the tabs.
  function later() {
    postpone();
    consentPrompt.setState({ requested: false });
  }

  // If acceptConsentUpdate rejects, the lines after it don't run: the request stays, and run
  // passes the failure to toastFailure. The advertising tick counts only if its row is offered.
  async function accept() {
    await acceptConsentUpdate(asksAds && wantsAds);
    consentPrompt.setState({ requested: false });
    showToast(consent208.accepted);
  }

  return (
    <AppSheet
      visible={isVisible}
      unasked={!isRequested}
      title={consent208.title}
      onClose={later}
      locked={busy}
      scroll
      footer={
        <SheetActions>
          <GhostButton
            title={consent208.later}
            onPress={later}
            disabled={busy}
            style={styles.half}
          />
          <PrimaryButton
            title={consent208.accept}
            onPress={() => void run(accept, { onFailure: toastFailure })}
            busy={busy}
            style={styles.half}
          />
        </SheetActions>
      }
    >
      {consentUpdateText(asked?.pdn.version ?? '').map((paragraph) => (
        <AppText key={paragraph} style={styles.paragraph}>
          {paragraph}
        </AppText>
      ))}
      <TextButton small inline title={consent208.read} onPress={() => openDocument(CONSENT_URL)} />
      {asksAds && (
        <>
          <CheckRow label={consent228.adsCheck} checked={wantsAds} onChange={setWantsAds} />
          <AppText variant="hint">{consent228.adsCheckHint}</AppText>
          <TextButton
            small
            inline
            title={consent228.adsRead}
            onPress={() => openDocument(ADS_CONSENT_URL)}
          />
        </>
      )}
    </AppSheet>
  );
}

const POSTPONED_KEY = 'tavo.consent.pdn.postponed.v2';

/**
 * The put-off lives in memory and in storage. Memory changes first, so the sheet closes without
 * waiting for the write; if the write fails, the put-off lasts as long as the component stays
 * mounted.
 */
function usePostponement() {
  const [state, setState] = useState<{ isRead: boolean; postponedAt: number | null }>({
    isRead: false,
    postponedAt: null,
  });

  // The sheet can't be seen before this read ends, so its result doesn't overwrite an answer given
  // in the sheet.
  useEffect(() => {
    void quietly(() => defaultStorage.getItem(POSTPONED_KEY)).then((mark) => {
      setState({ isRead: true, postponedAt: postponedFor(mark, CONSENT_VERSIONS.pdn) });
    });
  }, []);

  function postpone() {
    const now = parkNow();
    setState({ isRead: true, postponedAt: now });
    void quietly(() =>
      defaultStorage.setItem(POSTPONED_KEY, postponeMark(CONSENT_VERSIONS.pdn, now)),
    );
  }

  return { ...state, postpone };
}

const styles = StyleSheet.create({
  paragraph: { marginBottom: 6 },
  half: { flex: 1 },
});
