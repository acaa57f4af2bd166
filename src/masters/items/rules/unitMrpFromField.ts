/** Undefined when nothing was typed, which is allowed; null when what was typed is no price. */
export function unitMrpFromField(
  text: string,
  parse: (text: string) => number | null,
): number | null | undefined {
  if (text.trim() === '') return undefined
  const paise = parse(text)
  return paise !== null && paise > 0 ? paise : null
}
