// Teaches three's loaders the files of a phone. Named imports would run only when first used.
import '@react-three/fiber/native';
import type { SourceOf } from './source-of.types';

export const sourceOf: SourceOf = (asset) => asset as unknown as string;
