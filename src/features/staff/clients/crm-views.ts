/*
 * Turns a client's CRM record into texts for the screen: a title, a text to share, the rows of the
 * info table and one line for each rent. The functions are pure apart from the device's time zone,
 * which the rent times depend on. Missing values are dropped or replaced here, so the components
 * can draw the results as they are.
 */
import type { MirrorBike, MirrorClientCard, MirrorRent } from '@tavo/contract/schemas/staff';
import { batteryShortLabel, parseBatteryName } from '@tavo/domain/battery-names';
import { fmtStamp } from '@tavo/domain/calendar';
import { rubText } from '@tavo/domain/money';
import { joinFacts } from '@tavo/domain/text';
import { unitsDisplayList } from '@tavo/domain/unit-numbers';
import { inviteLink } from '@/features/account/bonuses/invite';
import { rentStateWord } from '@/features/rent/rent/rents-views';
import { ru } from '@/i18n';
import type { InfoRow } from '@/ui/display/labels';
import { modelName } from '../panel/model-name';

const texts = ru.staffCards2;

/** "07.04 09:05", in the device's time. */
export function crmDateTime(at: number | null): string {
  if (at === null) return '—';
  return fmtStamp(new Date(at));
}

/**
 * Turns a day key around by its parts: "1990-04-07" becomes "07.04.1990". No Date is involved, so
 * no time zone can shift the day.
 */
const crmBirthday = (dayKey: string) => dayKey.split('-').reverse().join('.');

export const crmTitle = (card: MirrorClientCard | null): string =>
  card?.name ?? texts.crmFallbackName;

export const crmShareText = (code: string): string => texts.shareText(code, inviteLink(code));

const crmFlags = (card: MirrorClientCard) =>
  joinFacts(
    card.blackList && texts.flagBlackList,
    card.legalEntity && texts.flagLegal,
    card.hasContract && texts.flagContract,
    card.hasDeposit && texts.flagDeposit,
  );

function bikeText(bike: MirrorBike | null): string {
  if (!bike) return texts.bikeNone;
  // The model follows the title in brackets, and the overdue mark is added straight after them, so
  // any space before it must be part of that text.
  return `${bike.title} (${modelName(bike.modelId)})${bike.overdue ? texts.bikeOverdue : ''}`;
}

export function crmRows(card: MirrorClientCard): InfoRow[] {
  const { staff } = ru;
  const batteries = card.batteries.map((name) => batteryShortLabel(parseBatteryName(name)));
  // The order here is the order in the table. A value may be null or empty, as the last step sorts
  // those out.
  const rows: [label: string, value: string | null][] = [
    [staff.rowNumber, card.number],
    [staff.rowBirthday, card.birthday && crmBirthday(card.birthday)],
    [staff.rowAddress, card.address],
    [staff.rowEmail, card.email],
    [texts.rowSource, card.source],
    [staff.rowDebt, card.debtRub ? rubText(card.debtRub) : null],
    [texts.rowFlags, crmFlags(card)],
    [texts.rowBikeNow, bikeText(card.bike)],
    [staff.rowBatteries, batteries.join(', ')],
    [texts.rowApp, card.riderId ? texts.appYes : texts.appNo],
    [staff.rowComment, card.comment],
  ];
  // Drops the rows with a null or empty value: no batteries join to '' and leave no row, and a
  // debt of 0 has become null above.
  return rows.flatMap(([label, value]) => (value ? { label, value } : []));
}

export function crmRentLine(rent: MirrorRent): string {
  // totalRub may be missing as well as null, and the default makes the two one case for the checks
  // below.
  const { orderNumber, sumRub, totalRub = null, paidRub, fineRub } = rent;
  // The actual end goes before the planned one. The total appears only when it differs from the
  // sum: 3000 and 3000 give one figure, 3000 and 3500 give both. A payment of 0 is still told,
  // while a fine of 0 is left out.
  return joinFacts(
    orderNumber && `№${orderNumber}`,
    rentStateWord(null, rent.state ?? rent.stateTitle),
    `${crmDateTime(rent.startsAt)} → ${crmDateTime(rent.factEndAt ?? rent.endsAt)}`,
    unitsDisplayList(rent.bikes),
    sumRub !== null && texts.rentSum(rubText(sumRub)),
    totalRub !== null && totalRub !== sumRub && ru.batch227.lineTotal(rubText(totalRub)),
    paidRub !== null && texts.rentPaid(rubText(paidRub)),
    fineRub ? texts.rentFine(rubText(fineRub)) : null,
  );
}
