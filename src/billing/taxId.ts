/*
 * Chooses tax rules by country, the home country unless the caller names one. Id checks are found
 * by the country's code, tax splits by its taxHeads value; both lookups go through entryOf.
 */
import { homeCountry, itemCodeShapeOk } from '../net/country'
import { gstinProblem } from './gstin'
import { splitBill } from './taxSplit'

type Country = ReturnType<typeof homeCountry>
type Text = string | null | undefined

const TAX_ID_CHECKS: Readonly<Record<string, (text: Text) => string | null>> = { IN: gstinProblem }
const TAX_HEADS: Readonly<Record<string, typeof splitBill>> = { IN_GST: splitBill }

/**
 * Throws for a country without an entry, so that a bill is never taxed by another country's rules.
 */
function entryOf<Entry>(table: Readonly<Record<string, Entry>>, key: string): Entry {
  const entry = table[key]
  if (entry === undefined) throw new Error(`No tax rules for ${key}`)
  return entry
}

export const taxIdProblem = (text: Text, country: Country = homeCountry()): string | null =>
  entryOf(TAX_ID_CHECKS, country.code)(text)

/**
 * Blank text is ruled out first, whatever the country's check says of it.
 */
export const isValidTaxId = (text: Text, country: Country = homeCountry()): boolean =>
  (text ?? '').trim() !== '' && taxIdProblem(text, country) === null

export const itemCodeOk = (text: Text, country: Country = homeCountry()): boolean =>
  itemCodeShapeOk(text, country)

/** How the country's tax is split into its heads. */
export const taxHeadsFor = (country: Country = homeCountry()): typeof splitBill =>
  entryOf(TAX_HEADS, country.taxHeads)
