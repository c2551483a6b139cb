import { buildWeb } from '../../scripts/build-web';

/** A journey that is run by itself would otherwise test whatever was built last. */
export default async function freshBuild() {
  if (!process.env.TAVO_WEB) await buildWeb();
}
