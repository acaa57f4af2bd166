interface Named {
  name: string
  aliases?: unknown
}

/** Other names are kept as one text, with commas between them. */
export const namesIn = (text: unknown): string[] =>
  (typeof text === 'string' ? text : '').split(',').flatMap((name) => name.trim() || [])

/** The names that were given up go on finding the record that was kept; each once. */
export function namesOf(keep: Named, remove: Named): string {
  const known = new Set([keep.name.trim().toLowerCase()])
  return [keep.aliases, remove.name, remove.aliases]
    .flatMap(namesIn)
    .filter((name) => {
      const isNew = !known.has(name.toLowerCase())
      known.add(name.toLowerCase())
      return isNew
    })
    .join(', ')
}
