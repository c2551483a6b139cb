/*
 * Types a draft setter that takes a function from the current draft to the next.
 */
import type { BookingDraft } from './booking-draft';

export type ChangeDraft = (change: (draft: BookingDraft) => BookingDraft) => void;
