/*
 * Plays the native side of an Android phone inside a browser page, so that push notifications can
 * be tested without a device. androidPhone runs in the test: it injects playPhone ahead of the app
 * and returns the means to deliver, tap and launch. playPhone runs in the page and puts two
 * objects on window, tavoPhone with the native facilities and phoneHands for the test to reach
 * through evaluate. Both work on one PhoneState, which sessionStorage carries from one load to the
 * next.
 */
import type { Page } from '@playwright/test';
import type { PushData } from '@tavo/contract/push';
import type { PushFacilities } from '../../src/platform/push/push.types';
import type { Park } from './park';

type Provider = 'rustore' | 'fcm';

interface Notice {
  provider: Provider;
  data: PushData;
}

/** What the phone keeps through a restart of the app. */
interface PhoneState {
  apiLevel: number;
  maker: string;
  granted: boolean;
  rustoreToken: string;
  /** Null until the app asks for one, and again once it has unregistered. */
  fcmToken: string | null;
  /**
   * Notices of both providers that have been neither tapped nor dismissed.
   */
  tray: Notice[];
  /** The notification whose tap starts the app. */
  launchedBy: Notice | null;
  /** The system's pages that the app has opened. */
  activities: string[];
  tasks: string[];
}

interface Hands {
  state: PhoneState;
  receive(notice: Notice): void;
  tap(pid: string, isAppClosed: boolean): void;
  leaveSettings(): void;
}

/**
 * Exists only in the page, so it may be used only inside callbacks given to evaluate.
 */
declare const phoneHands: Hands;

/**
 * Puts the page on an Android phone with RuStore and Google's services. It plays only what is
 * native there, and knows nothing of the app or the park.
 */
export async function androidPhone(page: Page, park: Park, given: Partial<PhoneState> = {}) {
  // The function is sent as source text and runs on every load, so playPhone can use nothing from
  // this module but types, and the state must survive serialisation.
  await page.addInitScript(playPhone, {
    apiLevel: 33,
    maker: 'Xiaomi',
    granted: false,
    rustoreToken: 'rustore-token',
    fcmToken: null,
    tray: [],
    launchedBy: null,
    activities: [],
    tasks: [],
    ...given,
  });
  const state = () => page.evaluate(() => phoneHands.state);
  // Pushes already brought to this phone, so that a second deliver brings only newer ones.
  const carried = new Set<string>();

  return {
    state,

    /** Carries over what the park has sent to the number since, if this phone has its token. */
    async deliver(phone: string): Promise<string[]> {
      const { rustoreToken, fcmToken } = await state();
      const arrived = [];
      for (const { pid, route, id, tokens } of (
        await park.control('pushes', { phone })
      ).reverse()) {
        // After unregistering, fcmToken is null and matches nothing, so pushes to the old token
        // are passed over. A push sent to both tokens still arrives once, by whichever is listed
        // first.
        const token = tokens.find((one) => one === rustoreToken || one === fcmToken);
        if (token === undefined || carried.has(pid)) continue;
        carried.add(pid);
        const provider: Provider = token === fcmToken ? 'fcm' : 'rustore';
        await page.evaluate((notice) => phoneHands.receive(notice), {
          provider,
          data: { route, id, pid },
        });
        arrived.push(pid);
      }
      return arrived;
    },

    tap: (pid: string) => page.evaluate((id) => phoneHands.tap(id, false), pid),

    /** The app is closed, and a tap on the notification starts it; a link can come with it. */
    async launchBy(pid: string, link = '/') {
      // The tap has to come first: it records the notice in launchedBy, leaving the page saves
      // that, and the new load reads it back.
      await page.evaluate((id) => phoneHands.tap(id, true), pid);
      await page.goto(link);
    },

    forbidNotifications: () => page.evaluate(() => void (phoneHands.state.granted = false)),
    leaveSettings: () => page.evaluate(() => phoneHands.leaveSettings()),
  };
}

