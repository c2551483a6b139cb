import type { Area } from '../../area';
import { pushControls } from './controls';

export const pushes = { controls: pushControls } satisfies Area;
