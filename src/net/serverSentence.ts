import { SERVER_SENTENCES } from './serverSentences'

type Translate = (text: string) => string
type Fill = (template: string, ...values: string[]) => string

const SLOT = /\{\d+\}/
/** Stops at "; ", so that no slot swallows the next of two sentences sent together. */
const SLOT_VALUE = '((?:(?!; ).)+?)'

const ownWords = (template: string) => template.split(SLOT).join('').length

const templates = SERVER_SENTENCES.filter((sentence) => sentence.includes('{0}')).sort(
  (a, b) => ownWords(b) - ownWords(a),
)
const patterns = new Map<string, RegExp>()

function patternOf(template: string): RegExp {
  const known = patterns.get(template)
  if (known) return known
  const fixed = template.split(SLOT).map((text) => text.replace(/[.*+?^$()[\]|\\]/g, '\\$&'))
  const pattern = new RegExp(`^${fixed.join(SLOT_VALUE)}$`)
  patterns.set(template, pattern)
  return pattern
}

function recognised(sentence: string, tr: Translate, trf: Fill): string | null {
  const whole = tr(sentence)
  if (whole !== sentence) return whole
  for (const template of templates) {
    const found = patternOf(template).exec(sentence)
    if (found) return trf(template, ...found.slice(1))
  }
  return null
}

/** The server's English sentence in the user's language, as far as it is known. */
export function serverSentence(text: string, tr: Translate, trf: Fill): string {
  const sentence = text.trim()
  if (sentence === '') return text
  const whole = recognised(sentence, tr, trf)
  if (whole !== null) return whole
  const parts = sentence.split('; ')
  const known = parts.map((part) => recognised(part, tr, trf))
  return known.some((part) => part !== null)
    ? parts.map((part, i) => known[i] ?? part).join('; ')
    : text
}
