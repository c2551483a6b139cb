/**
 * Describes how the accuracy ring is drawn: a faint fill and a thin line in the same colour. Both
 * layers refer to one source by its id, so a map must have that source for them to show.
 */
export const ACCURACY_SOURCE = 'accuracy';

export const accuracyFill = (color: string) =>
  ({
    id: 'accuracy-fill',
    type: 'fill',
    source: ACCURACY_SOURCE,
    paint: { 'fill-color': color, 'fill-opacity': 0.15 },
  }) as const;

export const accuracyLine = (color: string) =>
  ({
    id: 'accuracy-line',
    type: 'line',
    source: ACCURACY_SOURCE,
    paint: { 'line-color': color, 'line-opacity': 0.8, 'line-width': 1 },
  }) as const;
