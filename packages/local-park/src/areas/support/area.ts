/*
 * Joins the support routes and seeds into one area and drops an account's thread when the account
 * is forgotten.
 */
import type { Area } from '../../area';
import { desk, tellOfThread } from './desk';
import { faqRoutes } from './faq-routes';
import { seedSupport } from './seeds';
import { agentRoutes, authorRoutes } from './thread-routes';

export const support = {
  routes: [authorRoutes, agentRoutes, faqRoutes],
  seed: seedSupport,
  forget(park, { id }) {
    // Fetched before the delete, as the thread is still needed to tell its author and the agents
    // that it has changed.
    const thread = desk(park).threads.get(id);
    desk(park).threads.delete(id);
    if (thread) tellOfThread(park, thread);
  },
} satisfies Area;
