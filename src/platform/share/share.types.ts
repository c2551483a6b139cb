/** Opens the system's share sheet. Fails when there is none; closing it unused is no failure. */
export type ShareText = (message: string, title?: string) => Promise<void>;
