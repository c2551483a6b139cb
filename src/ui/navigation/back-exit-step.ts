export const BACK_EXIT_WINDOW_MS = 2000;

/** What a press of the back button does on a home screen. */
export function backExitStep(lastPress: number | null, now: number): 'hint' | 'exit' {
  if (lastPress === null) return 'hint';
  const since = now - lastPress;
  return since >= 0 && since < BACK_EXIT_WINDOW_MS ? 'exit' : 'hint';
}
