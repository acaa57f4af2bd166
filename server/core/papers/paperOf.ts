/*
 * Turns a saved bill into the LocalBill that the shared drawing rules take. paidOn reads from the
 * payments what was paid on each bill; paperOf adds old goods handed in, joins the parts by
 * source, and gathers line notes, trade facts and furniture around the amounts stored on the bill.
 * Whoever draws many bills calls paidOn first and passes its map; otherwise paperOf asks for its
 * one bill. Amounts are in paise throughout.
 */
import { formatAddress } from '#/billing/address'
import { indiaDay } from '#/billing/indiaDay'
import { mrpOfUnit } from '#/billing/lineChecks'
import { marginFactsOf } from '#/billing/marginScheme'
import { shopRegistrations } from '#/billing/shopRegistrations'
import {
  askedOnLine,
  pureAgentOfStoredBill,
  taxOn,
  untaxedCostOfStoredBill,
} from '#/sell/issued/render/storedAmounts'
import { oldItemKind } from '#/sell/issued/detail/rules/oldItem'
import { withoutKept } from '#/sell/issued/render/keptBack'
import { HANDED_IN, paidSource } from '#/sell/issued/render/paidSource'
import { boxNotes, duePairs, notesUnderLine, pairsOfBill } from '#/sell/issued/render/tradeOnPaper'
import { keptFacts } from '#/sell/issued/rules/buyerFacts'
import type { LocalBill, PaidPart } from '#/sell/issued/types'
import { profileFor } from '#/trade/rules/profileFor'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { businessOf } from '../business/business'
import { ownBoxes } from '../settings/customFields'
import { products } from '../items/items'
import { boardOn } from '../jewellery/metalRates'
import { handedInOn } from '../figures/terms'
import { contacts } from '../parties/parties'
import { keptBackOf } from '../projects/keptBack'
import { irnBox } from './irnBox'
import { extrasOf, furnitureOf } from './furniture'
import { standingOf } from './standing'
import { upiSlip } from './upiSlip'

/**
 * Empty text becomes null as well, so that a ?? after it takes hold: a buyer with a blank name is
 * printed as Customer.
 */
const textOf = (value: unknown): string | null => (typeof value === 'string' && value) || null

/**
 * A row as the query gives it, before parts are joined. The reference is filled only where the
 * source is OTHER.
 */
type Paid = PaidPart & { reference?: string | null; storeCreditOf?: string | null }
type PaidParts = ReadonlyMap<string, readonly Paid[]>

/** How bills were paid. All payments are gone through: whoever draws many bills asks once for all of them. */
export function paidOn(shop: Shop, invoiceIds: readonly string[]): PaidParts {
  // Only a single id can narrow the search by text below; for several, only is passed as null and
  // that test is skipped. An empty list gives an empty map.
  const [only, ...others] = invoiceIds
  // One payment may be spread over several bills, so its allocations are unfolded and summed for
  // each bill: 50,000 paise split as 30,000 and 20,000 gives two rows. The instr test merely skips
  // payments that do not mention the id anywhere; the IN test on the allocation decides. Rows come
  // in the order of their earliest payment.
  const rows = shop.rows<Paid & { invoiceId: string }>(
    `SELECT part.value ->> 'invoiceId' AS invoiceId, data ->> 'source' AS source,
       CASE WHEN data ->> 'source' = 'OTHER' THEN data ->> 'reference' END AS reference,
       data ->> 'storeCreditOf' AS storeCreditOf,
       sum(part.value ->> 'amountPaise') AS amountPaise
     FROM records, json_each(data, '$.allocations') AS part
     WHERE business_id = :business AND kind = 'payment' AND (:only IS NULL OR instr(data, :only) > 0)
       AND part.value ->> 'invoiceId' IN (SELECT value FROM json_each(:ids))
     GROUP BY invoiceId, source, reference, storeCreditOf ORDER BY min(created_at)`,
    { ids: JSON.stringify(invoiceIds), only: others.length === 0 ? (only ?? '') : null },
  )
  // A bill without payments has no entry here, so readers need a fallback. The order of the rows
  // is kept within each bill.
  return Map.groupBy(rows, ({ invoiceId }) => invoiceId)
}

/**
 * The bill as the phones put it on paper: one set of rules draws it here and there. What a member prints
 * bears that member's own signature, if there is one.
 */
