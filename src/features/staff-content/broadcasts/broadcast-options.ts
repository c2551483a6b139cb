/*
 * Lists the choices the broadcast screens offer, each a key paired with its label. The form's
 * logic works with the keys, and the type of the sending time is derived from its list, so lists
 * and logic have to change together.
 */
import type { BroadcastAudience, BroadcastState } from '@tavo/contract/schemas/broadcasts';
import { BROADCAST_AUDIENCES_V2 } from '@tavo/domain/broadcasts';
import { ru } from '@/i18n';

/**
 * Only marks segments as wide; which audiences exist, and their order, comes from
 * BROADCAST_AUDIENCES_V2.
 */
const WIDE_AUDIENCES: readonly BroadcastAudience[] = [
  'rent_ending',
  'riders',
  'never_rented',
  'birthday_month',
  'referred',
];

export const AUDIENCE_SEGMENTS = BROADCAST_AUDIENCES_V2.map((key) => ({
  key,
  label: ru.staffSettings2.audience[key],
  wide: WIDE_AUDIENCES.includes(key),
}));

export const KIND_SEGMENTS = [
  { key: 'ads', label: ru.staffSettings2.kindAds },
  { key: 'service', label: ru.staffSettings2.kindService },
] as const;

/**
 * The segments need string keys while the form holds a boolean or null. Null matches no segment,
 * so nothing looks chosen until the rider of the form decides.
 */
export function kindKey(advertising: boolean | null) {
  if (advertising === null) return null;
  return advertising ? 'ads' : 'service';
}

export const WHEN_SEGMENTS = [
  { key: 'now', label: ru.broadcasts.when.now },
  { key: 'in1h', label: ru.broadcasts.when.in1h },
  { key: 'tomorrow10', label: ru.broadcasts.when.tomorrow10 },
  { key: 'tomorrow18', label: ru.broadcasts.when.tomorrow18 },
  { key: 'custom', label: ru.broadcasts220.whenCustom },
] as const;
/**
 * A key added above widens this type, and sendAtOf then needs a case for it, as it has no default.
 */
export type SendWhen = (typeof WHEN_SEGMENTS)[number]['key'];

/**
 * EMPTY_BROADCAST starts with 14 days, 1 sending and 24 hours; each must stay in its list, or a
 * new form would show no pick selected.
 */
export const INACTIVE_OPTIONS = [7, 14, 30, 60, 90] as const;
export const REPEAT_OPTIONS = [1, 2, 3, 5, 7, 10] as const;
/** In hours. */
export const EVERY_OPTIONS = [1, 6, 24, 72, 168] as const;

/**
 * A null state stands for no filter; satisfies makes the compiler check that the other keys are
 * real broadcast states.
 */
export const BROADCAST_FILTERS = (['all', 'scheduled', 'sent', 'cancelled'] as const).map(
  (key) => ({
    key,
    label: ru.broadcasts.filters[key],
    state: key === 'all' ? null : (key satisfies BroadcastState),
  }),
);
