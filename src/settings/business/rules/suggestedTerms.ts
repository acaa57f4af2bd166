import type { TriLabel } from '#/trade/rules/triLabel'

const INCLUSIVE_TO_EXCLUSIVE = [
  [
    'Prices include GST unless shown separately.',
    'Prices are exclusive of GST. GST is added as shown.',
  ],
  ['जब तक अलग न दिखाया जाए, दाम में GST शामिल है।', 'दाम GST के बिना हैं। GST अलग से जोड़ा जाएगा।'],
  ['અલગ દર્શાવ્યું ન હોય તો ભાવમાં GST સામેલ છે.', 'ભાવ GST વગરના છે. GST અલગથી ઉમેરાશે.'],
] as const

/** A document's terms must not say that prices include GST when they do not. */
export const termsForPriceMode = (terms: string, priceIncludesTax: boolean): string =>
  priceIncludesTax
    ? terms
    : INCLUSIVE_TO_EXCLUSIVE.reduce(
        (text, [inclusive, exclusive]) => text.replaceAll(inclusive, exclusive),
        terms,
      )

const unsaid = (terms: string, what: RegExp): string =>
  terms
    .split(/(?<=[.।])\s+/)
    .filter((sentence) => !what.test(sentence))
    .join(' ')

/** Who charges no GST says nothing of it: a customer would ask how much of the price it is. */
export const termsWithoutGst = (terms: string): string => unsaid(terms, /GST/)

/** Who takes credit on purchases does not say on the bills that there was none. */
export const termsWithCredit = (terms: string): string =>
  unsaid(terms, /input tax credit|इनपुट टैक्स क्रेडिट|ઇનપુટ ટેક્સ ક્રેડિટ/i)

/** Names the day in the place of "Valid for 15 days.", which nobody counts. */
export function termsForValidity(terms: string, validUntil: string | null | undefined): string {
  const [, year, month, day] = /^(\d{4})-(\d{2})-(\d{2})/.exec(validUntil?.trim() ?? '') ?? []
  const isDay = Number(month) >= 1 && Number(month) <= 12 && Number(day) >= 1 && Number(day) <= 31
  if (!isDay) return terms
  const date = `${day}/${month}/${year}`
  return terms
    .replace(/Valid for \d+ days?\./, `Valid till ${date}.`)
    .replace(/\d+ दिन के लिए मान्य।/, `${date} तक मान्य।`)
    .replace(/\d+ દિવસ માટે માન્ય\./, `${date} સુધી માન્ય.`)
}

/** The same for another time: the day that they name is over by then. */
export const termsForDays = (terms: string, days: number): string =>
  terms
    .replace(/Valid till [\d/]+\./, `Valid for ${days} ${days === 1 ? 'day' : 'days'}.`)
    .replace(/[\d/]+ तक मान्य।/, `${days} दिन के लिए मान्य।`)
    .replace(/[\d/]+ સુધી માન્ય\./, `${days} દિવસ માટે માન્ય.`)

const sentencesOf = (terms: string): string[] => terms.split(/(?<=[.।])(?=\s)/)

/** One sentence, whichever day or number of days it names. */
const wording = (sentence: string): string =>
  termsForDays(sentence, 2)
    .replace(/Valid for \d+ days?/, 'Valid for days')
    .replace(/\d+/g, '')
    .trim()

/**
 * What somebody has written himself: a bill that is made from a proforma must not go on saying that it is no tax
 * invoice.
 */
export function withoutSuggested(
  terms: string | null,
  suggested: readonly (TriLabel | undefined)[],
): string | null {
  const known = new Set(
    suggested
      .flatMap((label) => label ?? [])
      .flatMap((text) => [text, termsForPriceMode(text, false)])
      .flatMap(sentencesOf)
      .map(wording),
  )
  const own = sentencesOf(terms ?? '').filter((sentence) => !known.has(wording(sentence)))
  return own.join('').trim() || null
}

/** The kinds of documents that begin with the trade's wording; without a list all do. */
export type TermsChoice = readonly string[] | null

export function readTermsChoice(text: string | null): TermsChoice {
  try {
    const stored: unknown = JSON.parse(text ?? 'null')
    return Array.isArray(stored) ? stored.filter((kind) => typeof kind === 'string') : null
  } catch {
    return null
  }
}

export const termsOnFor = (chosen: TermsChoice, kind: string): boolean =>
  chosen === null || chosen.includes(kind)

export function termsAfterToggle(
  chosen: TermsChoice,
  allKinds: readonly string[],
  kind: string,
  isOn: boolean,
): string[] {
  const before = new Set(chosen ?? allKinds)
  if (isOn) before.add(kind)
  else before.delete(kind)
  return [...before]
}
