import type { FastifyInstance } from 'fastify';
import type { Park } from '../park';

const PAGES = {
  '/legal/politika-pdn/': 'Политика обработки персональных данных',
  '/legal/soglasie-pdn/': 'Согласие на обработку персональных данных',
  '/legal/soglasie-reklama/': 'Согласие на рекламу',
  '/legal/oferta-prokata/': 'Оферта проката',
  '/legal/rekvizity/': 'Реквизиты',
  '/app/': 'Приложение ТАВО',
} as const;

/** What the app reads and opens of the park's site. */
export function addSite(app: FastifyInstance, park: Park) {
  app.get('/app/version.json', async () => park.versionFile);
  for (const [path, title] of Object.entries(PAGES)) {
    app.get(path, async (_request, reply) =>
      reply.type('text/html; charset=utf-8').send(page(title)),
    );
  }
}

const page = (title: string) => `<!doctype html>
<html lang="ru">
  <meta name="viewport" content="width=device-width" />
  <title>${title}</title>
  <h1>${title}</h1>
</html>
`;
