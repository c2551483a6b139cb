interface SheetFlowDeps {
  present(): void;
  dismiss(): void;
  onClose(): void;
  onDismissed(): void;
}

export interface SheetFlow {
  setWanted(wanted: boolean): void;
  /** The sheet is on screen and moves up. */
  appeared(): void;
  /** The closing motion has ended, whoever began it. */
  dismissed(): void;
}

type Phase = 'gone' | 'coming' | 'open' | 'hiding';

/** Tells a sheet that the person closed from one that the app hid, and shows a hidden one again. */
export function createSheetFlow({
  present,
  dismiss,
  onClose,
  onDismissed,
}: SheetFlowDeps): SheetFlow {
  let wanted = false;
  let phase: Phase = 'gone';

  function show(): void {
    phase = 'coming';
    present();
  }

  function hide(): void {
    phase = 'hiding';
    dismiss();
  }

  return {
    setWanted(next) {
      wanted = next;
      if (wanted && phase === 'gone') show();
      if (!wanted && phase === 'open') hide();
    },
    appeared() {
      if (phase !== 'coming') return;
      phase = 'open';
      // A sheet can't be dismissed before it is there: it would stay for good.
      if (!wanted) hide();
    },
    dismissed() {
      const hidden = phase === 'hiding';
      phase = 'gone';
      if (!hidden) onClose();
      onDismissed();
      if (hidden && wanted) show();
    },
  };
}
