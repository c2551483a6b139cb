export type AppStatus = 'active' | 'inactive' | 'background';

export interface AppStateSource {
  current(): AppStatus;
  /** Calls `listener` at every change; gives back the way to stop. */
  subscribe(listener: (status: AppStatus) => void): () => void;
}
