/*
 * Joins the audit page's route and its seeded entries into one area.
 */
import type { Area } from '../../area';
import { auditRoutes } from './routes';
import { seedAudit } from './seeds';

export const audit = { routes: [auditRoutes], seed: seedAudit } satisfies Area;
