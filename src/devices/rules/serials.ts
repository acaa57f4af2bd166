/** The serial numbers in a typed, pasted or scanned text, each once. */
export const splitSerials = (text: string): string[] => [
  ...new Set(
    text
      .toUpperCase()
      .split(/[\s,;]+/)
      .filter((serial) => serial !== ''),
  ),
]

export const mergeSerials = (serials: readonly string[], text: string): string[] => [
  ...serials,
  ...splitSerials(text).filter((serial) => !serials.includes(serial)),
]
