import { dictionaryOf, loadDictionary } from './dictionary'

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

/**
 * The text in the current language, or the text itself where it has no translation. Whoever asks for
 * another language loads its dictionary first.
 */
export function tr(text: string, lang: Lang = current): string {
  return lang === 'en' ? text : (dictionaryOf(lang)?.get(text) ?? text)
}

/** The text as it is meant there: one English word can be two in another language. */
export function trc(context: string, text: string): string {
  const meant = `${context}|${text}`
  const found = tr(meant)
  return found === meant ? tr(text) : found
}

/** Translates the template, then fills {0}, {1} …; the values stay as they are. */
export function trf(template: string, ...values: (string | number)[]): string {
  return tr(template).replace(/\{(\d+)\}/g, (slot, n: string) => String(values[Number(n)] ?? slot))
}

/** Marks a text of a table that is built once; whoever shows it passes it to `tr`. */
export const trk = (text: string): string => text
