import { parseGs1 } from './gs1'

/** The serial numbers in what was typed or scanned, each once. A pack's code has its own beside item and batch. */
export const splitSerials = (text: string): string[] => [
  ...new Set(
    text
      .toUpperCase()
      .split(/[\s,;]+/)
      .filter(Boolean)
      .map((part) => parseGs1(part)?.serial ?? part),
  ),
]

export const mergeSerials = (list: readonly string[], text: string): string[] => [
  ...list,
  ...splitSerials(text).filter((serial) => !list.includes(serial)),
]
