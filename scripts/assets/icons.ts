import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { LOGO_BIKE, LOGO_ORIGIN, LOGO_XML } from '../../src/ui/brand/logo-art';
import { brand } from '../../src/ui/theme/palettes';

const FOLDER = 'assets/brand';

/** The bike's own box within the logo, from the paths' origin. */
const BIKE = { x: 218 - LOGO_ORIGIN.x, y: -LOGO_ORIGIN.y, width: 816, height: 502 };

interface Icon {
  size: number;
  color: string;
  /** The bike's width as a share of the icon's. */
  share: number;
  background?: string;
}

function bikeIcon({ size, color, share, background }: Icon): string {
  const scale = (size * share) / BIKE.width;
  const left = (size - BIKE.width * scale) / 2 - BIKE.x * scale;
  const top = (size - BIKE.height * scale) / 2 - BIKE.y * scale;
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">`,
    background ? `<rect width="${size}" height="${size}" fill="${background}"/>` : '',
    `<g transform="translate(${left} ${top}) scale(${scale})" fill="${color}" fill-rule="evenodd">`,
    ...LOGO_BIKE.map((path) => `<path d="${path}"/>`),
    '</g></svg>',
  ].join('');
}

const icons: Record<string, string> = {
  icon: bikeIcon({ size: 1024, color: brand.onAccent, share: 0.68, background: brand.accent }),
  // Launchers cut this one to their own shape: only the inner two thirds are sure to be seen.
  'adaptive-icon': bikeIcon({ size: 1024, color: brand.onAccent, share: 0.5 }),
  // The system paints the shape itself, so only the opacity counts.
  'monochrome-icon': bikeIcon({ size: 1024, color: '#ffffff', share: 0.5 }),
  'notification-icon': bikeIcon({ size: 96, color: '#ffffff', share: 0.94 }),
  favicon: bikeIcon({ size: 64, color: brand.onAccent, share: 0.84, background: brand.accent }),
  splash: LOGO_XML.replaceAll('currentColor', '#ffffff'),
};

mkdirSync(FOLDER, { recursive: true });
for (const [name, svg] of Object.entries(icons)) {
  writeFileSync(join(FOLDER, `${name}.png`), new Resvg(svg).render().asPng());
}
