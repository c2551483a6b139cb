import type { ComponentType, ReactNode } from 'react';
import type { FlatListProps } from 'react-native';

/**
 * A row is visible once this much of it has been on screen for so long. One that is too tall for
 * that is visible once it has filled this much of the screen.
 */
export interface VisibilityRule {
  percent: number;
  ms: number;
}

/** Tells the keys of the visible rows of one `FlatList`. Make it once for the life of the list. */
export type WatchRows = (
  rule: VisibilityRule,
  onChange: (keys: string[]) => void,
) => {
  listProps: Pick<FlatListProps<unknown>, 'viewabilityConfigCallbackPairs'>;
  /** Goes around each row. */
  Watched: ComponentType<{ rowKey: string; children: ReactNode }>;
};
