/*
 * Walks the app as the owner, in one session: a start from a foreign link, then a size reported
 * late by a list's row, then the sweep of the owner's routes. The later tests need the launch that
 * the first one makes.
 */
import { expect, test } from '@jest/globals';
import { router } from 'expo-router';
import type { LayoutChangeEvent } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { sweepRoutes } from './harness/sweep';
import { arriveAt, launchSignedIn, loseSightOf, press, pressBack, see } from './harness/user';

const OWNER = '9130000005';

test("a link that is no push's is a plain start", async () => {
  await launchSignedIn(OWNER, 'tavo://staff-prices');
  await arriveAt('/orders');
});

test('a long list outlives the size of a row that has left it meanwhile', async () => {
  // Climbs from the text to the nearest view that listens for its layout, which is taken for the
  // row.
  const rowAround = (view: ReactTestInstance): ReactTestInstance =>
    view.props.onLayout ? view : rowAround(view.parent!);
  const size = { nativeEvent: { layout: { width: 1, height: 1 } } } as LayoutChangeEvent;

  router.push('/staff-feed');
  await press('Только непрочитанные');
  // The handler is taken while the row is still there, and called below once the row has gone.
  const { onLayout } = rowAround((await see('Новый клиент')).at(-1)!).props;
  await press('✓ Прочитать все');
  await loseSightOf('Новый клиент');
  expect(() => onLayout(size)).not.toThrow();
  await pressBack();
});

sweepRoutes('owner', OWNER);
