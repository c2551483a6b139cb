export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A bubble's place in the chat view, and the room that the view has. */
export interface MenuAnchor extends Rect {
  availableWidth: number;
  availableHeight: number;
}

export const MENU_ROW_HEIGHT = 54;

const clamp = (least: number, value: number, most: number) =>
  Math.max(least, Math.min(most, value));

/** Below the bubble, or above it where there is no room; never beyond the view's edges. */
export function menuPlace(
  anchor: MenuAnchor,
  actions: number,
  insets: { top: number; bottom: number },
) {
  const floor = anchor.availableHeight - insets.bottom;
  const width = Math.min(282, anchor.availableWidth - 32);
  const height = MENU_ROW_HEIGHT * actions + 12;
  const below = anchor.y + anchor.height + 8;
  const preferred = below + height < floor ? below : anchor.y - height - 8;
  const top = clamp(insets.top + 12, preferred, floor - height - 12);
  return {
    width,
    left: clamp(16, anchor.x, anchor.availableWidth - width - 16),
    top,
    rowsMaxHeight: Math.max(MENU_ROW_HEIGHT, floor - top - 24),
  };
}
