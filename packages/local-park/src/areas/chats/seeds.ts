/*
 * Fills a new park with sample conversations: one long rider thread, two riders waiting for an
 * answer, a team room and a direct chat. Everything goes through `seedTalk`, which stores messages
 * at past times without sending events or pushes. Within one chat the talks must be seeded from
 * oldest to newest, because `addMessage` never lets a message be earlier than the one before it.
 */
import { readFileSync } from 'node:fs';
import { dmRoom, TEAM_ROOM } from '@tavo/domain/team-rooms';
import { MANAGER, OWNER, TECHNICIAN } from '../../cast/staff';
import type { Park } from '../../park';
import { riderSeat, roomSeat, staffSeat, teamOf } from './seats';
import { type Line, seedTalk } from './seed-talk';

/**
 * Read once when the module loads, so a missing file stops the import. Being a Buffer, it makes
 * `addMessage` store a photo message.
 */
const PHOTO = readFileSync(new URL('./seed-photo.jpg', import.meta.url));

/** What the rider asks, and what the park answers. */
const EVERYDAY = [
  ['Здравствуйте! До скольки вы сегодня работаете?', 'Здравствуйте! До восьми вечера.'],
  ['Можно взять вторую батарею?', 'Да, заезжайте — отложили для вас.'],
  ['Сколько она заряжается?', 'Около шести часов с нуля.'],
  ['А под дождём ездить можно?', 'Можно. Только не заезжайте в глубокие лужи.'],
  ['Какое давление держать в шинах?', 'Две с половиной атмосферы. Насос есть в парке.'],
  ['Оплатить получится картой?', 'Да, на месте есть терминал.'],
  ['Спасибо!', 'Хорошей смены!'],
] as const;

export function seedChats(park: Park) {
  seedLongThread(park);
  // No `readBy` is given, so these lines stay unread for staff: 2 in the first thread and 1 in the
  // second.
  const waits = (phone: string, hoursAgo: number, texts: string[]) => {
    const seat = riderSeat(park, park.accounts.rider(phone));
    seedTalk(
      park,
      hoursAgo,
      texts.map((text) => [seat, text]),
    );
  };
  waits('9130000009', 20, ['Добрый день. Пришёл штраф за фару.', 'Можно оплатить его в пятницу?']);
  waits('9130000012', 0.5, ['Задерживаюсь с возвратом, буду завтра до обеда']);
  seedTeam(park);
}

/** Long enough for three pages. */
function seedLongThread(park: Park) {
  const account = park.accounts.rider('9130000002');
  const rider = riderSeat(park, account);
  const manager = staffSeat(park, park.accounts.staff(MANAGER), account);
  const technician = staffSeat(park, park.accounts.staff(TECHNICIAN), account);
  // The manager's seat stands for all staff, since `seedTalk` compares sides: the rider's lines
  // get read by `staff`, and the technician's by the rider.
  const both = [rider, manager];

  const everyday = EVERYDAY.flatMap(([question, answer]): Line[] => [
    [rider, question],
    [manager, answer],
  ]);
  // Seven pairs make 14 lines, and five days make 70 messages. The days must go down: with 2
  // before 9, the older talk would be pushed to just after the newer one.
  for (const daysAgo of [9, 7, 5, 3, 2]) seedTalk(park, daysAgo * 24, everyday, both);

  const yesterday: Line[] = [
    [rider, 'Задний тормоз стал поскрипывать. Вот байк:'],
    [rider, PHOTO],
    [technician, 'Похоже на колодки. Заезжайте, поменяем за десять минут.'],
    [rider, 'Буду завтра к 15:00'],
  ];
  const corrected = seedTalk(park, 18, yesterday, both).at(-1);
  // An edit 20 seconds after sending, which falls before the read mark that `seedTalk` sets at 30
  // seconds.
  if (corrected) corrected.editedAt = corrected.createdAt + 20_000;
  // Left without readers, so the rider starts with one unread message from the park.
  seedTalk(park, 1, [[manager, 'Ждём вас сегодня в 15:00, колодки уже отложили.']]);
}

function seedTeam(park: Park) {
  const seatIn = (room: string, phone: string) => roomSeat(park, park.accounts.staff(phone), room);
  // Every member needs a seat of their own here, because in a team room the side is the member's
  // id. One staff seat would mark the talk as read for one person only.
  const everybody = teamOf(park).map(({ phone }) => seatIn(TEAM_ROOM, phone));
  const common: Line[] = [
    [seatIn(TEAM_ROOM, OWNER), 'Завтра привезут пять новых батарей.'],
    [seatIn(TEAM_ROOM, OWNER), 'Кто примет?'],
    [seatIn(TEAM_ROOM, TECHNICIAN), 'Я приму, буду с восьми.'],
    [seatIn(TEAM_ROOM, MANAGER), 'Место на стеллаже освободили.'],
  ];
  seedTalk(park, 17, common, everybody);

  const room = dmRoom(MANAGER, TECHNICIAN);
  const [manager, technician] = [seatIn(room, MANAGER), seatIn(room, TECHNICIAN)];
  const direct: Line[] = [
    [manager, 'В 15:00 приедет Орлов на замену колодок.'],
    [technician, 'Понял, возьму без очереди.'],
  ];
  // 0.8 hours is 48 minutes, so the two lines land 50 and 49 minutes ago. This room has its own
  // log, so its order against the common room doesn't matter.
  seedTalk(park, 0.8, direct, [manager, technician]);
}
