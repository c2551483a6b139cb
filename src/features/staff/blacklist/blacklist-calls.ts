/*
 * Gives the blacklist screens their calls with the token supplied by the session. The changes go
 * through `attempt`, so a refusal comes back as a result with its text instead of an exception.
 */
import { ru } from '@/i18n';
import { attempt, staffApi, withToken } from '../api/staff-call';
import { blacklistFailureText, contactFailureText } from './blacklist-failures';

export const fetchBlacklist = withToken(staffApi.blacklist);

export const addToBlacklist = (phone: string, reason: string) =>
  attempt(
    (token) => staffApi.blacklistAdd(token, phone, reason),
    () => ru.staffBatchRiders.blacklistAdded,
    blacklistFailureText,
  );

export const removeFromBlacklist = (phone: string) =>
  attempt(
    (token) => staffApi.blacklistRemove(token, phone),
    () => ru.staffBatchRiders.blacklistRemoved,
    blacklistFailureText,
  );

/**
 * Trims the number, unlike the two changes above, and has its own failure text because the refusal
 * concerns the contact, not an entry.
 */
export const saveBlacklistContact = (phone: string) =>
  attempt(
    (token) => staffApi.blacklistContact(token, phone.trim()),
    () => ru.staffBatchRiders.contactSaved,
    contactFailureText,
  );
