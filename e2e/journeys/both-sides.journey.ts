/*
 * Books a bike in one framed phone and watches the badge on a second one, signed in as a manager,
 * go up. The two sessions can share a browser context because local storage belongs to an origin,
 * and the frames have different ones. Both tokens are stored before the page opens, so the frames
 * find them on loading.
 */
import { expect, test } from '../support/park';

const RIDER = '9130001001';
const MANAGER = '9130000004';

test.use({ viewport: { width: 1440, height: 900 } });

test("a rider books on one phone while the manager's badge rises on the other", async ({
  page,
  park,
}) => {
  await park.control('newRider', { phone: RIDER, name: 'Смирнова Ольга' });
  const html = await (await page.request.get('/both-sides')).text();
  // The second phone's origin is taken from the served markup, as the first localhost address with
  // a port.
  const [secondOrigin = ''] = /http:\/\/localhost:\d+/.exec(html) ?? [];
  const signedInAt = async (origin: string, phone: string) => ({
    origin,
    localStorage: [{ name: 'tavo.refreshToken', value: await park.control('signIn', { phone }) }],
  });
  const origins = [await signedInAt(park.url, RIDER), await signedInAt(secondOrigin, MANAGER)];
  await page.context().setStorageState({ cookies: [], origins });

  await page.goto('/both-sides');
  await expect(page.getByText('913 000-00-04')).toBeVisible();
  const rider = page.getByTitle('First phone').contentFrame();
  const manager = page.getByTitle('Second phone').contentFrame();

  const badge = manager.getByRole('tab', { name: 'Брони' }).getByText(/^\d+$/);
  // Read before the booking, so that the check is a rise by one, say from 3 to 4, whatever was
  // waiting already.
  const waiting = Number(await badge.textContent());
  await rider.getByRole('button', { name: 'Выбрать байк' }).click();
  await rider.getByRole('button', { name: 'завтра' }).click();
  await rider.getByRole('button', { name: '12:00–15:00' }).click();
  await rider.getByRole('button', { name: 'Забронировать' }).click();
  await rider.getByRole('button', { name: 'Подтвердить бронь' }).click();

  await expect(rider.getByRole('heading', { name: 'Бронь отправлена' })).toBeVisible();
  await expect(badge).toHaveText(String(waiting + 1));
});
