/**
 * Defines the maintenance checklist, judges whether a filled one can be accepted, and writes its
 * summary for the history. MAINTENANCE_CHECKS is the source of the keys, labels and order; the key
 * lists of both versions are derived from it. Version 1 has thirteen checks and demands a remark
 * on anything not ok, while version 2 has sixteen and lets optional parts be absent.
 * maintenanceHistoryText does not validate, so it simply skips checks that are not in the list.
 */
export const MAINTENANCE_CHECK_STATES = ['ok', 'replaced', 'note', 'not_installed'] as const;
export type MaintenanceCheckState = (typeof MAINTENANCE_CHECK_STATES)[number];

export interface CheckResult {
  key: MaintenanceCheckKey;
  state: MaintenanceCheckState;
  text?: string;
  remindAt?: number | null;
}

/**
 * The order here is the order of parts in the history text, whatever order the items come in.
 */
export const MAINTENANCE_CHECKS = [
  { key: 'tire_pressure', label: 'Давление в шинах' },
  { key: 'tread', label: 'Протектор' },
  { key: 'brake_pads', label: 'Тормозные колодки' },
  { key: 'brake_discs', label: 'Тормозные диски' },
  { key: 'wheel_true', label: 'Колёса (восьмёрка, люфт)' },
  { key: 'frame_fork', label: 'Рама и вилка' },
  { key: 'handlebar_levers', label: 'Руль и ручки тормоза' },
  { key: 'lights_signals', label: 'Свет и сигналы' },
  { key: 'body_plastic', label: 'Пластик и корпус' },
  { key: 'controller', label: 'Контроллер и проводка' },
  { key: 'battery_pack', label: 'АКБ (заряд, разъёмы)' },
  { key: 'motor', label: 'Мотор (шумы)' },
  { key: 'lock_seat_stand', label: 'Замок, сиденье, подножка' },
  { key: 'mirrors', label: 'Зеркала' },
  { key: 'luggage_rack', label: 'Багажник' },
  { key: 'footrests', label: 'Подножки для ног' },
] as const;

export type MaintenanceCheckKey = (typeof MAINTENANCE_CHECKS)[number]['key'];
type OptionalCheckKey = (typeof OPTIONAL_MAINTENANCE_CHECKS)[number];

/** Parts that a bike may not have. */
export const OPTIONAL_MAINTENANCE_CHECKS = ['mirrors', 'luggage_rack', 'footrests'] as const;

export const MAINTENANCE_CHECK_KEYS = MAINTENANCE_CHECKS.map((check) => check.key);

/** The checklist of app versions that knew nothing of optional parts. */
export const LEGACY_MAINTENANCE_CHECK_KEYS = MAINTENANCE_CHECK_KEYS.filter(
  (key): key is Exclude<MaintenanceCheckKey, OptionalCheckKey> => !isOptional(key),
);

/**
 * Checked at run time, so a new state must be added here as well as to MAINTENANCE_CHECK_STATES,
 * or lists that use it are refused.
 */
const CHECK_STATES: readonly string[] = ['ok', 'replaced', 'note', 'not_installed'];

/**
 * Already called while the module loads, to build the legacy keys, so OPTIONAL_MAINTENANCE_CHECKS
 * has to be defined above that list.
 */
function isOptional(key: string): boolean {
  return OPTIONAL_MAINTENANCE_CHECKS.some((optional) => optional === key);
}

function isItemValid({ key, state }: CheckResult, version: number): boolean {
  if (!CHECK_STATES.includes(state)) return false;
  if (state === 'not_installed') return version !== 1 && isOptional(key);
  // In version 2 pressure is either pumped up or noted; it can't be replaced.
  return version !== 2 || key !== 'tire_pressure' || state !== 'replaced';
}

export function maintenanceChecklistProblem(
  items: readonly CheckResult[],
  version = 1,
): 'incomplete' | 'text' | null {
  const expected: readonly string[] =
    version === 1 ? LEGACY_MAINTENANCE_CHECK_KEYS : MAINTENANCE_CHECK_KEYS;
  const keys = new Set<string>(items.map((item) => item.key));
  // Equal length plus every expected key rules out duplicates and foreign keys together: sixteen
  // items with one key twice hold at most fifteen different keys.
  const complete = items.length === expected.length && expected.every((key) => keys.has(key));
  // Comes before the remarks, so a list that fails in both ways is reported as incomplete.
  if (!complete || !items.every((item) => isItemValid(item, version))) return 'incomplete';
  const silent = items.some((item) => item.state !== 'ok' && !item.text?.trim());
  return version === 1 && silent ? 'text' : null;
}

/** What the unit's history keeps of a maintenance. */
export function maintenanceHistoryText(
  items: readonly CheckResult[],
  formatTime: (at: number) => string,
  version = 1,
): string {
  // Walks the fixed list and takes the first item with each key. The trimmed remark goes into
  // line, while label stays bare for the missing parts.
  const done = MAINTENANCE_CHECKS.flatMap(({ key, label }) => {
    const item = items.find((candidate) => candidate.key === key);
    if (!item) return [];
    const remark = item.text?.trim();
    return [{ ...item, label, line: remark ? `${label} — ${remark}` : label }];
  });
  const inState = (state: MaintenanceCheckState) => done.filter((item) => item.state === state);

  const pressure = done.find((item) => item.key === 'tire_pressure')?.state;
  const missing = inState('not_installed').map((item) => item.label);
  const replaced = inState('replaced').map((item) => item.line);
  // The loose comparison catches both null and undefined, but a time of 0 still counts as a
  // reminder.
  const later = inState('note').map(({ line, remindAt }) =>
    remindAt == null ? line : `${line} (напомнить ${formatTime(remindAt)})`,
  );

  const sentences = ['ТО пройдено.'];
  if (version === 2 && (pressure === 'ok' || pressure === 'note')) {
    sentences.push(`Давление в шинах: ${pressure === 'ok' ? 'подкачано' : 'не подкачано'}.`);
  }
  if (missing.length > 0) sentences.push(`Не установлено: ${missing.join('; ')}.`);
  if (replaced.length > 0) sentences.push(`Заменено: ${replaced.join('; ')}.`);
  if (later.length > 0) sentences.push(`На будущее: ${later.join('; ')}.`);
  // Parts that aren't installed are no faults: a list where only the mirrors are missing still
  // ends with everything in order.
  const faults = replaced.length + later.length > 0;
  sentences.push(faults ? 'Остальное в порядке.' : 'Всё в порядке.');
  return sentences.join(' ');
}
