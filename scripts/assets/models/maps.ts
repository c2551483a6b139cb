import { Resvg } from '@resvg/resvg-js';
import { LOGO_RATIO, LOGO_XML } from '../../../src/ui/brand/logo-art';
import { brand } from '../../../src/ui/theme/palettes';
import type { Rgb, Surface } from '../render/trace';

const COLUMNS = 4;
const PATCH = 16;

const png = (width: number, height: number, content: string) =>
  new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${content}</svg>`,
  )
    .render()
    .asPng();

/** The viewer's light is dimmer than the studio's: dark paints are lifted to look as on the photo. */
const LIFT = 2.6;

function paintOf({ color }: Surface): Rgb {
  const gain = Math.max(1, Math.min(LIFT, 0.3 / Math.max(...color)));
  const onScreen = (light: number) => 1.055 * (light * gain) ** (1 / 2.4) - 0.055;
  return [onScreen(color[0]), onScreen(color[1]), onScreen(color[2])];
}

/** Maps with one plain patch for each material; all of its vertices point at the patch's middle. */
export function patchMaps<M extends string>(surfaces: Record<M, Surface>) {
  const materials = Object.keys(surfaces) as M[];
  const cellOf = (material: M) => {
    const place = materials.indexOf(material);
    return [place % COLUMNS, Math.floor(place / COLUMNS)] as const;
  };

  function map(colorOf: (surface: Surface) => Rgb) {
    const patches = materials.map((material) => {
      const [x, y] = cellOf(material).map((cell) => cell * PATCH);
      const fill = colorOf(surfaces[material]).map((part) => Math.round(part * 255));
      return `<rect x="${x}" y="${y}" width="${PATCH}" height="${PATCH}" fill="rgb(${fill.join()})"/>`;
    });
    return png(COLUMNS * PATCH, COLUMNS * PATCH, patches.join(''));
  }

  return {
    uvOf(material: M) {
      const [column, row] = cellOf(material);
      return [(column + 0.5) / COLUMNS, 1 - (row + 0.5) / COLUMNS] as const;
    },
    diffuse: map(paintOf),
    orm: map(({ roughness, metal }) => [1, roughness, metal ? 1 : 0]),
    // Flat: the shape is all in the mesh.
    normal: map(() => [0.5, 0.5, 1]),
  };
}

/** Of a sticker on the side, in metres. */
const STICKER = { width: 0.26, height: 0.29, logoWidth: 0.16 };
const PIXELS_PER_METRE = 1600;

/** The logo on clear film, `right` metres off the middle. */
export function sticker(right: number): Buffer {
  const [width, height, logoWidth] = [STICKER.width, STICKER.height, STICKER.logoWidth].map(
    (metres) => Math.round(metres * PIXELS_PER_METRE),
  ) as [number, number, number];
  const x = (width - logoWidth) / 2 + right * PIXELS_PER_METRE;
  const y = (height - logoWidth / LOGO_RATIO) / 2 - 0.008 * PIXELS_PER_METRE;
  const place = `translate(${x} ${y}) scale(${logoWidth / 1231})`;
  return png(width, height, `<g color="${brand.onAccent}" transform="${place}">${LOGO_XML}</g>`);
}
