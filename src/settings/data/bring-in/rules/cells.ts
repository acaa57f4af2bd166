import { SALE_SLABS_BPS } from '#/billing/gstRates'
import { asciiDigits } from '#/billing/asciiDigits'
import { typedPaise } from '#/billing/typedFields'
import { tr, trf } from '#/i18n/tr'

/** "Rs. 1,250.50" is 125050 paise, and ".5" fifty; null for what is no amount. */
export function importPricePaise(cell: string): number | null {
  const bare = asciiDigits(cell)
    .replace(/\s/g, '')
    .replace(/₹|inr|[rs]+\.?/gi, '')
    .replace(/\.+$/, '')
  return typedPaise(bare.replace(/^(?=\.\d)/, '0'))
}

/** A rate that a sale may carry, in basis points. */
export function importGstBps(cell: string): number | null {
  const digits = asciiDigits(cell).replace(/%/g, '').trim()
  if (!/^\d+(\.\d+)?$/.test(digits)) return null
  const bps = Math.round(Number(digits) * 100)
  return SALE_SLABS_BPS.includes(bps) ? bps : null
}

/** The quantity as short as it can be written; "negative" for one below zero. */
export function importStockQty(cell: string): string | null {
  const [, minus, whole = '', rest = ''] =
    /^(-?)(\d{1,12})(?:\.(\d{1,3}))?$/.exec(asciiDigits(cell).replace(/[,\s]/g, '')) ?? []
  if (!whole) return null
  const decimals = rest.replace(/0+$/, '')
  const quantity = whole.replace(/^0+(?=\d)/, '') + (decimals && `.${decimals}`)
  return minus && quantity !== '0' ? 'negative' : quantity
}

/**
 * A spreadsheet that reads 0405 as a number writes 405: no code has an odd number of digits. The tariff itself has its
 * codes in parts, "3004 90 99".
 */
export function plainHsn(cell: string): string {
  const code = /^\d{4}([. ]\d\d){1,2}$/.test(cell) ? cell.replace(/[. ]/g, '') : cell
  return /^(\d{3}|\d{5}|\d{7})$/.test(code) ? `0${code}` : code
}

/** Why a long number cannot be read: Excel saved 919825010011 as 9.19825E+11, and its last digits are gone. */
export const whyCut = (cell: string): string | null =>
  /^\d(\.\d+)?E\+\d+$/i.test(cell)
    ? trf(
        'Excel has cut the number "{0}" short. Show its column there as numbers without decimals, save the file and choose it again.',
        cell,
      )
    : null

/** The main item's name of a size or colour: "Shirt" of "Shirt · M · Red". */
export function stripVariantSuffix(name: string, size: string, colour: string): string {
  const label = [size, colour]
    .map((part) => part.trim())
    .filter((part) => part !== '')
    .join(' · ')
  const whole = name.trim()
  const ending = ` · ${label}`
  return label && whole.endsWith(ending) ? whole.slice(0, -ending.length).trim() : whole
}

/** A cell of a row; empty where the file has no such column. */
export const cellOf = (row: readonly string[], at: number | undefined): string =>
  (at === undefined ? '' : (row[at] ?? '')).trim()

export const nameKey = (name: string): string =>
  name.normalize('NFC').trim().replace(/\s+/g, ' ').toLowerCase()

/** One of several packs: "Emulsion | 4 Ltr", where a size is "Kurta · M". */
export const packName = (name: string, pack: string): string => (pack ? `${name} | ${pack}` : name)
export const withoutPack = (name: string): string => name.replace(/ \| [^|]*$/, '')
export const mainKey = (name: string): string => nameKey(name.split(/ [|·] /)[0] ?? name)

/** The MRP tells goods apart like a pack. */
export const mrpPack = (paise: number | null | undefined): string =>
  paise ? `MRP ${paise / 100}` : ''

const TOTAL = [
  /^((g|grand|net|closing|sub|page|report|list|final|group) ?)?totals?( (of|all|amount|balance|outstanding|pending|baki|dues?|receivables?|payables?|debit|credit|debtors?|creditors?|customers?|suppliers?|party|parties|to (pay|receive|collect)|(you )?will (get|give)))*$/i,
  /^(महा ?)?(कुल|योग|टोटल)( (योग|राशि|रकम|बकाया|बाकी|उधार))?$/,
  /^(કુલ|સરવાળો|ટોટલ)( (સરવાળો|રકમ|બાકી|ઉધાર))?$/,
  // What stands above the parties of a group is what all of them owe.
  /^sundry (debtors|creditors)$/i,
]

/** The row under a list: taken for a customer, it would owe what all of them owe together. */
export function isTotal(name: string): boolean {
  const words = name.replace(/\(.*\)|\brs\b|₹|[\d:=.,*-]+/gi, ' ')
  const plain = words.replace(/\s+/g, ' ').trim()
  return TOTAL.some((total) => total.test(plain))
}

const LONGEST_NAME = 191

/** Why nothing can come in by this name. */
export function nameProblem(name: string): string | null {
  // A mark of inches at the start of a cell, "2 inch pipe, takes in all rows up to the next one.
  if (name.length > LONGEST_NAME) {
    return tr('This name is too long. Look for a stray " in this row or above it.')
  }
  // In its plain CSV files Excel has "??" for ચા.
  return name.includes('??')
    ? tr('The letters of this name are lost. Save the file as "CSV UTF-8" and choose it again.')
    : null
}

/** Row 1 is the heading. */
export const rowNumber = (index: number): number => index + 2
