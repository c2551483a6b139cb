import { MINUTE_MS, nskDateTimeText } from '@tavo/domain/park-time';
import { parkNow } from '@/core/park-now';
import { useNow } from '@/core/use-now';
import { ChipStrip } from '@/ui/controls/chip-strip';
import type { TimerPreset } from './timer-presets';

interface PresetPicksProps {
  presetsAt: (now: number) => TimerPreset[];
  /** Shown as selected: on its preset, or else as one more pick with its date and time. */
  chosen?: number | null;
  disabled?: boolean;
  /** The screen's, when the picks stand in no card. */
  margin?: number;
  /** A press on the selected pick gives `chosen` itself. */
  onPick: (at: number) => void;
}

/** Moments to choose from. They count from the press: the screen may have been open for hours. */
export function PresetPicks(props: PresetPicksProps) {
  const { presetsAt, chosen = null, disabled, margin = 0, onPick } = props;
  const presets = presetsAt(useNow(MINUTE_MS));

  function press({ key, at }: TimerPreset) {
    const pressed = at === chosen ? at : presetsAt(parkNow()).find((one) => one.key === key)?.at;
    if (pressed !== undefined) onPick(pressed);
  }

  const isUnlisted = chosen !== null && presets.every(({ at }) => at !== chosen);
  const unlisted = isUnlisted
    ? [{ key: 'chosen', label: nskDateTimeText(chosen), at: chosen }]
    : [];

  return (
    <ChipStrip
      options={[...unlisted, ...presets]}
      isChosen={({ at }) => at === chosen}
      disabled={disabled}
      margin={margin}
      onChoose={press}
    />
  );
}
