import { getLang, tr } from '#/i18n/tr'

export type PaperLang = 'en' | 'hi' | 'gu'

/** Whom the paper is for need not read the language of the application. */
export const paperLanguages = (): [PaperLang, string][] => [
  ['en', tr('English')],
  ['hi', 'हिन्दी'],
  ['gu', 'ગુજરાતી'],
]

export const usualPaperLang = (): PaperLang => getLang()
