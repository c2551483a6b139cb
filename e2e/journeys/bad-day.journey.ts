/*
 * Compares two pages of the same person: the first goes through the outages, the second shows what
 * is right. In each round a trouble begins, a booking is made or cancelled outside both pages, the
 * network returns, and after a minute all tabs must read alike on both. The rounds share pages,
 * park and booking, so each starts from what the one before it left.
 */
import type { Page } from '@playwright/test';
import { ORDER_PATHS } from '@tavo/contract/orders';
import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { turnTo } from '../support/foreground';
import { CODE_OF_3D } from '../support/frames';
import { button, tab } from '../support/locators';
import { type Outage, outage } from '../support/outage';
import { expect, type Park, test } from '../support/park';
import { PHONES } from '../support/seeds';
import { callAs, signedIn } from '../support/sign-in';

interface Visit {
  page: Page;
  park: Park;
  network: Outage;
}

async function restart({ page }: Visit) {
  await page.goto('about:blank');
  await page.goto('/');
}

/** How the network goes bad, and what happens to the app then. */
const TROUBLES: Record<string, (visit: Visit) => Promise<unknown>> = {
  'a start without a network': async (visit) => {
    // Set before the restart, here and in the troubles below, so that the start itself meets it.
    await visit.network.set('no network');
    await restart(visit);
  },
  'a minute without one': async ({ page, park, network }) => {
    await network.set('no network');
    await park.control('cutStreams');
    await page.clock.fastForward(60_000);
  },
  'the end of the app in the background': async (visit) => {
    await turnTo(visit.page, 'hidden');
    await visit.network.set('no answer');
    await restart(visit);
  },
  'a first load that fails': async (visit) => {
    await visit.network.set('a 500');
    await restart(visit);
  },
  "a provider's login page": async ({ park, network }) => {
    await network.set('an HTML page');
    await park.control('cutStreams');
  },
  'a lost renewal': async (visit) => {
    await visit.park.control('expireAccess');
    await visit.network.set('a lost answer');
    await restart(visit);
  },
  'an event stream that stays away': async ({ page, park }) => {
    // Unlike the states of `network`, this route is not lifted after the round: a trouble listed
    // after it would go without events as well.
    await page.route('**/events', (route) => route.fulfill({ status: 502 }));
    await park.control('cutStreams');
  },
};

/** Something that both sides must hear of: a booking, or its end. */
function createNews(park: Park) {
  // Decides the next step: null books, an id cancels. Over the seven troubles that makes four
  // bookings with three cancellations between them.
  let booked: string | null = null;
  return async () => {
    if (booked === null) {
      const order = await callAs(park, PHONES.rider, ORDER_PATHS.mine, U5_BOOKING);
      booked = (order as RiderOrder).id;
    } else {
      await callAs(park, PHONES.rider, ORDER_PATHS.cancelMine(booked), undefined, 'POST');
      booked = null;
    }
  };
}

async function expectHelp(page: Page) {
  await button(page, 'Экстренный вызов').click();
  // Five seconds on a phone; a busy machine draws slower.
  await expect(button(page, 'Позвонить 112')).toBeVisible({ timeout: 8000 });
  await button(page, 'Отмена').last().click();
}

async function letMinutePass({ page, network }: Visit) {
  // Four jumps of 15 seconds instead of one of 60: `fastForward` fires a due timer at most once,
  // and what an answer sets going needs time left to run.
  for (let quarter = 0; quarter < 4; quarter++) {
    await page.clock.fastForward(15_000);
    await network.answersArrive();
  }
}

/** All that the screen says, but for the order of rows that keep their places, and for when it was loaded. */
async function words(page: Page) {
  // Ages differ between pages loaded at different moments, so '5 мин назад' and 'только что' both
  // become '…'.
  const said = await page.locator('body').ariaSnapshot();
  return said
    .replace(/только что|\d+ (мин|ч) назад|Данные CRM на .*/g, '…')
    .split(/\n\s*/)
    .sort()
    .join('\n');
}

for (const { who, phone, tabs } of [
  {
    who: 'a rider',
    phone: PHONES.rider,
    tabs: ['Главная', 'Бронь', 'Бонусы', 'Кошелёк', 'Профиль'],
  },
  {
    who: 'a manager',
    phone: PHONES.manager,
    tabs: ['Брони', 'SOS', 'Мастерская', 'Клиенты', 'Ещё'],
  },
]) {
  test(`${who} lives through a day of bad network`, async ({ page, otherPage, park }) => {
    test.setTimeout(300_000);
    const phones = [page, otherPage];
    for (const each of phones) {
      await each.route(CODE_OF_3D, (route) => route.abort());
      await signedIn(each, park, phone);
    }
    // Comes after both sign-ins, which need a working network, and touches the first page alone.
    const network = await outage(page, () => true, { hasStream: true });
    const visit = { page, park, network };
    const tellNews = createNews(park);
    await Promise.all(phones.map((each) => each.goto('/')));
    await expect(tab(page, tabs[0]!)).toBeVisible();

    for (const [trouble, begin] of Object.entries(TROUBLES)) {
      await test.step(trouble, async () => {
        await begin(visit);
        if (phone === PHONES.rider) await expectHelp(page);
        // The trouble is already there, so the first page has to catch up with this later.
        await tellNews();
        // Staff who start without the park have no tabs yet.
        for (const name of tabs) {
          if (await tab(page, name).isVisible()) await tab(page, name).click();
        }

        await network.set(null);
        await letMinutePass(visit);
        for (const name of tabs) {
          await Promise.all(phones.map((each) => tab(each, name).click()));
          await expect(async () => {
            // Both pages are read anew on each try, as the news may reach them at different
            // moments.
            const [shown, right] = await Promise.all(phones.map(words));
            expect(shown, name).toBe(right);
          }).toPass({ timeout: 10_000 });
        }
      });
    }
  });
}
