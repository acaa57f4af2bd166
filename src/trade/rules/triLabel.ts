import type { Lang } from '#/i18n/tr'

/** English, Hindi, Gujarati. English is never empty and stands in for an empty one. */
export type TriLabel = readonly [english: string, hindi: string, gujarati: string]

const PLACE_OF: Partial<Record<string, 1 | 2>> = { hi: 1, gu: 2 } satisfies Partial<
  Record<Lang, 1 | 2>
>

export const labelOf = (label: TriLabel, lang: string): string =>
  label[PLACE_OF[lang] ?? 0] || label[0]
