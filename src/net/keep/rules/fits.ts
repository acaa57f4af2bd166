import { searchText } from '#/billing/searchText'

/** Whether a record goes by what a filter asks; one that is not set asks nothing. */
export const isAsked = (asked: string | undefined, value: unknown): boolean =>
  !asked || String(value) === asked

/** Whether every typed word stands somewhere in the texts. */
export function hasWords(
  search: string | undefined,
  ...texts: readonly (string | null | undefined)[]
): boolean {
  const all = searchText(texts.join(' '))
  const words = searchText(search ?? '').split(/\s+/)
  return words.every((word) => all.includes(word))
}
