import { dictionaryOf, loadDictionary, textIn } from './dictionary'

export type Lang = 'en' | 'hi' | 'gu'

export const LANGUAGES: readonly { code: Lang; label: string }[] = [
  { code: 'en', label: 'English' },
  { code: 'hi', label: 'हिन्दी' },
  { code: 'gu', label: 'ગુજરાતી' },
]

let current: Lang = 'en'
let chosen: Lang = current
const listeners = new Set<() => void>()

export const getLang = (): Lang => current

/** Speaks the language as soon as its texts are there; of two choices the later one counts. */
export async function setLang(lang: Lang): Promise<void> {
  chosen = lang
  if (lang !== 'en') await loadDictionary(lang)
  if (chosen !== lang) return
  current = lang
  for (const listener of listeners) listener()
}

export function onLangChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

const said = (text: string, lang: Lang): string =>
  textIn(lang === 'en' ? undefined : dictionaryOf(lang), text)

/**
 * The text in the current language, or the text itself where it has no translation. Whoever asks for
 * another language loads its dictionary first.
 */
export const tr = (text: string, lang: Lang = current): string => said(text, lang)

/** The text as it is meant there: one English word can be two in another language. */
export const trc = (context: string, text: string): string =>
  said(context && !text.includes('|') ? `${context}|${text}` : text, current)

/** Translates the template, then fills {0}, {1} …; the values stay as they are. */
export function trf(template: string, ...values: (string | number)[]): string {
  return tr(template).replace(/\{(\d+)\}/g, (slot, n: string) => String(values[Number(n)] ?? slot))
}

/** Marks a text of a table that is built once, 'goods|Received' too; whoever shows it passes it to `tr`. */
export const trk = (text: string): string => text
