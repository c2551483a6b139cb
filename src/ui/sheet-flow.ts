interface SheetFlowDeps {
  present(): void;
  dismiss(): void;
  onClose(): void;
  onDismissed(): void;
}

export interface SheetFlow {
  setWanted(wanted: boolean): void;
  /** The closing motion has ended, whoever began it. */
  dismissed(): void;
}

/** Tells a sheet that the person closed from one that the app hid, and shows a hidden one again. */
export function createSheetFlow({
  present,
  dismiss,
  onClose,
  onDismissed,
}: SheetFlowDeps): SheetFlow {
  let wanted = false;
  let presented = false;
  let hiding = false;

  function show(): void {
    presented = true;
    present();
  }

  return {
    setWanted(next) {
      wanted = next;
      if (wanted && !presented && !hiding) show();
      if (!wanted && presented) {
        presented = false;
        hiding = true;
        dismiss();
      }
    },
    dismissed() {
      const closedByPerson = presented;
      const wasHiding = hiding;
      presented = false;
      hiding = false;
      if (closedByPerson) onClose();
      onDismissed();
      if (wasHiding && wanted) show();
    },
  };
}
