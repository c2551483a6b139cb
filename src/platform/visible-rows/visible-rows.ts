import type { WatchRows } from './visible-rows.types';

export const watchRows: WatchRows = ({ percent, ms }, onChange) => ({
  listProps: {
    viewabilityConfig: { itemVisiblePercentThreshold: percent, minimumViewTime: ms },
    onViewableItemsChanged: ({ viewableItems }) => onChange(viewableItems.map(({ key }) => key)),
  },
  Watched: ({ children }) => children,
});
