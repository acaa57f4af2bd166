import { loadDictionary } from './dictionary'
import { type Lang, tr as said } from './tr'

/** The language of whoever reads a paper, who need not be who makes it. */
export interface PaperLanguage {
  tr: (text: string) => string
  trf: (template: string, ...values: (string | number)[]) => string
}

/** The application's own texts, in one of its languages; English for any other. */
export async function languageOf(asked: string | undefined): Promise<PaperLanguage> {
  const lang: Lang = asked === 'hi' || asked === 'gu' ? asked : 'en'
  if (lang !== 'en') await loadDictionary(lang)
  const tr = (text: string) => said(text, lang)
  return {
    tr,
    trf: (template, ...values) =>
      tr(template).replace(/\{(\d+)\}/g, (slot, at) => String(values[Number(at)] ?? slot)),
  }
}
