/*
 * Serves the park's site as bare HTML: fixed pages that hold just a title, a version file, and the
 * public page of a club card found by its token. The pages share one template, and only the card
 * page fills in lines.
 */
import { CLUB_FIELDS } from '@tavo/contract/club-card';
import type { FastifyInstance } from 'fastify';
import { cardByToken } from '../areas/club-card/records';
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
  app.get<{ Params: { token: string } }>('/c/:token', async ({ params }, reply) => {
    const card = cardByToken(park, params.token);
    // Set before the card is checked, so the 404 page isn't stored either and a later visit asks
    // the server again.
    reply.type('text/html; charset=utf-8').header('cache-control', 'no-store');
    if (!card) return reply.status(404).send(page('Карта не найдена'));
    // Fields without a public value drop out, and a card without a publication yields none, which
    // leaves the single general line below.
    const details = CLUB_FIELDS.flatMap((field) => card.publication?.publicData[field] ?? []);
    return page('Клубная карта ТАВО', details.length > 0 ? details : ['Участник клуба']);
  });
}

const escaped = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/**
 * Lines are escaped but the title is inserted as it stands. The callers here pass constant titles;
 * text from a record belongs in `lines`.
 */
const page = (title: string, lines: readonly string[] = []) => `<!doctype html>
<html lang="ru">
  <meta name="viewport" content="width=device-width" />
  <title>${title}</title>
  <h1>${title}</h1>
  ${lines.map((line) => `<p>${escaped(line)}</p>`).join('')}
</html>
`;