/** Runs in the page, before the app. */
function playPhone(initial: PhoneState) {
  // Storage is empty on the first load, so the initial state is used; later loads take the saved
  // one and ignore it.
  const state: PhoneState = JSON.parse(sessionStorage.getItem('phone') ?? 'null') ?? initial;
  addEventListener('pagehide', () => sessionStorage.setItem('phone', JSON.stringify(state)));

  const events = new EventTarget();
  const emit = (name: string, detail: unknown) =>
    void events.dispatchEvent(new CustomEvent(name, { detail }));
  // Returns the way to unsubscribe, which must remove the wrapper, as that is what was registered.
  function on<Payload>(name: string, listener: (payload: Payload) => void) {
    const handle = (event: Event) => listener((event as CustomEvent<Payload>).detail);
    events.addEventListener(name, handle);
    return () => events.removeEventListener(name, handle);
  }

  const shown = ({ data }: Notice) => ({ identifier: `notice-${data.pid}`, data });
  const trayOf = (wanted: Provider) => state.tray.filter(({ provider }) => provider === wanted);
  const launchOf = (wanted: Provider) =>
    state.launchedBy?.provider === wanted ? state.launchedBy : null;
  async function remove(isIt: (notice: Notice) => boolean) {
    state.tray = state.tray.filter((notice) => !isIt(notice));
  }
  // Ends the startActivity in progress; null while no system page is open.
  let comeBack: (() => void) | null = null;

  const tavoPhone: PushFacilities = {
    android: {
      apiLevel: state.apiLevel,
      hasNotificationPermission: async () => state.granted,
      askNotificationPermission: async () => (state.granted = true),
      async startActivity(action, { data = '' }) {
        if (comeBack) throw new Error('an activity is already started');
        state.activities.push(`${action} ${data}`.trim());
        // Stays pending until leaveSettings, as the app waits while the user is on the system's
        // page.
        await new Promise<void>((resolve) => (comeBack = resolve));
      },
      ownPackage: () => 'app.tavo.park',
      maker: () => ({ manufacturer: state.maker }),
    },
    notificationCentre: {
      presentInForeground() {},
      setChannel: async () => null,
      async deviceToken() {
        // Makes a token on the first request and keeps it until unregister; each request also
        // announces it to the onToken listeners.
        state.fcmToken ??= `fcm-${crypto.randomUUID()}`;
        emit('token', state.fcmToken);
        return state.fcmToken;
      },
      unregister: async () => void (state.fcmToken = null),
      onToken: (listener) => on('token', listener),
      onReceived: (listener) => on('received', listener),
      onTapped: (listener) => on('tapped', listener),
      lastTapped() {
        const notice = launchOf('fcm');
        return notice && shown(notice);
      },
      clearLastTapped: () => void (state.launchedBy = null),
      presented: async () => trayOf('fcm').map(shown),
      dismiss: (identifier) => remove((notice) => shown(notice).identifier === identifier),
      dismissAll: () => remove(() => true),
    },
    rustorePush: {
      listen: on,
      module: {
        offNativeErrorHandling() {},
        createPushEmitter() {},
        checkPushAvailability: async () => true,
        getToken: async () => state.rustoreToken,
        async getInitialNotification() {
          const notice = launchOf('rustore');
          // Reading the launch uses it up here, whereas lastTapped keeps returning it until
          // clearLastTapped.
          if (notice) state.launchedBy = null;
          return notice;
        },
        listManagedChatNotices: async () => trayOf('rustore').map(({ data }) => data),
        dismissManagedChatNotice: (pid) => remove(({ data }) => data.pid === pid),
      },
    },
    backgroundTasks: {
      define() {},
      isAvailable: async () => true,
      isRegistered: async (name) => state.tasks.includes(name),
      register: async (name) => void state.tasks.push(name),
    },
  };

  const hands: Hands = {
    state,
    receive(notice) {
      state.tray.push(notice);
      emit(notice.provider === 'fcm' ? 'received' : 'ON_MESSAGE_RECEIVED', shown(notice));
    },
    tap(pid, isAppClosed) {
      const notice = state.tray.find(({ data }) => data.pid === pid);
      if (!notice) throw new Error(`no notification ${pid} in the tray`);
      // remove awaits nothing, so the tray is already without the notice when the next line runs.
      void remove((other) => other === notice);
      // A closed app has no listeners, so no event is sent and the notice waits for the next load
      // to ask.
      if (isAppClosed) state.launchedBy = notice;
      else emit(notice.provider === 'fcm' ? 'tapped' : 'ON_OPENED', shown(notice));
    },
    leaveSettings() {
      // Does nothing when no system page is open.
      comeBack?.();
      comeBack = null;
    },
  };

  Object.assign(window, { tavoPhone, phoneHands: hands });
}
