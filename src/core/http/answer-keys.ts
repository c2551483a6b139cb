/*
 * Checks an answer against a list of keys, alternatives or a list of items, calling itself for
 * nested forms.
 */
import { isRecord } from '../records';

/** `AnswerKeys` of whatever answer. */
export type AnyKeys = readonly string[] | { oneOf: readonly AnyKeys[] } | { each: AnyKeys };

export function hasKeys(answer: unknown, keys: AnyKeys): boolean {
  if ('oneOf' in keys) return keys.oneOf.some((form) => hasKeys(answer, form));
  if ('each' in keys) {
    return Array.isArray(answer) && answer.every((item) => hasKeys(item, keys.each));
  }
  // Presence is enough: a key that holds null passes.
  return isRecord(answer) && !Array.isArray(answer) && keys.every((key) => key in answer);
}
