import { serverTemplates } from '#/i18n/dictionary'
import { withOwnMonths } from '#/i18n/months'

type Translate = (text: string) => string
type Fill = (template: string, ...values: string[]) => string

const SLOT = /\{\d+\}/
const SLOTS = /\{\d+\}/g
/** Stops at "; ", so that no slot swallows the next of two sentences sent together. */
const SLOT_VALUE = '((?:(?!; ).)+?)'

/** What stands in them is the name of a field, and nobody's own words. */
const OF_FIELDS = new Set(['{0} is missing', '{0} does not fit'])

const ownWords = (template: string) => template.split(SLOT).join('').length

let sorted: readonly string[] = []
let sortedFrom: readonly string[] = []

/** Of several that fit, the one with the most words of its own recognises a sentence. */
function templatesByWords(): readonly string[] {
  const templates = serverTemplates()
  if (sortedFrom !== templates) {
    sortedFrom = templates
    sorted = [...templates].sort((a, b) => ownWords(b) - ownWords(a))
  }
  return sorted
}

const patterns = new Map<string, RegExp>()

function patternOf(template: string): RegExp {
  const known = patterns.get(template)
  if (known) return known
  const fixed = template.split(SLOT).map((text) => text.replace(/[.*+?^$()[\]|\\]/g, '\\$&'))
  const pattern = new RegExp(`^${fixed.join(SLOT_VALUE)}$`)
  patterns.set(template, pattern)
  return pattern
}

/** English may say the second value first, or one of them twice. */
function valuesIn(template: string, found: readonly string[]): string[] {
  const values: string[] = []
  for (const [at, [slot]] of [...template.matchAll(SLOTS)].entries()) {
    values[Number(slot.slice(1, -1))] = found[at] ?? ''
  }
  return values
}

function recognised(sentence: string, tr: Translate, trf: Fill): string | null {
  const whole = tr(sentence)
  if (whole !== sentence) return whole
  for (const template of templatesByWords()) {
    const found = patternOf(template).exec(sentence)
    if (found) {
      const values = valuesIn(template, found.slice(1))
      return trf(template, ...values.map(OF_FIELDS.has(template) ? tr : withOwnMonths))
    }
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
