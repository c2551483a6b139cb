/** The bundler turns a picture into the number that image components take as their source. */
declare module '*.webp' {
  const source: number;
  export default source;
}

declare module '*.png' {
  const source: number;
  export default source;
}

/** So it does with 3D models; `sourceOf` makes of that what their loaders take. */
declare module '*.bin' {
  const source: number;
  export default source;
}

declare module '*.glb' {
  const source: number;
  export default source;
}
