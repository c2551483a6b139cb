type Unsubscribe = () => void;

/** What Android itself offers to pushes. */
export interface AndroidSystem {
  /** 0 where there is no Android. */
  apiLevel: number;
  hasNotificationPermission(): Promise<boolean>;
  /** Shows the system's dialog; true when the user allows. */
  askNotificationPermission(): Promise<boolean>;
  /** Settles when the user comes back; fails when the screen can't be opened. */
  startActivity(action: string, params: ActivityParams): Promise<unknown>;
  ownPackage(): string | undefined;
  maker(): { manufacturer?: string; brand?: string };
}

export interface ActivityParams {
  data?: string;
  extra?: Record<string, string>;
  packageName?: string;
  className?: string;
}

export interface ShownNotification {
  identifier: string;
  /** What the push carried; anything may be in it. */
  data: unknown;
}

/** The phone's notifications, and Firebase's pushes behind them. Any operation may fail. */
export interface NotificationCentre {
  /** Shows what arrives while the app is in front, too: with a banner and a sound. */
  presentInForeground(): void;
  /** Creates or updates a channel of high importance. */
  setChannel(id: string, name: string): Promise<unknown>;
  /** Also reports the token to the listeners of `onToken`, new or not. */
  deviceToken(): Promise<unknown>;
  unregister(): Promise<void>;
  onToken(listener: (token: unknown) => void): Unsubscribe;
  onReceived(listener: (notification: ShownNotification) => void): Unsubscribe;
  onTapped(listener: (notification: ShownNotification) => void): Unsubscribe;
  lastTapped(): ShownNotification | null;
  clearLastTapped(): void;
  /** What lies in the tray. */
  presented(): Promise<ShownNotification[]>;
  dismiss(identifier: string): Promise<void>;
  /** Also those that another library has shown in the app's name. */
  dismissAll(): Promise<void>;
}

/** RuStore's native module. Older ones lack the optional operations. */
export interface RustoreModule {
  offNativeErrorHandling(): void;
  createPushEmitter(): void;
  checkPushAvailability(): Promise<unknown>;
  getToken(): Promise<unknown>;
  getInitialNotification(): Promise<unknown>;
  getLastErrors?(): Promise<unknown>;
  listManagedChatNotices?(): Promise<unknown[]>;
  dismissManagedChatNotice?(pid: string): Promise<unknown>;
}

export type RustoreEvent = 'ON_NEW_TOKEN' | 'ON_OPENED' | 'ON_MESSAGE_RECEIVED';

export interface RustorePush {
  module: RustoreModule;
  listen(event: RustoreEvent, listener: (payload: unknown) => void): Unsubscribe;
}

/** Runs tasks now and then, also while the app is closed. */
export interface BackgroundTasks {
  /** A task that fails is reported to the scheduler as failed. */
  define(name: string, task: () => Promise<unknown>): void;
  isAvailable(): Promise<boolean>;
  isRegistered(name: string): Promise<boolean>;
  register(name: string, minimumMinutes: number): Promise<void>;
}

export interface PushFacilities {
  android: AndroidSystem;
  notificationCentre: NotificationCentre;
  rustorePush: RustorePush | null;
  backgroundTasks: BackgroundTasks;
}
