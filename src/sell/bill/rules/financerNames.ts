/** Equal counts go by character code, so that every phone lists them alike. */
const mostUsed = ([a, timesA]: [string, number], [b, timesB]: [string, number]): number =>
  timesB - timesA || (a < b ? -1 : 1)

/** The finance companies of past bills, the most used first, each as it is mostly written. */
export function financerNames(typed: readonly (string | null | undefined)[]): string[] {
  const spellings = new Map<string, Map<string, number>>()
  for (const text of typed) {
    const name = (text ?? '').trim().replace(/\s+/g, ' ')
    if (name === '') continue
    const known = spellings.get(name.toLowerCase()) ?? new Map<string, number>()
    spellings.set(name.toLowerCase(), known.set(name, (known.get(name) ?? 0) + 1))
  }
  const names = [...spellings.values()].map((known): [string, number] => {
    const [best] = [...known].sort(mostUsed)
    return [best?.[0] ?? '', [...known.values()].reduce((sum, times) => sum + times, 0)]
  })
  return names.sort(mostUsed).map(([name]) => name)
}
