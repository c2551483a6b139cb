import { createStore } from 'zustand/vanilla';

/** Whether somebody asked for the consent sheet: then it opens though the rider put it off. */
export const consentPrompt = createStore(() => ({ requested: false }));

export const requestConsentUpdate = () => consentPrompt.setState({ requested: true });
