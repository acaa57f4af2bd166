/**
 * Turns the loose fields of a jewellery line into at most two lines of text, one for weights and
 * one for the price. Two readers reduce unusable values to '' or null, the parts built from them
 * are joined without the empty ones, and a line with no parts becomes null and is left out. The
 * caller passes in the function that formats money.
 */
type Fields = Readonly<Record<string, unknown>>

/**
 * A metal that is not listed here is printed as it is stored.
 */
export const METAL_NAMES: Readonly<Partial<Record<string, string>>> = {
  GOLD: 'Gold',
  SILVER: 'Silver',
  PLATINUM: 'Platinum',
}

/**
 * Gives '' for whatever cannot be printed, NaN included; a number 0 becomes '0', which counts as
 * text and is printed.
 */
function textOf(fields: Fields, key: string): string {
  const value = fields[key]
  if (typeof value === 'number') return Number.isFinite(value) ? String(value) : ''
  return typeof value === 'string' ? value.trim() : ''
}

/**
 * Zero is kept apart from null, so that a price of nothing can still be shown; amounts held as
 * text, negative or fractional give null.
 */
function paiseOf(fields: Fields, key: string): number | null {
  const value = fields[key]
  return typeof value === 'number' && Number.isSafeInteger(value) && value >= 0 ? value : null
}

const joined = (parts: readonly string[]): string | null =>
  parts.filter((part) => part !== '').join(' · ') || null

/** "Gold 22K · Gross 10.5 g · Net 10 g": what a jewellery line is made of. */
export function jewelWeightsLine(fields: Fields): string | null {
  const text = (key: string) => textOf(fields, key)
  // Purity or stones alone do not make a line: one of these four must be there.
  if (!['metal', 'netWt', 'grossWt', 'huid'].some(text)) return null
  const metal = text('metal')
  const weight = (name: string, key: string) => (text(key) ? `${name} ${text(key)} g` : '')
  // The trim takes away the blank left by a missing metal or purity, and leaves '' to be dropped
  // when both are missing.
  return joined([
    `${METAL_NAMES[metal] ?? metal} ${text('purity')}`.trim(),
    weight('Gross', 'grossWt'),
    weight('Stones', 'stoneWt'),
    weight('Net', 'netWt'),
    text('huid') && `HUID ${text('huid')}`,
  ])
}

/** How the price of a jewellery line comes about. */
export function jewelBreakupLine(fields: Fields, money: (paise: number) => string): string | null {
  const text = (key: string) => textOf(fields, key)
  const always = (key: string, say: (amount: string) => string) => {
    const paise = paiseOf(fields, key)
    return paise === null ? '' : say(money(paise))
  }
  // Null and 0 are both falsy here, so either leaves the part out.
  const aboveZero = (key: string, name: string, note = '') =>
    paiseOf(fields, key) ? always(key, (amount) => `${name} ${amount}${note}`) : ''
  const percent = (key: string) => (text(key) ? ` (${text(key)}%)` : '')

  // Holds the rate's own text, not just a yes or no. It is printed as typed, without the money
  // function: making 450 gives "(₹450/g)".
  const perGram = text('makingMode') === 'PER_GRAM' && text('making')
  const making = perGram
    ? ` (₹${perGram}/g)`
    : text('makingMode') === 'PERCENT'
      ? percent('making')
      : ''
  return joined([
    always('ratePaise', (amount) => `Rate ${amount}/g`),
    always('metalPaise', (amount) => `Metal ${amount}`),
    aboveZero('wastagePaise', 'Wastage', percent('wastage')),
    aboveZero('makingPaise', 'Making', making),
    aboveZero('makingDiscPaise', 'Less making discount', percent('makingDisc')),
    aboveZero('stonePaise', 'Stones'),
  ])
}

/** What stands under a jewellery line on paper: the same English in every language. */
export const jewelBlock = (fields: Fields, money: (paise: number) => string): string[] =>
  [jewelWeightsLine(fields), jewelBreakupLine(fields, money)].filter((line) => line !== null)
