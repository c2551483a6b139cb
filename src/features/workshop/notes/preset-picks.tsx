import { MINUTE_MS, nskDateTimeText } from '@tavo/domain/park-time';
import { useNow } from '@/core/use-now';
import { PickRow } from '@/ui/controls/pick-row';
import { PanelPick } from '@/ui/controls/selection';
import type { TimerPreset } from './timer-presets';

interface PresetPicksProps {
  presetsAt: (now: number) => TimerPreset[];
  /** Shown as selected: on its preset, or else as one more pick with its date and time. */
  chosen?: number | null;
  disabled?: boolean;
  /** A press on the selected pick gives `chosen` itself. */
  onPick: (at: number) => void;
}

/** Moments to choose from. They count from the press: the screen may have been open for hours. */
export function PresetPicks({ presetsAt, chosen = null, disabled, onPick }: PresetPicksProps) {
  const presets = presetsAt(useNow(MINUTE_MS));

  function press({ key, at }: TimerPreset) {
    const pressed = at === chosen ? at : presetsAt(Date.now()).find((one) => one.key === key)?.at;
    if (pressed !== undefined) onPick(pressed);
  }

  const isUnlisted = chosen !== null && presets.every(({ at }) => at !== chosen);
  const unlisted = isUnlisted
    ? [{ key: 'chosen', label: nskDateTimeText(chosen), at: chosen }]
    : [];

  return (
    <PickRow>
      {[...presets, ...unlisted].map((preset) => (
        <PanelPick
          key={preset.key}
          label={preset.label}
          selected={preset.at === chosen}
          disabled={disabled}
          onPress={() => press(preset)}
        />
      ))}
    </PickRow>
  );
}
