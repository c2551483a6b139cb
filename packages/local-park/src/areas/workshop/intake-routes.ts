/*
 * Takes a unit into the workshop in two steps: first a suggestion of who brings it and with which
 * batteries, then the inspection itself. Both need the `intake` right.
 */
import {
  InspectionRequest,
  InspectionResult,
  IntakeSuggestion,
  IntakeSuggestQuery,
} from '@tavo/contract/schemas/intake';
import { WORKSHOP_PATHS } from '@tavo/contract/workshop';
import type { Routes } from '../../area';
import { unitById } from '../../records/units';
import { staffOf } from '../../server/guard';
import { found } from '../../server/refusal';
import { refuseTooBig } from '../fines/amounts';
import { suggestionFor, takeIn } from './intake';

export const intakeRoutes: Routes = (app, park) => {
  app.get(
    WORKSHOP_PATHS.intakeSuggest,
    { schema: { querystring: IntakeSuggestQuery, response: { 200: IntakeSuggestion } } },
    async (request) => {
      staffOf(park, request, 'intake');
      return suggestionFor(park, found(unitById(park, request.query.unitId)));
    },
  );

  // `refuseTooBig` runs in `preValidation`, so it sees the body before the schema has checked it
  // and can refuse first. The right is checked later, in the handler.
  app.post(
    WORKSHOP_PATHS.inspections,
    {
      preValidation: refuseTooBig,
      schema: { body: InspectionRequest, response: { 200: InspectionResult } },
    },
    async (request) => takeIn(park, staffOf(park, request, 'intake'), request.body),
  );
};
