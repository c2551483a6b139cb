/*
 * Seeds the staff desk by replaying short stories through the same bookBike, moveOrder and
 * cancelBooking calls that change orders elsewhere. Each story gets its own rider, books a bike in
 * the past, then goes through its steps at their own past times. The orders therefore carry real
 * quotes, events and rents instead of hand-written ones, and a story that breaks the order rules
 * fails while seeding.
 */
import type { OrderStatus } from '@tavo/contract/schemas/orders';
import { type NewOrder, orderStartDays } from '@tavo/domain/orders';
import { nearestWorkingDays } from '@tavo/domain/pickup-slots';
import { seedRider } from '../../cast/histories';
import { MANAGER } from '../../cast/staff';
import type { Park } from '../../park';
import { removeAccount } from '../../records/remove-account';
import { addUnit, bikeCard } from '../../records/units';
import { moveOrder } from './order-steps';
import { bookBike, cancelBooking } from './rider-booking';

const HOUR_MS = 3_600_000;

interface Story extends Partial<NewOrder> {
  name: string;
  modelId: string;
  /** All times are hours ago. */
  booked: number;
  /**
   * Listed from the oldest to the newest, as each step starts from the status that the one before
   * it left.
   */
  steps?: [hours: number, status: OrderStatus, reason?: string][];
  riderCancelled?: number;
  isDeleted?: boolean;
}

const STORIES: Story[] = [
  {
    name: 'Тихонов Вадим Петрович',
    modelId: 'u3-pro-30',
    booked: 3,
    gloves: true,
    comment:
      'Работаю курьером на левом берегу, смена с десяти утра, поэтому приеду к самому открытию. Нужен багажник под термокороб и держатель для телефона. Рост 192, проверьте, пожалуйста, поднимается ли седло. Если не отвечу на звонок, напишите в чат.',
  },
  { name: 'Белова Анна Юрьевна', modelId: 'u5-45', booked: 20, steps: [[19, 'in_progress']] },
  {
    name: 'Сафин Ринат Маратович',
    modelId: 'u3-pro-45',
    term: 'month',
    booked: 26,
    steps: [
      [25, 'in_progress'],
      [2, 'done'],
    ],
  },
  {
    name: 'Ершов Игорь Львович',
    modelId: 'w33-max-30',
    term: 'twoWeeks',
    booked: 96,
    steps: [
      [95, 'in_progress'],
      [72, 'done'],
    ],
  },
  { name: 'Котова Вера Ильинична', modelId: 'u5-45', booked: 50, riderCancelled: 47 },
  {
    name: 'Мельник Остап Иванович',
    modelId: 'w33-max-30',
    booked: 170,
    steps: [
      [169, 'in_progress'],
      [140, 'cancelled', 'Не выходит на связь'],
    ],
    isDeleted: true,
  },
];

/** An order in every state that the desk has to show, each of a rider of its own. */
export function seedDesk(park: Park) {
  const now = park.clock.now();
  // Runs the work with the park's clock set back, so whatever reads the clock inside it, such as
  // moveOrder, stamps the past time.
  const ago = <Result>(hours: number, work: () => Result) =>
    park.clock.asOf(now - hours * HOUR_MS, work);
  const manager = park.accounts.staff(MANAGER);

  STORIES.forEach(({ name, booked, steps = [], riderCancelled, isDeleted, ...choice }, index) => {
    // The index is the last digit of the phone: story 0 gets 9130000100. An eleventh story would
    // make the number one digit too long.
    const rider = seedRider(park, `913000010${index}`, name, { since: 10 + index });
    // An order that still holds its bike gets a new one: the catalog's free counts stay.
    const isCancelled = riderCancelled || steps.some(([, status]) => status === 'cancelled');
    if (!isCancelled) addUnit(park, bikeCard(park, choice.modelId));

    // usualOrder is called inside ago, so the start date is counted from the time of booking and
    // not from today. The story's own choice comes last and overrides the usual one.
    const { id } = ago(booked, () => bookBike(park, rider, { ...usualOrder(park), ...choice }));
    for (const [hours, status, reason] of steps) {
      ago(hours, () => moveOrder(park, manager, id, { status, reason }));
    }
    if (riderCancelled) ago(riderCancelled, () => cancelBooking(park, rider, id));
    if (isDeleted) removeAccount(park, rider);
  });
}

export function usualOrder(park: Park) {
  // Leaves out the first possible start day and takes the first working one of the rest.
  const [startDate] = nearestWorkingDays(orderStartDays(park.clock.now(), 14).slice(1), 1);
  return {
    term: 'week',
    startDate,
    pickupSlot: '09:00-12:00',
    extraBattery: false,
    helmet: true,
    comment: '',
  };
}
