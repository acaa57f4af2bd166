import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { isIntraStateSupply } from '#/billing/placeOfSupply'
import { typed } from '#/billing/present'
import { zeroRatedWords } from '#/billing/zeroRated'
import { stateName } from '#/masters/parties/rules/states'
import { liquorTotalPaise } from '#/sell/bill/rules/liquorBand'
import type { LocalBill, PrintFurniture } from '../types'
import { documentTitle, isMixedExemptBill, titleTypeOf } from './documentTitle'

/** What the page and the plain PDF say about a bill in the same words. */

export const isBillOfSupply = (bill: LocalBill): boolean => bill.documentType === 'BILL_OF_SUPPLY'

export const shopNameOf = ({ seller }: LocalBill): string =>
  typed(seller.tradeName) ?? typed(seller.legalName) ?? ''

/** The legal name where it stands beside another one. */
export function legalNameOf(bill: LocalBill): string {
  const name = typed(bill.seller.legalName) ?? ''
  return name === shopNameOf(bill) ? '' : name
}

export function titleOf(bill: LocalBill): string {
  if (bill.heading) return bill.heading.toUpperCase()
  const { documentType, dateMs, lines, reverseCharge } = bill
  // What goes abroad or into the zone is zero-rated, never exempt: the buyer needs the tax invoice.
  if (bill.supplyType) return documentTitle(documentType)
  return documentTitle(
    titleTypeOf(documentType, dateMs, lines, reverseCharge),
    isMixedExemptBill(documentType, dateMs, lines, reverseCharge),
  )
}

export const cancelledText = ({ cancelled }: LocalBill): string =>
  cancelled ? '*** CANCELLED ***' : ''

export function numberLabelOf(bill: LocalBill): string {
  if (bill.heading) return 'No.'
  return isBillOfSupply(bill) ? 'Bill no.' : 'Invoice no.'
}

/** India's day, 05-11-2026. */
export const billDayText = ({ dateMs }: LocalBill): string => dayDigits(indiaDay(dateMs))

/** The law wants the state by its name on a bill that leaves the shop's own. */
export function nameOfSupplyState({ placeOfSupply, seller, supplyType }: LocalBill): string {
  if (!placeOfSupply || placeOfSupply === seller.stateCode || supplyType === 'EXPORT') return ''
  const name = stateName(placeOfSupply)
  return name === placeOfSupply ? '' : name
}

export function placeOfSupplyText(bill: LocalBill): string {
  const { placeOfSupply, seller, supplyType } = bill
  if (!placeOfSupply) return ''
  const intraState = isIntraStateSupply(seller.stateCode, placeOfSupply, supplyType)
  const where = intraState ? 'intra-state' : 'inter-state'
  const place = `Place of supply ${placeOfSupply} (${where})`
  return [place, nameOfSupplyState(bill)].filter(Boolean).join(' · ')
}

export const reverseChargeText = ({ reverseCharge, ecoGstin }: LocalBill): string =>
  `Reverse charge: ${reverseCharge && !ecoGstin ? 'Yes' : 'No'}`

export const zeroRatedText = (bill: LocalBill): string =>
  isBillOfSupply(bill) ? '' : zeroRatedWords(bill)

export const termsText = ({ terms }: LocalBill): string | null => typed(terms) ?? null

/** 9, 2.5 or 0.125: a rate or half of it, without trailing zeros. */
export const percentText = (bps: number): string => String(bps / 100)

export const liquorPaiseOf = ({ lines }: LocalBill): number =>
  liquorTotalPaise(
    lines.map(({ isLiquor, taxablePaise }) => ({ isLiquor, taxableAmountPaise: taxablePaise })),
  )

/** Below “Still to pay” it would pass for that sum. */
export const totalInWordsText = (furniture: PrintFurniture | null | undefined): string =>
  furniture?.totalInWords ? `Total in words: ${furniture.totalInWords}` : ''
