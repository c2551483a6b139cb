/** What three draws on. */
export interface GlSurface {
  canvas: HTMLCanvasElement;
  pixelRatio: number;
  /** Shows what was drawn. */
  present(): void;
}

export interface GlCanvasProps {
  /** Comes once. */
  onSurface: (surface: GlSurface) => void;
}
