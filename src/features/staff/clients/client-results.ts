/*
 * Chooses the words for the outcome of a change to a rider. Each failure function hands
 * refusalText its own table, keyed by a status with a code, or by a status alone where the code
 * makes no difference.
 */
import type { DeleteRiderResult } from '@tavo/contract/schemas/blacklist';
import { ru } from '@/i18n';
import { refusalText, refusedNameText } from '../api/refusals';

const texts = ru.staffBatchRiders;

export const actionFailureText = (error: unknown): string =>
  refusalText(error, {
    '409 no_change': ru.staff.actionFailed.no_change,
    '409 no_rental': ru.staff.actionFailed.no_rental,
    '409 limit_reached': ru.staff.actionFailed.limit_reached,
  });

export const noteFailureText = (error: unknown): string =>
  refusalText(error, { 403: texts.noteForbidden, 404: texts.noteGone });

/**
 * Complaints about the name field come first, as they say what to correct; only when there is none
 * does the table by status decide.
 */
export const renameFailureText = (error: unknown): string =>
  refusedNameText(error) ??
  refusalText(error, {
    '409 no_change': ru.rename228.noChange,
    '409 staff': ru.rename228.staffCard,
    403: ru.rename228.forbidden,
    404: ru.rename228.gone,
  });

export const deleteRiderFailureText = (error: unknown): string =>
  refusalText(error, { '409 staff': texts.deleteStaff, 404: texts.riderGone });

export const deletedText = ({ blacklisted }: DeleteRiderResult): string =>
  blacklisted ? texts.deletedBlacklisted : texts.deleted;
