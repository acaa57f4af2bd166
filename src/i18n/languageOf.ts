import { loadDictionary, textIn } from './dictionary'

/** The language of whoever reads a paper, who need not be who makes it. */
export interface PaperLanguage {
  tr: (text: string) => string
  trf: (template: string, ...values: (string | number)[]) => string
}

/** The application's own texts, in one of its languages; English for any other. */
export async function languageOf(lang: string | undefined): Promise<PaperLanguage> {
  const texts = lang === 'hi' || lang === 'gu' ? await loadDictionary(lang) : undefined
  const tr = (text: string) => textIn(texts, text)
  return {
    tr,
    trf: (template, ...values) =>
      tr(template).replace(/\{(\d+)\}/g, (slot, at) => String(values[Number(at)] ?? slot)),
  }
}
