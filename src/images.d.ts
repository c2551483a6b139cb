/** The bundler turns a picture into the number that image components take as their source. */
declare module '*.webp' {
  const source: number;
  export default source;
}

declare module '*.png' {
  const source: number;
  export default source;
}
