/*
 * Lets staff with the 'editTemplates' right list, add, change and delete reply templates. Each
 * route checks the right first; a write then validates its words or finds its template, changes
 * the map and leaves an audit entry. A refusal at an early step therefore leaves both the map and
 * the audit untouched.
 */
import { BROADCAST_PATHS } from '@tavo/contract/broadcasts';
import { ReplyTemplate, ReplyTemplatePage, TemplateBody } from '@tavo/contract/schemas/broadcasts';
import { EmptyRecord, PageQuery } from '@tavo/contract/schemas/common';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import { validateTemplateInput } from '@tavo/domain/broadcasts';
import type { Routes } from '../../area';
import { staffOf } from '../../server/guard';
import { pageOf } from '../../server/paging';
import { pattern } from '../../server/pattern';
import { found, valid } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { addTemplate, templatesOf } from './records';

const ONE = pattern(BROADCAST_PATHS.template(':id'));

/**
 * The audit entry names the template by id and title and leaves its text out.
 */
const about = ({ id, title }: ReplyTemplate) => ({ details: { id, title } });

export const templateRoutes: Routes = (app, park) => {
  app.get(
    BROADCAST_PATHS.templates,
    { schema: { querystring: PageQuery, response: { 200: ReplyTemplatePage } } },
    async (request) => {
      staffOf(park, request, 'editTemplates');
      // The map runs from the oldest to the newest, so a reversed copy puts the newest on the
      // first page; the map keeps its own order.
      return pageOf([...templatesOf(park).values()].reverse(), request.query);
    },
  );

  app.post(
    BROADCAST_PATHS.templates,
    { schema: { body: TemplateBody, response: { 200: ReplyTemplate } } },
    async (request) => {
      const member = staffOf(park, request, 'editTemplates');
      // What is stored is the result of the validation, not the raw body.
      const template = addTemplate(park, valid(validateTemplateInput(request.body)));
      writeAudit(park, member, 'template.create', about(template));
      return template;
    },
  );

  app.patch(
    ONE,
    { schema: { params: IdParams, body: TemplateBody, response: { 200: ReplyTemplate } } },
    async (request) => {
      const member = staffOf(park, request, 'editTemplates');
      const template = found(templatesOf(park).get(request.params.id));
      const { title, text } = template;
      // The body is laid over the stored words, so a partial change is validated as a whole
      // template. With title A and text B stored, a body with just text C is checked as A and C.
      const words = valid(validateTemplateInput({ title, text, ...request.body }));
      // Changed in place, so the id, `createdAt` and the place in the list stay the same.
      Object.assign(template, words, { updatedAt: park.clock.now() });
      writeAudit(park, member, 'template.update', about(template));
      return template;
    },
  );

  app.delete(
    ONE,
    { schema: { params: IdParams, response: { 200: EmptyRecord } } },
    async (request) => {
      const member = staffOf(park, request, 'editTemplates');
      // Fetched before the delete, because the audit entry still needs the title.
      const template = found(templatesOf(park).get(request.params.id));
      templatesOf(park).delete(template.id);
      writeAudit(park, member, 'template.delete', about(template));
      return {};
    },
  );
};
