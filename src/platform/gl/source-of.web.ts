import type { SourceOf } from './source-of.types';

/** Here the bundler gives a record for a picture, and the address itself for other files. */
export const sourceOf: SourceOf = (asset) => {
  const file = asset as unknown as string | { uri: string };
  return typeof file === 'string' ? file : file.uri;
};
