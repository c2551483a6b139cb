/*
 * Checks which rooms and messages the team chat schemas accept, and how a room is written into its
 * path. A room is either `team` or `dm:` followed by two ten-digit phones with a colon between
 * them.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { TeamMessage, TeamRoomParams } from './schemas/team-chat';
import { TEAM_CHAT_PATHS } from './team-chat';

const DIRECT_ROOM = 'dm:9130000001:9130000002';
/**
 * Has no `fromFirstName` and is accepted as it stands, so that field is optional; when present,
 * one letter is too short.
 */
const message = {
  id: 'm1',
  fromPhone: '9130000001',
  fromRole: 'owner',
  fromTitle: 'programmer',
  mine: false,
  text: 'Привет',
  createdAt: 1,
};

test.each([
  ['the shared room', TeamRoomParams, { room: 'team' }, true],
  ['a direct room', TeamRoomParams, { room: DIRECT_ROOM }, true],
  ['a direct room with a short phone', TeamRoomParams, { room: 'dm:913000000:9130000002' }, false],
  ['another room', TeamRoomParams, { room: 'owners' }, false],
  ['a message without a first name', TeamMessage, message, true],
  ['a first name of one letter', TeamMessage, { ...message, fromFirstName: 'Я' }, false],
  ['a message from a rider', TeamMessage, { ...message, fromRole: 'rider' }, false],
  ['a phone with +7', TeamMessage, { ...message, fromPhone: '+79130000001' }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// encodeURIComponent turns each colon into %3A, while TeamRoomParams above is given the decoded
// form.
test('encodes the colons of a direct room', () => {
  expect(TEAM_CHAT_PATHS.read(DIRECT_ROOM)).toBe(
    '/admin/team-chat/dm%3A9130000001%3A9130000002/read',
  );
});
