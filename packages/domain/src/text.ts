export function capitalize(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}

export function collapseSpaces(text: string): string {
  return text.trim().replace(/\s+/g, ' ');
}
