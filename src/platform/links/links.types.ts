/** Hands an address to the system: a page, a phone number, a mail. Fails when nothing opens it. */
export type OpenLink = (url: string) => Promise<void>;
