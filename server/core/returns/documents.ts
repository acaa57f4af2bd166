import type { Sold, TaxHead } from '../books/voucher'

export type Taxes = Record<TaxHead, number>

/** What was sold at one rate. */
export interface AtRate {
  rateBps: number
  taxablePaise: number
  taxes: Taxes
}

type Head = Pick<
  Sold,
  | 'type'
  | 'documentId'
  | 'number'
  | 'day'
  | 'partyName'
  | 'gstin'
  | 'place'
  | 'interState'
  | 'reverseCharge'
  | 'ecoGstin'
  | 'supplyType'
  | 'billTotalPaise'
>

/** A bill or a note as a return names it. */
export interface ReturnDocument extends Head {
  /** With its taxes; of a note that takes back, above zero too. */
  totalPaise: number
  /** Taxed supplies; those without tax are told apart, in one sum for all. */
  rates: AtRate[]
}

const HEADS: readonly TaxHead[] = ['CGST', 'SGST', 'UTGST', 'IGST', 'CESS']

export const noTaxes = (): Taxes => ({ CGST: 0, SGST: 0, UTGST: 0, IGST: 0, CESS: 0 })

export function addTaxes(to: Taxes, more: Taxes): void {
  for (const head of HEADS) to[head] += more[head]
}

/** Below zero what was above it. */
export function turned(taxes: Taxes): Taxes {
  const after = noTaxes()
  for (const head of HEADS) after[head] = 0 - taxes[head]
  return after
}

export const taxOf = (taxes: Taxes): number => HEADS.reduce((sum, head) => sum + taxes[head], 0)

/** Nothing is charged on it: the rate is nil, or GST does not know it at all. */
export const isUntaxed = ({ gstRateBps, isLiquor, supplyType, taxes }: Sold): boolean =>
  !supplyType && (isLiquor || (gstRateBps === 0 && taxes.CESS === 0))

export const isNote = ({ type }: Pick<Sold, 'type'>): boolean => type !== 'invoice'

/** Adds a supply to the others at its rate. */
function addAtRate(rates: AtRate[], line: Sold): void {
  let same = rates.find(({ rateBps }) => rateBps === line.gstRateBps)
  if (!same) {
    same = { rateBps: line.gstRateBps, taxablePaise: 0, taxes: noTaxes() }
    rates.push(same)
  }
  same.taxablePaise += line.taxablePaise
  addTaxes(same.taxes, line.taxes)
}

/** The bills and notes that some lines are of. What was only paid for a buyer is no supply of the shop. */
export function documentsOf(lines: Iterable<Sold>): ReturnDocument[] {
  const documents = new Map<string, ReturnDocument>()
  for (const line of lines) {
    if (line.onBehalf) continue
    const name = `${line.type} ${line.documentId}`
    let document = documents.get(name)
    if (!document) {
      const { type, documentId, number, day, partyName, gstin, place, interState } = line
      const { reverseCharge, supplyType, billTotalPaise } = line
      document = {
        type,
        documentId,
        number,
        day,
        partyName,
        gstin,
        place,
        interState,
        reverseCharge,
        ...(line.ecoGstin && { ecoGstin: line.ecoGstin }),
        supplyType,
        billTotalPaise,
        totalPaise: line.notePaise ?? billTotalPaise,
        rates: [],
      }
      documents.set(name, document)
    }
    if (!isUntaxed(line)) addAtRate(document.rates, line)
  }
  return [...documents.values()]
}

/**
 * A note that moves goods from one rate to another charges their tax alone. The portal takes no amount
 * below zero in a note, so that it is told as one: no value, and the tax.
 */
function inOneRow(document: ReturnDocument): ReturnDocument {
  const { rates } = document
  const isMixed =
    rates.some(({ taxablePaise }) => taxablePaise < 0) &&
    rates.some(({ taxablePaise }) => taxablePaise > 0)
  if (!isNote(document) || !isMixed) return document
  const row: AtRate = {
    rateBps: Math.max(...rates.map(({ rateBps }) => rateBps)),
    taxablePaise: rates.reduce((sum, { taxablePaise }) => sum + taxablePaise, 0),
    taxes: noTaxes(),
  }
  for (const { taxes } of rates) addTaxes(row.taxes, taxes)
  return { ...document, rates: [row] }
}

/**
 * Whether a note takes something back. It may come to nothing all the same: one of a few paise, whose bill was rounded,
 * or a lower rate on reverse charge, where the buyer pays the tax.
 */
const isBelowZero = ({ totalPaise, rates }: ReturnDocument): boolean =>
  totalPaise < 0 ||
  (totalPaise === 0 &&
    rates.some(({ taxablePaise, taxes }) => taxablePaise < 0 || taxOf(taxes) < 0))

/** A note that takes something back has it below zero; returns write both kinds of notes above it. */
export const asWritten = (told: ReturnDocument): ReturnDocument => {
  const document = inOneRow(told)
  if (!isBelowZero(document)) return document
  return {
    ...document,
    totalPaise: 0 - document.totalPaise,
    rates: document.rates.map(({ rateBps, taxablePaise, taxes }) => ({
      rateBps,
      taxablePaise: 0 - taxablePaise,
      taxes: turned(taxes),
    })),
  }
}
