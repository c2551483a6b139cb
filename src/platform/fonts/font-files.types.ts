import type { FontSource } from 'expo-font';

/** Loads fonts, each under its family name. True once they are there or have failed. */
export type UseFontFiles = (files: Record<string, FontSource>) => boolean;
