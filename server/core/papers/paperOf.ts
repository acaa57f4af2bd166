import { formatAddress } from '#/billing/address'
import { indiaDay } from '#/billing/indiaDay'
import { marginFactsOf } from '#/billing/marginScheme'
import { shopRegistrations } from '#/billing/shopRegistrations'
import { pureAgentOfStoredBill, untaxedCostOfStoredBill } from '#/sell/issued/render/storedAmounts'
import { notesUnderLine, pairsOfBill } from '#/sell/issued/render/tradeOnPaper'
import type { LocalBill, PaidPart } from '#/sell/issued/types'
import { profileFor } from '#/trade/rules/profileFor'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { businessOf } from '../business'
import { boardOn } from '../metalRates'
import { contacts } from '../parties'
import { payments } from '../payments'
import { irnBox } from './irnBox'
import { extrasOf, furnitureOf } from './furniture'
import { oldBalanceOf } from './oldBalance'
import { upiSlip } from './upiSlip'

const textOf = (value: unknown): string | null => (typeof value === 'string' && value) || null

function paidBy(shop: Shop, invoiceId: string): PaidPart[] {
  const sums = new Map<string, number>()
  for (const { source, allocations } of payments(shop).list()) {
    for (const { invoiceId: paid, amountPaise } of allocations) {
      if (paid === invoiceId) sums.set(source, (sums.get(source) ?? 0) + amountPaise)
    }
  }
  return Array.from(sums, ([source, amountPaise]) => ({ source, amountPaise }))
}

/**
 * The bill as the phones put it on paper: one set of rules draws it here and there. What a member prints
 * bears that member's own signature, if there is one.
 */
export function paperOf(shop: Shop, bill: Saved<Bill>, printedBy?: string): LocalBill {
  const { sellerSnapshot: seller, buyerSnapshot: buyer } = bill
  const business = businessOf(shop)
  const profile = profileFor(business.industryType, business.tradeSections)
  const stored = {
    ...bill,
    subtotalPaise: bill.taxableAmountPaise,
    taxPaise: bill.totalTaxPaise,
  }
  const lines = bill.lines.map((line) => ({
    ...line,
    lineSubtotalPaise: line.taxableAmountPaise,
  }))
  const board =
    business.industryType === 'jewellery' ? boardOn(shop, indiaDay(bill.invoiceDate)) : null
  const margins = bill.lines.flatMap((line) =>
    line.isCharge ? [] : (marginFactsOf(line.tradeFields) ?? []),
  )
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
      registrations: shopRegistrations(business),
    },
    buyer: {
      name: textOf(buyer['displayName']) ?? 'Customer',
      gstin: textOf(buyer['gstin']),
      address: formatAddress(buyer['billingAddress']),
      phone: textOf(buyer['phone']),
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
      taxPaise: line.cgstPaise + line.sgstPaise + line.utgstPaise + line.igstPaise,
      totalPaise: line.lineTotalPaise,
      discountPaise: line.discountPaise,
      isCharge: line.isCharge,
      mrpPaise: line.mrpPaise,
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
      ],
    })),
    tradePairs: pairsOfBill(profile, bill, (id) => contacts(shop).find(id)?.displayName ?? ''),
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
    paidBy: paidBy(shop, bill.id),
    cancelled: bill.status === 'CANCELLED',
    furniture: {
      ...furnitureOf(shop, bill.totalPaise, printedBy),
      ...extrasOf(shop, { printedBy, soldBy: bill.salespersonUserId }),
      upiBox: upiSlip(shop, bill).upiBox,
      oldBalancePaise: oldBalanceOf(shop, bill),
      irnBox: irnBox(shop, bill),
    },
  }
}
