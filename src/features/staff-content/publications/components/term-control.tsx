/*
 * Draws the choice between no end and an end on one of the coming days. The parent holds the Term
 * and gets a whole new one on each press; nothing of the choice is kept here. The strip of days is
 * counted from the current time and shows only while the term is limited.
 */
import { MINUTE_MS } from '@tavo/domain/park-time';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { CellStrip } from '@/ui/controls/cell-strip';
import { Segmented } from '@/ui/controls/segmented';
import { PanelPick } from '@/ui/controls/selection';
import { untilDays } from '../content-form';
import { FieldGroup } from './form-fields';

export interface Term {
  /** "Until a day" is chosen; the day itself may not be yet. */
  isLimited: boolean;
  /**
   * In milliseconds. Null means no end, or no day picked yet when isLimited is set.
   */
  endsAt: number | null;
}

/**
 * Saving waits on this, since a bare null end would otherwise be sent as no limit.
 */
export const lacksDay = ({ isLimited, endsAt }: Term) => isLimited && endsAt === null;

const OPTIONS = [
  { key: 'forever', label: ru.contentPanel.termForever },
  { key: 'until', label: ru.contentPanel.termUntil },
] as const;

interface TermControlProps {
  term: Term;
  caption?: string;
  onChange: (term: Term) => void;
}

export function TermControl({
  term: { isLimited: isChosen, endsAt },
  caption = ru.staffSettings1.termLabel,
  onChange,
}: TermControlProps) {
  const now = useNow(MINUTE_MS);
  // A colleague may have taken the term off under a day that was chosen here, and the day is saved.
  const isLimited = isChosen || endsAt !== null;
  // Choosing "forever" has to clear endsAt as well, or the day left there would make the term
  // limited again.
  return (
    <FieldGroup caption={caption}>
      <Segmented
        options={OPTIONS}
        value={isLimited ? 'until' : 'forever'}
        onChange={(key) =>
          onChange(
            key === 'until' ? { isLimited: true, endsAt } : { isLimited: false, endsAt: null },
          )
        }
      />
      {isLimited && (
        <CellStrip
          items={untilDays(now)}
          isChosen={({ at }) => at === endsAt}
          least={96}
          margin={16}
        >
          {({ at, label }, minWidth) => (
            <PanelPick
              key={at}
              label={label}
              selected={at === endsAt}
              onPress={() => onChange({ isLimited, endsAt: at })}
              style={{ minWidth }}
            />
          )}
        </CellStrip>
      )}
    </FieldGroup>
  );
}
