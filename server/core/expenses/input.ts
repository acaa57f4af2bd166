import { z } from 'zod'
import { estimateTaxPaise } from '#/billing/units'
import { anyDay, bps, paise, text } from '../../frame/input'
import type { Shop } from '../../frame/shop'
import { TDS_RULES } from '../banking/tds'
import { businessOf } from '../business/business'
import { calledSo } from '../parties/calledSo'
import { contacts } from '../parties/parties'
import { taxHeads } from '../rates/taxHeads'
import type { Entry, Expense, KeptBack } from './entries'

/** Null or an empty text takes away what was there; what is not sent stays as it is. */
const words = (longest: number) =>
  z
    .string()
    .trim()
    .max(longest)
    .nullish()
    .transform((sent) => (sent === undefined ? undefined : sent || null))

const money = {
  taxablePaise: paise,
  gstRateBps: bps,
  category: words(80),
}

/** Whether it pays what is owed: null where nobody was asked yet, and none where nobody will be. */
const paysDebt = z.boolean().nullish()
/** The question that was answered with it, as it was sent. Older phones don't tell. */
const answers = z.string().optional()

const mode = z.enum(['CASH', 'UPI', 'BANK', 'CARD', 'CHEQUE', 'OTHER'])

export const expenseInput = z.object({
  ...money,
  expenseDate: anyDay,
  paymentSource: mode,
  bankAccountId: words(100),
  itcDecision: z.enum(['ALLOW', 'BLOCK']).nullish(),
  vendorName: words(191),
  vehicleNo: words(30),
  contractProjectId: words(100),
  paysDebt,
  answers,
  tdsPaise: paise.optional(),
  tdsSection: text(20).optional(),
  tdsRateBps: bps.optional(),
  tdsBasePaise: paise.optional(),
  tdsDeclaration: text(20).optional(),
  tdsDeclarationPan: text(10).optional(),
  tdsOverrideCode: z.enum(TDS_RULES).optional(),
  tdsOverrideReason: text(300).optional(),
})

export const incomeInput = z.object({
  ...money,
  incomeDate: anyDay,
  receiptSource: mode,
  payerName: words(191),
  paysDebt,
  answers,
})

export const voidInput = z.object({ reason: text(300) })

/** An amount with its tax, which the server works out itself. */
export function withTax(
  shop: Shop,
  taxablePaise: number,
  gstRateBps: number,
  fromState = businessOf(shop).stateCode,
  gstPaise = estimateTaxPaise(taxablePaise, gstRateBps),
) {
  return {
    taxablePaise,
    gstRateBps,
    gstPaise,
    totalPaise: taxablePaise + gstPaise,
    taxes: taxHeads(shop, fromState, [gstPaise]),
  }
}

/** Money of which nothing was typed yet. */
export const emptyEntry = (shop: Shop, day: string): Entry => ({
  ...withTax(shop, 0, 0),
  day,
  mode: 'OTHER',
  category: null,
  partyName: null,
  voidedAt: null,
  voidReason: null,
})

export const emptyExpense = (shop: Shop, day: string): Expense => ({
  ...emptyEntry(shop, day),
  ...keptBack({}),
  vendorGstin: null,
  bankAccountId: null,
  itcDecision: null,
  contractProjectId: null,
  vehicleNo: null,
})

/**
 * The same of what the shop has earned: as on its bills, CGST is the same as SGST, and an odd paisa of what was
 * paid is rounding.
 */
export function withOwnTax(shop: Shop, taxablePaise: number, gstRateBps: number) {
  const amounts = withTax(shop, taxablePaise, gstRateBps)
  const gstPaise = amounts.gstPaise - (amounts.gstPaise % 2)
  return { ...amounts, gstPaise, taxes: taxHeads(shop, businessOf(shop).stateCode, [gstPaise]) }
}

/**
 * Of the shop's own supplier of that name: nobody types a GSTIN for tea. A marketplace charges its fee, too, and stands
 * among the customers.
 */
export function gstinOf(shop: Shop, vendorName: string | null): string | null {
  if (!vendorName) return null
  const parties = contacts(shop).list({ where: { isActive: true } })
  const suppliers = parties.filter(({ type }) => type !== 'CUSTOMER')
  const [supplier] = calledSo(suppliers, vendorName)
  if (supplier) return supplier.gstin || null
  const [customer, ...namesakes] = calledSo(parties, vendorName)
  return (namesakes.length === 0 && customer?.gstin) || null
}

/** What was sent of the tax that was kept back. Its amount alone takes off what was kept before. */
export function keptBack(sent: {
  [Field in keyof KeptBack]?: KeptBack[Field] | null | undefined
}): KeptBack {
  return {
    tdsPaise: sent.tdsPaise ?? 0,
    tdsSection: sent.tdsSection ?? null,
    tdsRateBps: sent.tdsRateBps ?? null,
    tdsBasePaise: sent.tdsBasePaise ?? null,
    tdsDeclaration: sent.tdsDeclaration ?? null,
    tdsDeclarationPan: sent.tdsDeclarationPan ?? null,
    tdsOverrideCode: sent.tdsOverrideCode ?? null,
    tdsOverrideReason: sent.tdsOverrideReason ?? null,
  }
}
