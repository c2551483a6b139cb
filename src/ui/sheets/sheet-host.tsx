import { type ComponentType, createContext, Fragment, type ReactNode, use, useEffect } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { Coverable } from './coverable';

/** Holds the sheets of all screens; it comes with the first of them. */
type SheetLayer = ComponentType<{ children: ReactNode }>;

interface HostedSheets {
  Layer: SheetLayer | null;
  sheets: ReadonlyMap<string, ReactNode>;
  /** The ids of those that are open, the topmost last. */
  open: readonly string[];
}

const hosted = createStore<HostedSheets>(() => ({ Layer: null, sheets: new Map(), open: [] }));

export function hostSheet(id: string, sheet: ReactNode, Layer: SheetLayer): void {
  hosted.setState(({ sheets }) => ({ Layer, sheets: new Map(sheets).set(id, sheet) }));
}

export function dropSheet(id: string): void {
  hosted.setState((state) => {
    const sheets = new Map(state.sheets);
    sheets.delete(id);
    return { sheets };
  });
}

/** While the sheet is open it covers the screens, and the sheets that opened before it. */
export function useCoverWhileOpen(id: string, isOpen: boolean): void {
  useEffect(() => {
    if (!isOpen) return undefined;
    hosted.setState(({ open }) => ({ open: [...open, id] }));
    return () => hosted.setState(({ open }) => ({ open: open.filter((other) => other !== id) }));
  }, [id, isOpen]);
}

export function useIsSheetCovered(id: string): boolean {
  return useStore(hosted, ({ open }) => open.includes(id) && open.at(-1) !== id);
}

/** The sheet that a component stands in. */
export const OwnSheet = createContext<string | undefined>(undefined);

/** Whether a sheet lies above the screen, or the sheet, that this stands in. */
export function useIsUnderSheet(): boolean {
  const own = use(OwnSheet);
  return useStore(hosted, ({ open }) => open.at(-1) !== own);
}

/**
 * Draws the sheets that screens among its children open, above all of them. It needs no sheet
 * itself, so the app starts without the code behind them.
 */
export function SheetHost({ children }: { children: ReactNode }) {
  const isCovered = useIsUnderSheet();
  return (
    <>
      <Coverable isCovered={isCovered}>{children}</Coverable>
      <Sheets />
    </>
  );
}

function Sheets() {
  const { Layer, sheets } = useStore(hosted);
  if (Layer === null) return null;
  return (
    <Layer>
      {[...sheets].map(([id, sheet]) => (
        <Fragment key={id}>{sheet}</Fragment>
      ))}
    </Layer>
  );
}
