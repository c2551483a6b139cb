export function capitalize(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}

export function collapseSpaces(text: string): string {
  return text.trim().replace(/\s+/g, ' ');
}

/** One line of the facts that there are: "до 12 мар · просрочена". */
export function joinFacts(...facts: (string | null | undefined | false)[]): string {
  return facts.filter(Boolean).join(' · ');
}

export function asSentence(text: string): string {
  return /[.!?…]$/.test(text) ? text : `${text}.`;
}
