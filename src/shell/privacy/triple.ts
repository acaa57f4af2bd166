import type { Lang } from '#/i18n/tr'

/** One text in every language; these long texts stand whole in their tables. */
export type Triple = Readonly<Record<Lang, string>>

export const pick = (text: Triple, lang: Lang): string => text[lang] || text.en
