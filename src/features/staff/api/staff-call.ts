import { request } from '@/core/http/request';
import { session } from '@/core/session/session';
import { createStaffApi } from './staff-api';

/** For the `…-calls.ts` files; screens use what those export. */
export const staffApi = createStaffApi(request);

/** An operation of the API without its first argument: the session supplies the token. */
export function withToken<Args extends unknown[], Reply>(
  operation: (accessToken: string, ...args: Args) => Promise<Reply>,
): (...args: Args) => Promise<Reply> {
  return (...args) => session.authorized((token) => operation(token, ...args));
}

/** How a change ended: with a text to show or the changed record, or with the failure's text. */
export type StaffResult<Success = { message: string }> =
  ({ ok: true } & Success) | { ok: false; message: string };

type Call<Reply> = (accessToken: string) => Promise<Reply>;
type FailureText = (error: unknown) => string;

/** Runs a change that ends in a toast. Never throws. */
export function attempt<Reply>(
  call: Call<Reply>,
  successText: (reply: Reply) => string,
  failureText: FailureText,
): Promise<StaffResult> {
  return attemptRecord(call, (reply) => ({ message: successText(reply) }), failureText);
}

/** As `attempt`, for a change whose caller goes on with the changed record. */
export async function attemptRecord<Reply, Success extends object>(
  call: Call<Reply>,
  success: (reply: Reply) => Success,
  failureText: FailureText,
): Promise<StaffResult<Success>> {
  try {
    return { ok: true, ...success(await session.authorized(call)) };
  } catch (error) {
    return { ok: false, message: failureText(error) };
  }
}
