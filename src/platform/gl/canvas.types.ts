/** What three draws on. */
export interface GlSurface {
  canvas: HTMLCanvasElement;
  pixelRatio: number;
  /** Shows what was drawn. */
  present(): void;
}

export interface GlCanvasProps {
  /** A phone that hides the view takes its surface away, and brings a new one when it returns. */
  onSurface: (surface: GlSurface) => void;
}
