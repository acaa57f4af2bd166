import { dictionaryOf, loadDictionary } from './dictionary'
import { type Lang, tr as said } from './tr'

/** The language of whoever reads a paper, who need not be who makes it. */
export interface PaperLanguage {
  tr: (text: string) => string
  trf: (template: string, ...values: (string | number)[]) => string
}

const isTranslated = (lang: string | null | undefined): lang is 'hi' | 'gu' =>
  lang === 'hi' || lang === 'gu'

function speaking(lang: Lang): PaperLanguage {
  const tr = (text: string) => said(text, lang)
  return {
    tr,
    trf: (template, ...values) =>
      tr(template).replace(/\{(\d+)\}/g, (slot, at) => String(values[Number(at)] ?? slot)),
  }
}

/** The application's own texts, in one of its languages; English for any other. */
export async function languageOf(lang: string | undefined): Promise<PaperLanguage> {
  if (!isTranslated(lang)) return speaking('en')
  await loadDictionary(lang)
  return speaking(lang)
}

/** As `languageOf`, for whoever cannot wait: null until its texts are read, which begins now. */
export function languageAtHand(lang: string | null | undefined): PaperLanguage | null {
  if (!isTranslated(lang)) return speaking('en')
  if (dictionaryOf(lang)) return speaking(lang)
  void loadDictionary(lang)
  return null
}
