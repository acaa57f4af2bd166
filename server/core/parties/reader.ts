/*
 * Matches the browser's languages against three known ones and loads the winner's wording, English
 * if none fits.
 */
import { languageOf, type PaperLanguage } from '#/i18n/languageOf'
import type { Request } from '../../frame/area'

/** Who reads a page, by their browser's language. */
export interface Reader extends PaperLanguage {
  lang: string
}

export async function readerOf({ header }: Pick<Request, 'header'>): Promise<Reader> {
  // Listed order decides: `fr-FR, hi;q=0.8` becomes `fr`, `hi`, and so picks `hi`.
  const wanted = (header('Accept-Language') ?? '').split(',').map((one) => one.trim().slice(0, 2))
  const lang = wanted.find((one) => ['en', 'hi', 'gu'].includes(one)) ?? 'en'
  return { ...(await languageOf(lang)), lang }
}
