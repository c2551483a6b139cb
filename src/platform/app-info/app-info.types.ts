export interface AppInfo {
  /** The installed build as the platform writes it; null when it can't tell. */
  buildNumber(): string | null;
  /** Package name of the app that installed this one; fails or is empty when nobody knows. */
  installer(): Promise<string | null>;
}
