/*
 * Notes as faults the views, styles and loose text that a phone would refuse though the test
 * renderer accepts them. `checkView` takes a native view's type, role and flattened style, and
 * `androidTakes` judges each style value. Nothing here throws on a bad view: the faults gather in
 * `noteFault`.
 */
import { readFileSync } from 'node:fs';
import { inspect } from 'node:util';
import { jest } from '@jest/globals';
import { StyleSheet } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { noteFault } from './faults';

const { default: STYLE_ATTRIBUTES } = jest.requireActual<{
  default: Record<string, { process?(value: unknown): unknown }>;
}>('react-native/Libraries/Components/View/ReactNativeStyleAttributes');

const LENGTH_KEY =
  /^(margin|padding|inset|(min|max)[WH]|width|height|top|left|right|bottom|flexBasis)|(gap|Gap|Radius|Width|fontSize|lineHeight|letterSpacing)$/;

const STYLE_CHOICES: Record<string, unknown[]> = {
  display: ['flex', 'none', 'contents'],
  position: ['absolute', 'relative', 'static'],
  overflow: ['visible', 'hidden', 'scroll'],
};

/** Android throws at any other; read from its source, so that the list follows React Native. */
const ROLES = (() => {
  const source = readFileSync(
    'node_modules/react-native/ReactAndroid/src/main/java/com/facebook/react/uimanager/ReactAccessibilityDelegate.kt',
    'utf8',
  );
  // The names end at the enum's first semicolon and are lowercased to match the prop. If the enum
  // isn't found, the set is empty and every role is reported.
  const names = /enum class AccessibilityRole \{([^;]+);/.exec(source)?.[1];
  return new Set(names?.toLowerCase().match(/\w+/g));
})();

const checked = new WeakSet<object>();

/** Looks at a native view, once for each set of its props. */
export function checkView({ type, props }: ReactTestInstance) {
  // Props are compared by identity, so a view drawn again with a new props object is checked
  // again.
  if (checked.has(props)) return;
  checked.add(props);

  if (/^[a-z]/.test(String(type))) noteFault(`<${type}> is no native view`);
  const role = props.accessibilityRole;
  if (role && !ROLES.has(role)) noteFault(`Android crashes on accessibilityRole="${role}"`);
  for (const [key, value] of Object.entries(StyleSheet.flatten(props.style) ?? {})) {
    if (value == null || androidTakes(key, value)) continue;
    noteFault(`Android refuses the style ${key}: ${inspect(value)} of a <${type}>`);
  }
}

export function checkText(text: string, holder: ReactTestInstance | null) {
  // Text with no native view around it has a null holder and is reported too.
  const isInText = /^RCT(Virtual)?Text$/.test(String(holder?.type));
  if (text !== '' && !isInText) noteFault(`text outside <Text>: "${text}"`);
}

function androidTakes(key: string, value: unknown): boolean {
  const attribute = STYLE_ATTRIBUTES[key];
  if (!attribute || Number.isNaN(value)) return false;
  if (STYLE_CHOICES[key]) return STYLE_CHOICES[key].includes(value);
  // 12, 'auto' and '50%' pass; the string '12' doesn't.
  if (LENGTH_KEY.test(key))
    return typeof value === 'number' || /^(auto|-?[\d.]+%)$/.test(`${value}`);
  if (!attribute.process || value === 'none' || isEmpty(value)) return true;
  try {
    // A processor that gives nothing back has refused the value, as the colour one does for an
    // unknown colour name.
    return !isEmpty(attribute.process(value));
  } catch {
    return false;
  }
}

/**
 * A number has no length, so 0 isn't empty, while '' and [] are.
 */
const isEmpty = (value: unknown) => value == null || (value as { length?: number }).length === 0;
