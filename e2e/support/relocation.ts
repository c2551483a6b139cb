import type { Park } from './park';

/** The park publishes the news that it moves. */
export const announceMove = (park: Park, title: string, pinned = false) =>
  park.control('publish', {
    title,
    photo: 'street',
    pinned,
    relocation: {
      address: 'улица Фрунзе, 80',
      workStartsAt: Date.UTC(2026, 5, 1, 3),
      hours: 'С 10 до 20',
      mapUrl: 'https://yandex.ru/maps/?pt=82.94,55.04',
      confetti: true,
    },
  });
