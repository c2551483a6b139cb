import type { Area } from '../server';
import { auth } from './auth';
import { health } from './health';
import { streams } from './streams';

export const AREAS: readonly Area[] = [health, auth, streams];
