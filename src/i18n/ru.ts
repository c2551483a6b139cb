import { riderTexts } from './rider';
import { staffTexts } from './staff';

/** Every Russian text of the app, by feature. Sums, dates and plural forms arrive ready. */
export const ru = { ...riderTexts, ...staffTexts };
