/*
 * Turns the server's referral records into ready texts and the actions still open, with no state
 * or requests of its own. referralView builds the whole block, and referralPaths then reads its
 * canLink to choose the forms. Each mark carries what the later request needs, so the components
 * pass it on without looking at the records again.
 */
import type {
  ReferralMarkRequest,
  ReferralRecord,
  RiderReferrals,
} from '@tavo/contract/schemas/blacklist';
import type { ReferralInviteList } from '@tavo/contract/schemas/staff-metrics';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { rubText } from '@tavo/domain/money';
import { formatRussianMobile } from '@tavo/domain/phones';
import { REFERRAL_FRIEND_RUB, REFERRAL_INVITER_RUB } from '@/features/account/bonuses/invite';
import { ru } from '@/i18n';

export interface ReferralMark extends ReferralMarkRequest {
  /**
   * The invited side of the link in both kinds of mark: the client on screen for a discount, their
   * friend for a bonus.
   */
  refereeId: string;
  label: string;
}

export interface ReferralView {
  origin: string | null;
  discount: string | null;
  /**
   * Null when there is no link, when the discount is already given or when the viewer may not
   * manage.
   */
  discountMark: ReferralMark | null;
  /**
   * Never true together with notReferred. Both need a client without a link: a manager of
   * referrals is offered the code form, others read that the client came alone. With a link both
   * are false.
   */
  canLink: boolean;
  notReferred: boolean;
  invitedTitle: string | null;
  invited: { id: string; line: string; mark: ReferralMark | null }[];
}

export type ReferralPath = 'code' | 'invite' | 'client';

export const REFERRAL_PATH_TEXT: Readonly<Record<ReferralPath, string>> = {
  code: ru.staffBatchRiders.referralCode,
  invite: ru.staffBatchRiders.referralInvite,
  client: ru.staffBatchRiders.referralClient,
};

const texts = ru.referrals;
const DISCOUNT = rubText(REFERRAL_FRIEND_RUB);
const BONUS = rubText(REFERRAL_INVITER_RUB);

const timeText = (at: number) => fmtDayMonthTime(new Date(at));
/**
 * Compares with null because 0 is a valid time; a truthiness test would show it as not yet given.
 */
const markText = (at: number | null) => (at === null ? texts.notYet : texts.markedAt(timeText(at)));

/**
 * For an unlinked client and a viewer who may manage, origin, discount and discountMark are null
 * and canLink is true. Without friends invitedTitle is null too, so no heading stands over an
 * empty list.
 */
export function referralView(data: RiderReferrals, canManage: boolean): ReferralView {
  const { referredBy: own, invited } = data;
  return {
    origin: own && texts.origin(own.referrerCode, own.referrerName, timeText(own.createdAt)),
    discount: own && texts.discount(DISCOUNT, markText(own.discountUsedAt)),
    discountMark: own && canManage ? discountMarkOf(own) : null,
    canLink: !own && canManage,
    notReferred: !own && !canManage,
    invitedTitle: invited.length > 0 ? texts.invitedTitle(invited.length) : null,
    invited: invited.map((link) => ({
      id: link.refereeId,
      line: texts.invitedLine(link.refereeName, BONUS, markText(link.bonusPaidAt)),
      mark: canManage ? bonusMarkOf(link) : null,
    })),
  };
}

function discountMarkOf({ refereeId, discountUsedAt }: ReferralRecord): ReferralMark | null {
  if (discountUsedAt !== null) return null;
  return { refereeId, what: 'discount', label: texts.discountMark(DISCOUNT) };
}

function bonusMarkOf({ refereeId, refereeName, bonusPaidAt }: ReferralRecord): ReferralMark | null {
  if (bonusPaidAt !== null) return null;
  return { refereeId, what: 'bonus', label: texts.bonusMark(BONUS, refereeName) };
}

/**
 * Asks for canManage again because a false canLink alone is ambiguous: it can mean a client who is
 * already linked, who may still invite, or a viewer with no rights, who gets no forms.
 */
export function referralPaths({ canLink }: ReferralView, canManage: boolean): ReferralPath[] {
  if (!canManage) return [];
  return canLink ? ['code', 'invite', 'client'] : ['invite', 'client'];
}

export const crmInvitedLines = (invited: readonly ReferralRecord[]): string[] =>
  invited.map((link) => texts.crmInvitedLine(link.refereeName, link.bonusPaidAt !== null));

export const linkedText = ({ referrerName }: ReferralRecord): string =>
  texts.linked(referrerName, DISCOUNT);

/**
 * Keeps the phone as it came beside the formatted line, since the block uses it as the row's key
 * and to cancel the invitation.
 */
export const inviteRows = ({ items }: ReferralInviteList) =>
  items.map(({ phone, createdAt }) => ({
    phone,
    line: ru.staffBatchRiders.inviteLine(formatRussianMobile(phone), timeText(createdAt)),
  }));
