/*
 * Lists the park's legal documents as cards, each of which opens its document when pressed. It
 * needs no profile, so the list shows whatever state that is in.
 */
import { ADS_CONSENT_URL, CONSENT_URL, OFFER_URL, POLICY_URL, REQUISITES_URL } from '@/config';
import { openDocumentOrTell } from '@/features/account/consents/open-document';
import { ru } from '@/i18n';
import { SettingsPage } from './components/settings-page';
import { LinkCard } from './link-card';

const texts = ru.profileSettings;

/**
 * The order here is the order on screen. The addresses are also the React keys, so they must
 * differ from one another.
 */
const DOCUMENTS = [
  { title: texts.offer, url: OFFER_URL },
  { title: texts.requisites, url: REQUISITES_URL },
  { title: texts.policy, url: POLICY_URL },
  { title: texts.consent, url: CONSENT_URL },
  { title: ru.profile.adsConsentLink, url: ADS_CONSENT_URL },
];

export function ProfileDocumentsScreen() {
  return (
    <SettingsPage title={texts.documents}>
      {DOCUMENTS.map(({ title, url }) => (
        <LinkCard key={url} title={title} onPress={() => void openDocumentOrTell(url)} />
      ))}
    </SettingsPage>
  );
}
