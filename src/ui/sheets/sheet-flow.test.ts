/*
 * Drives the sheet's state machine by hand, without a real sheet, and compares the order of the
 * calls it makes.
 */
import { expect, it } from 'vitest';

import { createSheetFlow } from './sheet-flow';

/**
 * All four callbacks write to one log, so a test sees their order as well as their number. The
 * flow's methods use closures and not `this`, so they can be taken apart.
 */
function setUp() {
  const log: string[] = [];
  const note = (event: string) => () => void log.push(event);
  const flow = createSheetFlow({
    present: note('present'),
    dismiss: note('dismiss'),
    onClose: note('onClose'),
    onDismissed: note('onDismissed'),
  });
  return { log, ...flow };
}

it('a sheet that the person closes reports it once and stays closed', () => {
  const { log, setWanted, appeared, dismissed } = setUp();
  setWanted(true);
  appeared();
  dismissed();
  expect(log).toEqual(['present', 'onClose', 'onDismissed']);
});

it('a sheet that the app hides reports no close, and comes back when wanted again', () => {
  const { log, setWanted, appeared, dismissed } = setUp();
  setWanted(true);
  appeared();
  setWanted(false);
  dismissed();
  setWanted(true);
  expect(log).toEqual(['present', 'dismiss', 'onDismissed', 'present']);
});

// While the sheet hides, a new wish is merely remembered: presenting waits for `dismissed`, which
// finds the sheet wanted and shows it again after `onDismissed`.
it('a sheet wanted again while it hides comes back at the end of the motion', () => {
  const { log, setWanted, appeared, dismissed } = setUp();
  setWanted(true);
  appeared();
  setWanted(false);
  setWanted(true);
  expect(log).toEqual(['present', 'dismiss']);
  dismissed();
  expect(log).toEqual(['present', 'dismiss', 'onDismissed', 'present']);
});

// Dropping the wish while the sheet is still coming calls nothing. `appeared` then finds it
// unwanted and dismisses it, and since the app hid it, `onClose` isn't called.
it('a sheet no longer wanted before it appeared leaves as soon as it does', () => {
  const { log, setWanted, appeared, dismissed } = setUp();
  setWanted(true);
  setWanted(false);
  expect(log).toEqual(['present']);
  appeared();
  dismissed();
  expect(log).toEqual(['present', 'dismiss', 'onDismissed']);
});
