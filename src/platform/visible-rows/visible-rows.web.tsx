/*
 * Watches each row with two IntersectionObservers, one for how much of the row shows and one for
 * whether it reaches the middle of the screen. Either sign starts a timer of `ms`; when it ends,
 * the key joins the `visible` set that all rows of one list share, and a report follows.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import type { WatchRows } from './visible-rows.types';

/** The browser's list doesn't measure a row again that has only moved, and reports wrong ones. */
export const watchRows: WatchRows = ({ percent, ms }, onChange) => {
  const threshold = percent / 100;
  const visible = new Set<string>();
  let report: ReturnType<typeof setTimeout> | undefined;

  /** Rows that come and go together make one report. */
  function reportSoon() {
    clearTimeout(report);
    report = setTimeout(() => onChange([...visible]));
  }

  function watch(row: Element, key: string) {
    let waiting: ReturnType<typeof setTimeout> | undefined;
    function arrive() {
      visible.add(key);
      reportSoon();
    }
    function leave() {
      clearTimeout(waiting);
      waiting = undefined;
      // A row that left before its time was up was never in the set, so there is nothing to
      // report.
      if (visible.delete(key)) reportSoon();
    }
    const holds = { showsEnough: false, reachesMiddle: false };
    function note(change: Partial<typeof holds>) {
      const { showsEnough, reachesMiddle } = Object.assign(holds, change);
      // `??=` lets a second sign neither restart the wait nor, after the row has arrived, start
      // another.
      if (showsEnough || reachesMiddle) waiting ??= setTimeout(arrive, ms);
      else leave();
    }
    // The second observer serves tall rows. With 50 percent its margins cut the screen down to the
    // middle line, which a row filling half the screen must touch.
    const observers = [
      new IntersectionObserver(
        (entries) => note({ showsEnough: (entries.at(-1)?.intersectionRatio ?? 0) >= threshold }),
        { threshold },
      ),
      new IntersectionObserver(
        (entries) => note({ reachesMiddle: entries.at(-1)?.isIntersecting ?? false }),
        { root: document, rootMargin: `-${percent}% 0px` },
      ),
    ];
    for (const observer of observers) observer.observe(row);
    // Also runs when `rowKey` changes, so the old key doesn't stay visible.
    return () => {
      for (const observer of observers) observer.disconnect();
      leave();
    };
  }

  function Watched({ rowKey, children }: { rowKey: string; children: ReactNode }) {
    const row = useRef<HTMLDivElement>(null);
    useEffect(() => (row.current ? watch(row.current, rowKey) : undefined), [rowKey]);
    return <div ref={row}>{children}</div>;
  }

  return { listProps: {}, Watched };
};
