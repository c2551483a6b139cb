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
      if (visible.delete(key)) reportSoon();
    }
    const observer = new IntersectionObserver(
      (entries) => {
        if ((entries.at(-1)?.intersectionRatio ?? 0) < threshold) leave();
        else waiting ??= setTimeout(arrive, ms);
      },
      { threshold },
    );
    observer.observe(row);
    return () => {
      observer.disconnect();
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
