/*
 * Plays a refused refresh and then a sign-out by the user against a test session, and records
 * which of the two callbacks each one reaches.
 */
import { expect, test, vi } from 'vitest';
import { ApiError } from '../http/api-error';
import { resetOnNewSignIn } from './on-session-change';
import { type createTestSession, pairOf, settled } from './session-testing';

/**
 * Made by `vi.hoisted` because the mock factory runs before this module's body; filling this same
 * object lets the test and the tested module share one session.
 */
const device = vi.hoisted(() => ({}) as ReturnType<typeof createTestSession>);

vi.mock('./session', async () => {
  const { createTestSession: create } = await import('./session-testing');
  return Object.assign(device, create());
});

test('a sign-in that is lost is told from one that the user ends himself', async () => {
  const { session, server, signIn } = device;
  const told: string[] = [];
  resetOnNewSignIn(
    () => told.push('reset'),
    () => told.push('lost'),
  );
  await signIn(pairOf('old', 0));
  told.length = 0;

  const call = session.authorized(async () => 'answer').catch(() => 'refused');
  await settled();
  await server.fail('refresh', new ApiError(401, 'unauthorized'));
  expect([await call, told]).toEqual(['refused', ['lost']]);

  await signIn(pairOf('new', Infinity));
  told.length = 0;
  const signOut = session.signOut();
  await settled();
  await server.answer('logout');
  await signOut;
  expect(session.store.getState().status).toBe('signedOut');
  // A set, because `reset` may run twice: when the context goes and when the status follows.
  expect(new Set(told)).toEqual(new Set(['reset']));
});
