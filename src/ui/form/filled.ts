/** The typed texts that say something, trimmed: an empty field is not sent. */
export function filled<Key extends string>(
  typed: Readonly<Record<Key, string>>,
): Partial<Record<Key, string>> {
  const texts: Partial<Record<Key, string>> = {}
  for (const key in typed) if (typed[key].trim()) texts[key] = typed[key].trim()
  return texts
}
