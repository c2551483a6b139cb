/*
 * Serves the park's audit entries page by page to staff who may view them.
 */
import { PageQuery } from '@tavo/contract/schemas/common';
import { AuditPage } from '@tavo/contract/schemas/staff-metrics';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import type { Routes } from '../../area';
import { staffOf } from '../../server/guard';
import { pageOf } from '../../server/paging';

export const auditRoutes: Routes = (app, park) => {
  app.get(
    ADMIN_PATHS.audit,
    { schema: { querystring: PageQuery, response: { 200: AuditPage } } },
    async (request) => {
      // Called for its refusal alone: it throws before any entry is read.
      staffOf(park, request, 'viewAudit');
      return pageOf(park.audit, request.query);
    },
  );
};
