/*
 * Turns an unknown body into a broadcast whose audience is one of BROADCAST_AUDIENCES.
 */
import {
  type BroadcastMessage,
  BROADCAST_AUDIENCES,
  messageOf,
  MESSAGE_FIELDS,
} from '../broadcasts';
import { type InputCheck, checkBody } from '../field-checks';

export type BroadcastInput = BroadcastMessage<(typeof BROADCAST_AUDIENCES)[number]>;

export function validateBroadcastInput(body: unknown, now: number): InputCheck<BroadcastInput> {
  return checkBody(body, (fields) => {
    const { audience, ...message } = messageOf(fields, BROADCAST_AUDIENCES, now);
    fields.onlyKnown(MESSAGE_FIELDS);
    // A missing audience becomes the result itself, so no input is built without one.
    return audience && { ...message, audience };
  });
}
