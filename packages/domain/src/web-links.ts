/** Parses an https address that names neither a user nor a port; null for anything else. */
export function parsePlainHttps(text: string): URL | null {
  try {
    const url = new URL(text);
    const isPlain = url.protocol === 'https:' && !url.username && !url.password && !url.port;
    return isPlain ? url : null;
  } catch {
    return null;
  }
}
