const CODE = /^\d{4}$/;

/** The one code of four digits in a copied text, whole ("12-34") or within a message. */
export function codeFromClipboard(text: string | null): string | null {
  if (text === null) return null;
  const joined = text.replace(/[\s-]/g, '');
  if (CODE.test(joined)) return joined;
  const runs = text.split(/\D+/).filter((run) => CODE.test(run));
  return runs.length === 1 ? (runs[0] ?? null) : null;
}
