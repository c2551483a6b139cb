/*
 * Turns a story's picture address into an image source: paths that start with `./` are looked up
 * among the bundled files, and others are passed on as a `uri`.
 */
import frontThumb from '../../../../assets/stories/tavo-bike-front-thumb.webp';
import front from '../../../../assets/stories/tavo-bike-front.webp';
import sideThumb from '../../../../assets/stories/tavo-bike-side-thumb.webp';
import side from '../../../../assets/stories/tavo-bike-side.webp';
import streetThumb from '../../../../assets/stories/tavo-bike-street-thumb.webp';
import street from '../../../../assets/stories/tavo-bike-street.webp';

/**
 * The keys must equal the paths in the offers' `media` letter for letter; a path without an entry
 * here draws no picture.
 */
const BUILT_IN = new Map([
  ['./stories/tavo-bike-front.webp', front],
  ['./stories/tavo-bike-front-thumb.webp', frontThumb],
  ['./stories/tavo-bike-side.webp', side],
  ['./stories/tavo-bike-side-thumb.webp', sideThumb],
  ['./stories/tavo-bike-street.webp', street],
  ['./stories/tavo-bike-street-thumb.webp', streetThumb],
]);

/** What an image component draws for a story's picture; null for an unknown built-in one. */
export function storyImage(uri: string): number | { uri: string } | null {
  return uri.startsWith('./') ? (BUILT_IN.get(uri) ?? null) : { uri };
}
