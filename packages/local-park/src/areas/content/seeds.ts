/*
 * Fills a new park with publications in different states, the views and clicks on them, the phone
 * and the social links. Items go through the same publishing functions as real ones, with the
 * clock set back so that their dates lie in the past. Once they are in place, the live state is
 * brought up to the present, and then the views are spread over the seeded riders.
 */
import { DAY_MS, HOUR_MS, nskAt, nskDayStart } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import { followClock, publish, removePublication } from './publishing';
import { look, publications } from './records';
import { type Sample, sampleInput } from './samples';

/** As long as a story's words may be. */
const LONGEST = {
  title: 'Зовите друзей и катайтесь дешевле: так устроены наши бонусы!',
  text:
    'Расскажите о парке другу, который ищет байк для работы или поездок по городу. ' +
    'Откройте вкладку с бонусами, отправьте ему своё приглашение и дождитесь, пока он ' +
    'оформит первую аренду. Как только друг получит байк, мы отметим это в вашем ' +
    'профиле, а скидка появится при следующей оплате. Приглашать можно сколько угодно ' +
    'людей: каждый новый райдер считается отдельно. Там же собраны все акции парка с ' +
    'условиями и сроками, так что заглядывайте почаще. Если бонус не появился или ' +
    'что-то осталось непонятным, напишите нам в чат: менеджер проверит приглашение и ' +
    'ответит в тот же рабочий день. Удачных поездок!',
};

/** What a rider finds on the home screen on an ordinary day, and the park's own pages. */
export function seedPublications(park: Park) {
  // The present is read once, so the dates below are all counted from the same moment.
  const now = park.clock.now();
  // Each is an hour older than the one before, so riders see them in the order written here.
  const add = (sample: Sample, at = now - DAY_MS - publications(park).length * HOUR_MS) =>
    park.clock.asOf(at, () => publish(park, sampleInput(park, sample)));

  // The list is still empty, so this one is dated 24 hours back; the next is dated 25 hours back,
  // and so on. A sample without a start takes that backdated time as its start.
  add({
    kind: 'banner',
    title: 'Сезон открыт',
    text: 'Байки готовы к выдаче каждый рабочий день.',
    endsAt: now + 14 * DAY_MS,
  });
  add({
    kind: 'promo',
    title: 'U3 pro по цене зимы',
    text: 'Берите на неделю, пока байки есть в парке.',
    photo: 'side',
    cta: { label: 'Выбрать байк', action: 'goBooking' },
    promo: { modelId: 'u3-pro-30', priceOld: 4300, priceNew: 3900, periodLabel: 'за неделю' },
    endsAt: now + 10 * DAY_MS,
  });
  add({
    title: 'Как беречь заряд зимой',
    text: 'Держите аккумулятор в тепле и ставьте на зарядку сразу после смены: на холоде он отдаёт до трети меньше.',
    photo: 'street',
  });
  add({ ...LONGEST, photo: 'front', cta: { label: 'Открыть бонусы', action: 'goBonuses' } });
  // Its start lies three days ahead, so it is published but not yet live.
  add({
    title: 'Мастерская работает дольше',
    text: 'С понедельника принимаем байки до восьми вечера.',
    photo: 'side',
    startsAt: now + 3 * DAY_MS,
  });
  // A draft: live, it would cover the screen at every sign-in.
  add({
    title: 'Мы переезжаем',
    text: 'На новом месте просторнее мастерская и ближе метро.',
    photo: 'street',
    draft: true,
    relocation: {
      address: 'Новосибирск, улица Фрунзе, 80',
      workStartsAt: nskAt(nskDayStart(now + 30 * DAY_MS), 10),
      hours: 'Каждый день с 10:00 до 20:00',
      mapUrl: 'https://yandex.ru/maps/?pt=82.94,55.04&z=17',
      confetti: true,
    },
  });
  // Published as of twenty days ago and ended five days ago, it was live for fifteen days. The
  // explicit date puts its creation before its end.
  add(
    {
      kind: 'promo',
      title: 'U5 на месяц дешевле',
      photo: 'front',
      cta: { label: 'Выбрать байк', action: 'goBooking' },
      promo: { modelId: 'u5-45', priceOld: 16_900, priceNew: 15_500, periodLabel: 'за месяц' },
      endsAt: now - 5 * DAY_MS,
    },
    now - 20 * DAY_MS,
  );
  // The removal below is dated ten days after this creation, so the item has a plausible past.
  const removed = add({ title: 'Работаем в праздники', photo: 'street' }, now - 25 * DAY_MS);
  park.clock.asOf(now - 15 * DAY_MS, () => removePublication(park, removed.id));
  // The ended offer was live at its backdated publishing and is still recorded so. This corrects
  // the record now, and the first due work has nothing old to announce.
  followClock(park);
  seedViews(park);

  park.phone = '3832000000';
  look(park).social = {
    instagram: null,
    telegram: 'https://t.me/tavo_park',
    vk: 'https://vk.com/tavo_park',
    max: null,
    tiktok: null,
  };
}

/** By the crowd alone: who can be signed in as finds every story new. */
function seedViews(park: Park) {
  const crowd = park.accounts.riders().filter(({ phone }) => phone.startsWith('923'));
  // Ended and removed items pass this filter too, so they keep the views of the time when they
  // were shown.
  const shown = publications(park).filter(
    ({ kind, draft, startsAt }) => kind !== 'banner' && !draft && startsAt <= park.clock.now(),
  );
  shown.forEach((item, position) => {
    // Each later item loses one more viewer from the front of the crowd: with ten riders the first
    // gets ten views, the second nine, the third eight.
    crowd.slice(position).forEach(({ id }, index) => {
      item.viewedBy.add(id);
      // Every third viewer clicks, beginning with the first: eight views give clicks at 0, 3 and
      // 6, so three. Items without a button get none.
      if (item.cta && index % 3 === 0) item.clickedBy.add(id);
    });
  });
}
