const SAMPLER_2D = 0x8b5e;

/** What three wants to know before it draws. Each shader has one uniform, a material's picture. */
const ANSWERS: Record<string, (...input: unknown[]) => unknown> = {
  getActiveUniform: () => ({ name: 'map', type: SAMPLER_2D, size: 1 }),
  getContextAttributes: () => ({ alpha: true }),
  getExtension: (name) => (name === 'WEBGL_lose_context' ? null : {}),
  getParameter: (name) => {
    if (name === 'VERSION') return 'WebGL 2.0';
    return name === 'VIEWPORT' || name === 'SCISSOR_BOX' ? [0, 0, 1, 1] : 4096;
  },
  getProgramInfoLog: () => '',
  getProgramParameter: (_, name) => (name === 'ACTIVE_UNIFORMS' ? 1 : 0),
  getShaderInfoLog: () => '',
  getShaderPrecisionFormat: () => ({ precision: 23 }),
};

/**
 * expo-gl's context without a graphics chip: a constant is its own name, and every call succeeds.
 * Tells how many frames it was given, and the pixels of each picture.
 */
export function playedGl() {
  let frames = 0;
  const pictures: unknown[] = [];
  const calls: Record<string, unknown> = {
    ...ANSWERS,
    endFrameEXP: () => void (frames += 1),
    texSubImage2D: (...input: unknown[]) => void pictures.push(input.at(-1)),
  };
  const gl = new Proxy(calls, {
    get: (_, name) => {
      if (typeof name !== 'string' || /^[A-Z]/.test(name)) return name;
      return (calls[name] ??= () => ({}));
    },
  });
  return { gl, pictures, framesShown: () => frames };
}
