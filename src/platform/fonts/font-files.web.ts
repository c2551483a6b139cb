import { useEffect, useState } from 'react';
import type { UseFontFiles } from './font-files.types';

// Expo's own loader watches the page's text change its width, which slows the first screen down.
export const useFontFiles: UseFontFiles = (files) => {
  const [isDone, setIsDone] = useState(false);
  useEffect(() => {
    const faces = Object.entries(files).map(([family, url]) => new FontFace(family, `url(${url})`));
    faces.forEach((face) => document.fonts.add(face));
    void Promise.allSettled(faces.map((face) => face.load())).then(() => setIsDone(true));
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  return isDone;
};
