/*
 * Checks which handler lists an event reaches for each audience, by noting names in the order in
 * which the handlers ran.
 */
import { expect, it } from 'vitest';
import { type Audience, createDispatch } from './create-dispatch';

function heardBy(audience: Audience, type: string): string[] {
  const heard: string[] = [];
  const note = (name: string) => () => void heard.push(name);
  // Stands first in its list, so the 'everybody' expected after it also proves that a throwing
  // handler does not hold up the next one.
  const failing = () => {
    throw new Error('broken');
  };
  const dispatch = createDispatch(
    {
      everybody: [failing, note('everybody')],
      members: [note('members')],
      staff: [note('staff')],
      riders: [note('riders')],
    },
    () => audience,
  );
  dispatch(type);
  return heard;
}

it.each([
  { audience: null, type: 'ready', heard: ['everybody'] },
  { audience: 'rider', type: 'ready', heard: ['everybody', 'members', 'riders'] },
  { audience: 'staff', type: 'ready', heard: ['everybody', 'members', 'staff'] },
  { audience: 'staff', type: 'devices.updated', heard: ['everybody'] },
] as const)('$type reaches $heard of $audience', ({ audience, type, heard }) => {
  expect(heardBy(audience, type)).toEqual(heard);
});
