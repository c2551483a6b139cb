import { MINUTE_MS } from '@tavo/domain/park-time';
import { useNow } from '@/core/use-now';
import { ru } from '@/i18n';
import { ChipStrip } from '@/ui/controls/chip-strip';
import { Segmented } from '@/ui/controls/segmented';
import { untilDays } from '../content-form';
import { FieldGroup } from './form-fields';

export interface Term {
  /** "Until a day" is chosen; the day itself may not be yet. */
  isLimited: boolean;
  endsAt: number | null;
}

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
  term: { isLimited, endsAt },
  caption = ru.staffSettings1.termLabel,
  onChange,
}: TermControlProps) {
  const now = useNow(MINUTE_MS);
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
        <ChipStrip
          options={untilDays(now)}
          isChosen={({ at }) => at === endsAt}
          onChoose={({ at }) => onChange({ isLimited, endsAt: at })}
        />
      )}
    </FieldGroup>
  );
}
