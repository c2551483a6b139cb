import { expect, test } from '@jest/globals';
import { resume } from '@/core/resume/resume';
import { arriveAt, launchSignedIn, pathname, pressBack } from './harness/user';

test('Back leads a rider home from the catalog that the start came back to', async () => {
  resume.keep('/catalog', 'rider', Date.now());
  await launchSignedIn('9130000002');
  expect(pathname()).toBe('/catalog');
  await pressBack();
  await arriveAt('/home');
});
