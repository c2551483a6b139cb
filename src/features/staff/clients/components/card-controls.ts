import type { StaffAction } from '../../api/use-staff-action';
import type { CardPanel, CardStep } from '../card-views';

/** What the parts of a client's card share: one change at a time, and one open panel. */
export interface CardControls extends StaffAction<CardStep> {
  reload: () => Promise<void>;
  panel: CardPanel | null;
  toggle: (panel: CardPanel) => void;
  closePanel: () => void;
}
