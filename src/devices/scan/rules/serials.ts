/** The serial numbers in what was typed or scanned, each once. */
export const splitSerials = (text: string): string[] => [
  ...new Set(
    text
      .toUpperCase()
      .split(/[\s,;]+/)
      .filter(Boolean),
  ),
]

export const mergeSerials = (list: readonly string[], text: string): string[] => [
  ...list,
  ...splitSerials(text).filter((serial) => !list.includes(serial)),
]
