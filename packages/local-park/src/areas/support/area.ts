import type { Area } from '../../area';
import { desk } from './desk';
import { faqRoutes } from './faq-routes';
import { seedSupport } from './seeds';
import { agentRoutes, authorRoutes } from './thread-routes';

export const support = {
  routes: [authorRoutes, agentRoutes, faqRoutes],
  seed: seedSupport,
  forget: (park, { id }) => void desk(park).threads.delete(id),
} satisfies Area;
