import { type Dictionary, dictionaryOf, loadDictionary, textIn } from './dictionary'

/** The language of whoever reads a paper, who need not be who makes it. */
export interface PaperLanguage {
  tr: (text: string) => string
  trf: (template: string, ...values: (string | number)[]) => string
}

const isTranslated = (lang: string | null | undefined): lang is 'hi' | 'gu' =>
  lang === 'hi' || lang === 'gu'

const ENGLISH: Dictionary = new Map()

function speaking(texts: Dictionary): PaperLanguage {
  const tr = (text: string) => textIn(texts, text)
  return {
    tr,
    trf: (template, ...values) =>
      tr(template).replace(/\{(\d+)\}/g, (slot, at) => String(values[Number(at)] ?? slot)),
  }
}

/** The application's own texts, in one of its languages; English for any other. */
export const languageOf = async (lang: string | undefined): Promise<PaperLanguage> =>
  speaking(isTranslated(lang) ? await loadDictionary(lang) : ENGLISH)

/** As `languageOf`, for whoever cannot wait: null until its texts are read, which begins now. */
export function languageAtHand(lang: string | null | undefined): PaperLanguage | null {
  if (!isTranslated(lang)) return speaking(ENGLISH)
  const texts = dictionaryOf(lang)
  if (texts) return speaking(texts)
  void loadDictionary(lang)
  return null
}