export function paperOf(
  shop: Shop,
  bill: Saved<Bill>,
  printedBy?: string,
  // Also what a colleague took: the customer would be asked for it again.
  paidParts: PaidParts = paidOn(shop.whole, bill.paidPaise === 0 ? [] : [bill.id]),
): LocalBill {
  // Names, addresses and GSTINs are read from the copies on the bill; the shop's phone and
  // registrations come from the business as it is now.
  const { sellerSnapshot: seller, buyerSnapshot: buyer } = bill
  const business = businessOf(shop)
  const profile = profileFor(business.industryType, business.tradeSections)
  // The shared helpers for stored amounts take these sums under other names than the bill has for
  // them; the lines below are renamed for the same reason.
  const stored = {
    ...bill,
    subtotalPaise: bill.taxableAmountPaise,
    taxPaise: bill.totalTaxPaise,
  }
  const lines = bill.lines.map((line) => ({
    ...line,
    lineSubtotalPaise: line.taxableAmountPaise,
  }))
  // The rates asked for are those of the invoice's day, not of the day of printing.
  const board =
    business.industryType === 'jewellery' ? boardOn(shop, indiaDay(bill.invoiceDate)) : null
  const boxes = ownBoxes(shop)
  // Charges and lines without margin facts drop out, so one margin line among three is enough for
  // onMargin. onMarginGoods also checks the length, because every is true of an empty list.
  const margins = bill.lines.flatMap((line) =>
    line.isCharge ? [] : (marginFactsOf(line.tradeFields) ?? []),
  )
  const isGold = oldItemKind(bill.tradeFields) === 'gold'
  const handedInPaise = handedInOn(shop, bill)
  // Old goods count as one more part of the payment; a value of zero adds no part, so no empty
  // entry is printed.
  const handedIn = handedInPaise > 0 ? [{ ...HANDED_IN, amountPaise: handedInPaise }] : []
  // Rows that differ in reference or store credit can still get the same source from paidSource,
  // and are then added up: 20,000 and 5,000 print as 25,000. Sources stay in the order in which
  // they first appear.
  const paid = [
    ...Map.groupBy([...(paidParts.get(bill.id) ?? []), ...handedIn], (part) =>
      paidSource(part, isGold),
    ),
  ].map(([source, parts]) => ({
    source,
    amountPaise: parts.reduce((sum, { amountPaise }) => sum + amountPaise, 0),
  }))
  const keptBack = keptBackOf(shop, [bill.id]).get(bill.id)
  // Summed before withoutKept trims the list for paidBy, and with the goods handed in: 70,000 in
  // cash and 30,000 in old gold settle a bill of 100,000, and duePairs is told so.
  const paidPaise = paid.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  // The order of the spreads matters: a field from standingOf replaces one of the same name above
  // it, and within furniture extrasOf does so to furnitureOf. Dates that are missing parse to NaN,
  // which the || turns into null. Under each line come its description, then the notes of the
  // trade, then the shop's own boxes, read from the product as it is now.
  return {
    number: bill.invoiceNumber ?? '',
    dateMs: Date.parse(bill.invoiceDate),
    documentType: bill.documentType,
    sellerRegistrationType: textOf(seller['registrationType']),
    seller: {
      tradeName: textOf(seller['tradeName']),
      legalName: textOf(seller['legalName']),
      gstin: textOf(seller['gstin']),
      stateCode: textOf(seller['stateCode']),
      address: textOf(seller['address']),
      phone: textOf(business.phone),
      registrations: shopRegistrations(business),
    },
    buyer: {
      name: textOf(buyer['displayName']) ?? 'Customer',
      gstin: textOf(buyer['gstin']),
      address: formatAddress(buyer['billingAddress']),
      phone: textOf(buyer['phone']),
      facts: keptFacts(buyer['facts']),
    },
    placeOfSupply: bill.placeOfSupplyStateCode,
    supplyType: bill.supplyType,
    exportType: bill.exportType,
    reverseCharge: bill.reverseCharge,
    ecoGstin: bill.ecoGstin ?? undefined,
    lines: bill.lines.map((line) => ({
      name: line.sourceName,
      hsnCode: line.hsnCode,
      qty: line.quantity,
      unit: line.unit ?? '',
      unitPricePaise: line.inclusivePricePaise ?? line.unitPricePaise,
      gstRateBps: line.gstRateBps,
      taxablePaise: line.taxableAmountPaise,
      taxPaise: taxOn(line),
      totalPaise: askedOnLine(bill, line.lineTotalPaise, taxOn(line)),
      discountPaise: line.discountPaise,
      isCharge: line.isCharge,
      mrpPaise: mrpOfUnit(line.mrpPaise, line.unitFactor),
      freeQty: line.freeQuantity,
      priceIncludesTax: line.priceIncludesTax,
      isLiquor: line.isLiquor,
      notes: [
        ...(line.description ? [line.description] : []),
        ...notesUnderLine(
          profile,
          {
            tradeFields: line.tradeFields ?? {},
            quantity: line.quantity,
            unit: line.unit,
            ratePaise: line.inclusivePricePaise ?? line.unitPricePaise,
            batchNo: line.batchNo,
            batchExpiry: Date.parse(line.batchExpDate ?? '') || null,
            serials: line.serialNumbers,
          },
          board,
        ),
        ...boxNotes(boxes, line.productId && products(shop).find(line.productId)?.['customFields']),
      ],
    })),
    tradePairs: [
      ...duePairs(
        {
          invoiceDate: Date.parse(bill.invoiceDate),
          dueDate: Date.parse(bill.dueDate ?? '') || null,
        },
        paidPaise >= bill.totalPaise,
      ),
      ...pairsOfBill(profile, bill, (id) => contacts(shop).find(id)?.displayName ?? ''),
    ],
    subtotalPaise: bill.taxableAmountPaise,
    landPaise: untaxedCostOfStoredBill(stored, lines, margins.length > 0),
    onMargin: margins.length > 0,
    onMarginGoods: margins.length > 0 && margins.every(({ kind }) => kind === 'GOODS'),
    pureAgentPaise: pureAgentOfStoredBill(lines),
    cessPaise: bill.cessPaise,
    roundOffPaise: bill.roundOffPaise,
    tcsPaise: bill.tcsPaise,
    totalPaise: bill.totalPaise,
    terms: textOf(bill.terms),
    paidBy: withoutKept(paid, keptBack),
    keptBack,
    cancelled: bill.status === 'CANCELLED',
    ...standingOf(shop, bill),
    furniture: {
      ...furnitureOf(shop, bill.totalPaise, printedBy),
      ...extrasOf(shop, { printedBy, soldBy: bill.salespersonUserId }),
      upiBox: upiSlip(shop, bill).upiBox,
      irnBox: irnBox(shop, bill),
    },
  }
}
