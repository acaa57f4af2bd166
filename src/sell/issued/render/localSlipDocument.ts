/*
 * Turns a stored bill into the two objects a receipt is printed from: the document with its
 * amounts, and the extras with the title, notes and balances. Both work out the tax split afresh
 * from the same bill and share no state, so neither has to be called first. The document keeps to
 * the stored type, while the title in the extras can differ from it by the rules of day and
 * exemption.
 */
import { indiaDay } from '#/billing/indiaDay'
import { present } from '#/billing/present'
import { poweredBy } from '#/money/messages'
import type {
  LabelledText,
  LocalBill,
  LocalBillLine,
  SlipDocument,
  SlipExtras,
  SlipLine,
} from '../types'
import { isBillOfSupply, nameOfSupplyState, termsText, titleOf, zeroRatedText } from './billHead'
import { shownDiscount } from '../rules/shownDiscount'
import { billSplit } from './billSplit'
import { COMPOSITION_DECLARATION, showsCompositionDeclaration } from './documentTitle'
import { keptRows, oldBalanceText, standingRows, stillToPay } from './standingRows'

/**
 * Empty units and codes become null instead of blank text. The inclusive price is filled only
 * where the unit price already contains the tax.
 */
const slipLine = (line: LocalBillLine): SlipLine =>
  present<SlipLine>({
    sourceName: line.name,
    quantity: line.qty,
    freeQuantity: line.freeQty,
    unit: line.unit || null,
    unitPricePaise: line.unitPricePaise,
    inclusivePricePaise: line.priceIncludesTax ? line.unitPricePaise : null,
    taxPaise: line.taxPaise,
    gstRateBps: line.gstRateBps,
    hsnCode: line.hsnCode || null,
    lineTotalPaise: line.totalPaise,
    isCharge: line.isCharge,
    mrpPaise: line.mrpPaise,
    isLiquor: line.isLiquor || undefined,
  })

/**
 * Needs both a deduction and a sale on margin; a deduction of any other kind goes out without a
 * label from here.
 */
function landLabel({ landPaise, onMargin, onMarginGoods }: LocalBill): string | undefined {
  if (landPaise === 0 || !onMargin) return undefined
  return `Used ${onMarginGoods ? 'item' : 'vehicle'} cost (no GST)`
}

/** The bill as the receipt printer takes it. */
export function localSlipDocument(bill: LocalBill): SlipDocument {
  const split = billSplit(bill)
  // The split holds the state's share under `sgstPaise` whichever head it has. It then goes to one
  // field only: 900 paise under UTGST gives `sgstPaise` 0 and `utgstPaise` 900, so it is never
  // counted twice.
  const statePaise = split?.totals.sgstPaise ?? 0
  const unionTerritory = split?.stateHead === 'UTGST'
  // `interState` is set only when the supply leaves the state and its IGST is zero, since
  // otherwise the IGST amount shows it. Where no split is known it stays undefined and the tax
  // heads are 0. A cash part of 0 does not make the bill paid in cash.
  return present<SlipDocument>({
    documentType: isBillOfSupply(bill) ? 'BILL_OF_SUPPLY' : 'INVOICE',
    documentNumber: bill.number,
    documentDate: indiaDay(bill.dateMs),
    status: bill.cancelled ? 'CANCELLED' : undefined,
    sellerSnapshot: {
      tradeName: bill.seller.tradeName,
      legalName: bill.seller.legalName,
      gstin: bill.seller.gstin,
      address: bill.seller.address,
      phone: bill.seller.phone,
    },
    buyerSnapshot: { displayName: bill.buyer.name, gstin: bill.buyer.gstin },
    partyCustomFields: bill.buyer.facts?.map(([label, value]) => ({ label, value })),
    lines: bill.lines.map(slipLine),
    discountPaise: bill.lines.reduce((sum, line) => sum + shownDiscount(line, bill.cessPaise), 0),
    taxableAmountPaise: bill.subtotalPaise,
    interState: (split && !split.intraState && split.totals.igstPaise === 0) || undefined,
    cgstPaise: split?.totals.cgstPaise ?? 0,
    sgstPaise: unionTerritory ? 0 : statePaise,
    utgstPaise: unionTerritory ? statePaise : 0,
    igstPaise: split?.totals.igstPaise ?? 0,
    cessPaise: bill.cessPaise,
    landDeductionPaise: bill.landPaise || undefined,
    landLabel: landLabel(bill),
    pureAgentPaise: bill.pureAgentPaise || undefined,
    reverseCharge: bill.reverseCharge,
    ecoGstin: bill.ecoGstin,
    roundOffPaise: bill.roundOffPaise,
    tcsPaise: bill.tcsPaise || undefined,
    totalPaise: bill.totalPaise,
    paidBy: bill.paidBy,
    paidInCash: bill.paidBy.some((paid) => paid.source === 'CASH' && paid.amountPaise > 0),
    terms: termsText(bill),
    salesperson: bill.furniture?.salesperson,
  })
}

/** Without it a registered buyer gets no credit for the tax. */
const addressPair = ({ buyer }: LocalBill): LabelledText[] =>
  buyer.gstin && buyer.address ? [['Address', buyer.address]] : []

/** Of a bill that leaves the state, whose tax goes there. */
function placeOfSupplyPair(bill: LocalBill): LabelledText[] {
  // Compared with false on purpose: with no split the answer is undefined, and an unknown state
  // must not pass for another one.
  const leaves = billSplit(bill)?.intraState === false
  if (!leaves || !bill.placeOfSupply) return []
  const place = [bill.placeOfSupply, nameOfSupplyState(bill)].filter(Boolean).join(' ')
  return [['Place of supply', place]]
}

/**
 * Both papers of a bill carry one title and the same notes, so the slip is told them: without its
 * batch a medicine could not be called back.
 */
export function localSlipExtras(bill: LocalBill): SlipExtras {
  // The declaration travels as a registration with an empty value, after the shop's own.
  const registrations = [
    ...(bill.seller.registrations ?? []),
    ...(showsCompositionDeclaration(bill.sellerRegistrationType)
      ? [[COMPOSITION_DECLARATION, ''] as const]
      : []),
  ]
  const pairs = [...addressPair(bill), ...placeOfSupplyPair(bill), ...bill.tradePairs]
  // Lines without notes keep their place as null, so that an entry's index is still that of its
  // line: notes on the second of three lines give null, notes, null.
  const lines = bill.lines.map(({ notes }) => (notes.length > 0 ? { notes } : null))
  const kept = keptRows(bill)
  const balance = standingRows(bill)
  const stillToPayPaise = stillToPay(bill)
  const oldBalance = oldBalanceText(bill)
  // Empty lists and sums that are not above zero leave their key out altogether. `declaration` is
  // there for any bill with a supply type, and is null when there are no words for it.
  return {
    title: titleOf(bill),
    ...(pairs.length > 0 ? { tradePairs: pairs } : {}),
    ...(lines.some(Boolean) ? { lines } : {}),
    ...(kept.length > 0 ? { kept } : {}),
    ...(balance.length > 0 ? { balance } : {}),
    ...(stillToPayPaise > 0 ? { stillToPayPaise } : {}),
    ...(oldBalance ? { oldBalance } : {}),
    ...(registrations.length > 0 ? { registrations } : {}),
    ...(bill.supplyType ? { declaration: zeroRatedText(bill) || null } : {}),
    poweredBy: poweredBy(' - ') || null,
  }
}
