import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { DAY_MS } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import { look, photos, type Publication, publications } from './records';

/** What a rider finds on the home screen on an ordinary day, and the park's own pages. */
export function seedPublications(park: Park) {
  const now = park.clock.now();

  function publish(item: Partial<Publication> & Pick<Publication, 'kind' | 'title' | 'text'>) {
    const startsAt = item.startsAt ?? now - DAY_MS;
    publications(park).push({
      id: randomUUID(),
      mediaId: null,
      thumbId: null,
      cta: null,
      promo: null,
      startsAt,
      endsAt: null,
      draft: false,
      notify: false,
      createdAt: startsAt,
      updatedAt: startsAt,
      removedAt: null,
      notifiedAt: null,
      viewedBy: new Set(),
      clickedBy: new Set(),
      ...item,
    });
  }

  publish({
    kind: 'banner',
    title: 'Сезон открыт',
    text: 'Байки готовы к выдаче каждый рабочий день.',
    endsAt: now + 14 * DAY_MS,
  });
  publish({
    kind: 'promo',
    title: 'U3 pro по цене зимы',
    text: 'Берите на неделю, пока байки есть в парке.',
    ...photoOf(park, 'tavo-bike-side'),
    cta: { label: 'Выбрать байк', action: 'goBooking' },
    promo: { modelId: 'u3-pro-30', priceOld: 4300, priceNew: 3900, periodLabel: 'за неделю' },
    endsAt: now + 10 * DAY_MS,
  });
  publish({
    kind: 'story',
    title: 'Как беречь заряд зимой',
    text: 'Держите аккумулятор в тепле и ставьте на зарядку сразу после смены: на холоде он отдаёт до трети меньше.',
    ...photoOf(park, 'tavo-bike-street'),
    startsAt: now - 5 * DAY_MS,
  });
  publish({
    kind: 'story',
    title: 'Мастерская работает дольше',
    text: 'С понедельника принимаем байки до восьми вечера.',
    startsAt: now + 3 * DAY_MS,
  });

  park.phone = '3832000000';
  look(park).social = {
    instagram: null,
    telegram: 'https://t.me/tavo_park',
    vk: 'https://vk.com/tavo_park',
    max: null,
    tiktok: null,
  };
}

/** Uploads one of the app's own story pictures with its thumbnail. */
function photoOf(park: Park, name: string): Pick<Publication, 'mediaId' | 'thumbId'> {
  const upload = (file: string) => {
    const id = randomUUID();
    const path = fileURLToPath(new URL(`../../../../../assets/stories/${file}`, import.meta.url));
    photos(park).set(id, { data: readFileSync(path), contentType: 'image/webp' });
    return id;
  };
  return { mediaId: upload(`${name}.webp`), thumbId: upload(`${name}-thumb.webp`) };
}
