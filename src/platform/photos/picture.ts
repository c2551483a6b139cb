import {
  ImageManipulator,
  type ImageManipulatorContext,
  type ImageRef,
  SaveFormat,
} from 'expo-image-manipulator';

/** The other side follows the proportions. */
export type Resize = { width: number } | { height: number };

/** A picture in memory, which must be released. */
export interface Picture {
  width: number;
  height: number;
  resized(size: Resize): Promise<Picture>;
  /** Gives the address of a new local file. `quality` goes from 0 to 1. */
  save(mime: 'image/jpeg' | 'image/webp', quality: number): Promise<string>;
  release(): void;
}

/** The library's types for the browser describe its class, where it gives an instance. */
const manipulator = ImageManipulator as unknown as {
  manipulate(source: string | ImageRef): ImageManipulatorContext;
};

export const openPicture = (uri: string): Promise<Picture> => render(uri);

async function render(source: string | ImageRef, size?: Resize): Promise<Picture> {
  const context = manipulator.manipulate(source);
  try {
    const image = await (size ? context.resize(size) : context).renderAsync();
    return {
      width: image.width,
      height: image.height,
      resized: (to) => render(image, to),
      async save(mime, compress) {
        const format = mime === 'image/webp' ? SaveFormat.WEBP : SaveFormat.JPEG;
        return (await image.saveAsync({ format, compress })).uri;
      },
      release: () => image.release(),
    };
  } finally {
    context.release();
  }
}
