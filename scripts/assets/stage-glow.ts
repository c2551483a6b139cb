/*
 * Paints a soft glow in the brand's accent colour and writes it as a WebP file. The colour is the
 * same in every pixel; only alpha varies, by the two Gaussian spots that strengthAt() adds up for
 * main(). The output path is relative, so it has to run from the project's root.
 */
import { writeFileSync } from 'node:fs';
import { brand } from '../../src/ui/theme/palettes';
import { toWebp } from './webp';

// The soft light behind the cut-out bikes. Cards stretch it over their whole stage.

const [WIDTH, HEIGHT] = [360, 240];
const SPOTS = [
  { x: 0.5, y: 0.5, width: 0.28, height: 0.32, strength: 0.4 },
  // On the floor, under the wheels.
  { x: 0.5, y: 0.9, width: 0.34, height: 0.07, strength: 0.22 },
];

function strengthAt(x: number, y: number): number {
  const light = SPOTS.map(
    (spot) =>
      spot.strength *
      Math.exp(-(((x - spot.x) / spot.width) ** 2) - ((y - spot.y) / spot.height) ** 2),
  );
  // Falls to 0 at all four borders, so that no hard edge shows. In the centre it is 1, and alpha
  // comes to 102.
  const edge = (1 - (2 * x - 1) ** 4) * (1 - (2 * y - 1) ** 6);
  return light.reduce((sum, value) => sum + value, 0) * edge;
}

async function main() {
  const color = [1, 3, 5].map((at) => parseInt(brand.accent.slice(at, at + 2), 16));
  const pixels = Uint8Array.from({ length: WIDTH * HEIGHT * 4 }, (_, i) => {
    const [pixel, channel] = [Math.floor(i / 4), i % 4];
    if (channel < 3) return color[channel]!;
    const [x, y] = [pixel % WIDTH, Math.floor(pixel / WIDTH)];
    return Math.round(255 * strengthAt((x + 0.5) / WIDTH, (y + 0.5) / HEIGHT));
  });
  const size = [WIDTH, HEIGHT] as const;
  const [glow] = await toWebp({ pixels, size }, [{ top: 0, height: HEIGHT, size, quality: 0.9 }]);
  writeFileSync('assets/bike/stage-glow.webp', glow!);
}

void main();
