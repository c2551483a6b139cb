/*
 * Has the list judge its rows by two rules at once, by share of the row and by share of the
 * screen, and reports the keys that meet either.
 */
import type { ViewabilityConfig, ViewToken } from 'react-native';
import type { WatchRows } from './visible-rows.types';

export const watchRows: WatchRows = ({ percent, ms }, onChange) => {
  const rules: ViewabilityConfig[] = [
    { itemVisiblePercentThreshold: percent },
    { viewAreaCoveragePercentThreshold: percent },
  ];
  const keysByRule = rules.map((): string[] => []);

  const viewabilityConfigCallbackPairs = rules.map((rule, index) => ({
    viewabilityConfig: { ...rule, minimumViewTime: ms },
    onViewableItemsChanged({ viewableItems }: { viewableItems: ViewToken[] }) {
      keysByRule[index] = viewableItems.map(({ key }) => key);
      // A row that meets both rules stands in both lists; the Set reports it once.
      onChange([...new Set(keysByRule.flat())]);
    },
  }));

  return { listProps: { viewabilityConfigCallbackPairs }, Watched: ({ children }) => children };
};
