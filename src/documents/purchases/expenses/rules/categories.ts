/** Two ways of writing one category give one key. */
export const categoryKey = (text: string): string =>
  text
    .toLowerCase()
    .replace(/[^\u0900-\u0dffa-z0-9]+/g, ' ')
    .trim()
    .replace(/ies\b/g, 'y')
    .replace(/([a-z0-9]{3})s\b/g, '$1')

/** The first list whole, then what the second adds to it. */
export function mergeCategories(first: readonly string[], second: readonly string[]): string[] {
  const merged = [...first]
  const keys = new Set(first.map(categoryKey))
  for (const text of second) {
    const key = categoryKey(text)
    if (text.trim() === '' || keys.has(key)) continue
    keys.add(key)
    merged.push(text)
  }
  return merged
}
