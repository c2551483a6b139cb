import { type ComponentType, Fragment, type ReactNode } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';

/** Holds the sheets of all screens; it comes with the first of them. */
type SheetLayer = ComponentType<{ children: ReactNode }>;

interface HostedSheets {
  Layer: SheetLayer | null;
  sheets: ReadonlyMap<string, ReactNode>;
}

const hosted = createStore<HostedSheets>(() => ({ Layer: null, sheets: new Map() }));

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

/**
 * Draws the sheets that screens among its children open, above all of them. It needs no sheet
 * itself, so the app starts without the code behind them.
 */
export function SheetHost({ children }: { children: ReactNode }) {
  return (
    <>
      {children}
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
