import { addDays } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { creditOn, enteredTypes, paiseOn, sumsOf } from '../books/books'
import { valuesOf, WITH_OPEN_BILLS } from '../books/heads'
import { openingsOfCustomers } from '../purchases/paidBefore'
import { owedForOldItems } from '../registers/oldItems'
import { owedBack, owedBackAt } from './dues'
import { moneyOnAccount } from './owedInAll'
import { lessSetOffs } from './setOffs'
import {
  ALL_DAYS,
  type Asked,
  type Days,
  type GroupBy,
  type Sum,
  type TaxHead,
  type VoucherType,
} from '../books/voucher'

/**
 * What a shop's screens and reports say of a period. Every figure is read from the books, so that no two
 * screens differ: cancelled bills are out, credit notes are off, money that no bill has used is an advance.
 */
export interface Figures {
  /** With their taxes, less what came back. */
  salesPaise: number
  /** The part of it that came back. */
  returnsPaise: number
  /** Sales before GST. */
  netSalesPaise: number
  gst: Record<'cgstPaise' | 'sgstPaise' | 'igstPaise' | 'cessPaise', number>
  billCount: number
  /** Old goods that paid a bill too, and nothing that the shop itself has paid of it, such as a bonus. */
  collectedPaise: number
  /** Money in by how it came: "CASH", "UPI" … */
  byMode: Record<string, number>
  /** What running the shop cost, without the GST that comes back. */
  expensesPaise: number
  /** GST on what the shop bought, that is taken off what it owes. */
  inputGstPaise: number
  /** The same by its taxes: not every credit pays for every tax. */
  inputGst: Record<'cgstPaise' | 'sgstPaise' | 'igstPaise', number>
  /** GST on what the shop bought, that it owes itself: no credit pays for it. */
  reverseCharge: Figures['gst']
  /** Money out, to suppliers and for expenses, and the cash in it. */
  paidOutPaise: number
  paidOutInCashPaise: number
}

export const SALES: VoucherType[] = ['invoice', 'sales-debit-note', 'credit-note']
/** Tax is owed on what came in beside the sales, too, and on services before their bill. */
const TAXED: VoucherType[] = [...SALES, 'other-income', 'advance-tax']
const MONEY_IN: VoucherType[] = ['payment', 'refund']
const BOUGHT: VoucherType[] = ['purchase', 'debit-note', 'expense']
const MONEY_OUT: VoucherType[] = [
  ...(['purchase', 'supplier-payment', 'expense', 'loan-repayment'] as const),
  // What a driver spends is paid by his advance.
  'driver-advance',
  'milk',
]

function figuresIn(sums: readonly Sum[]): Figures {
  const owedOn = (types: VoucherType[], taxes: TaxHead[]): number =>
    taxes.reduce((sum, tax) => sum + creditOn(sums, { types, account: 'gst', tax }), 0)
  const taxed = (...taxes: TaxHead[]): number => owedOn(TAXED, taxes)
  const onReverse = (...taxes: TaxHead[]): number => owedOn(BOUGHT, taxes)
  const claimed = (...taxes: ('CGST' | 'SGST' | 'UTGST' | 'IGST')[]): number =>
    taxes.reduce((sum, tax) => sum + paiseOn(sums, { types: BOUGHT, account: 'inputGst', tax }), 0)
  const byMode: Record<string, number> = {}
  for (const { type, amounts } of sums) {
    if (!MONEY_IN.includes(type)) continue
    for (const { account, mode = 'OTHER', paise } of amounts) {
      if (account === 'money') byMode[mode] = (byMode[mode] ?? 0) + paise
    }
  }
  return {
    salesPaise: paiseOn(sums, { types: SALES, account: 'receivables' }),
    returnsPaise: creditOn(sums, { types: ['credit-note'], account: 'receivables' }),
    netSalesPaise:
      creditOn(sums, { types: SALES, account: 'sales' }) +
      creditOn(sums, { types: SALES, account: 'salesReturns' }),
    gst: {
      cgstPaise: taxed('CGST'),
      // A union territory's tax stands in the place of a state's.
      sgstPaise: taxed('SGST', 'UTGST'),
      igstPaise: taxed('IGST'),
      cessPaise: taxed('CESS'),
    },
    billCount: sums.reduce((all, { type, count }) => all + (type === 'invoice' ? count : 0), 0),
    collectedPaise: paiseOn(sums, { types: MONEY_IN, account: 'money' }),
    byMode,
    expensesPaise: paiseOn(sums, { account: 'expenses' }),
    inputGstPaise: paiseOn(sums, { types: BOUGHT, account: 'inputGst' }),
    inputGst: {
      cgstPaise: claimed('CGST'),
      sgstPaise: claimed('SGST', 'UTGST'),
      igstPaise: claimed('IGST'),
    },
    // What was paid to the government for it names none of its taxes.
    reverseCharge: {
      cgstPaise: onReverse('CGST'),
      sgstPaise: onReverse('SGST', 'UTGST'),
      igstPaise: onReverse('IGST'),
      cessPaise: onReverse('CESS'),
    },
    paidOutPaise: creditOn(sums, { types: MONEY_OUT, account: 'money' }),
    paidOutInCashPaise: creditOn(sums, { types: MONEY_OUT, account: 'money', mode: 'CASH' }),
  }
}

/** Reports, like returns, go by the days that stand on the documents. */
const asDated = <Of extends Asked>(asked: Of): Of => ({ asDated: true, ...asked })

/** Sales before GST alone: payments, of which there are as many, are not read. */
export const netSalesOf = (shop: Shop, days: Days): number =>
  figuresIn(sumsOf(shop, asDated(days), 'all', SALES)).netSalesPaise

/** What suppliers have charged for goods, less what went back to them. */
export const purchasesOf = (shop: Shop, asked: Asked): number =>
  creditOn(sumsOf(shop, asDated(asked), 'all', ['purchase', 'debit-note']), { account: 'payables' })

/** Sales before GST of each day. */
export const netSalesByDay = (shop: Shop, days: Days): Map<string, number> =>
  new Map([...figuresBy(shop, days, 'day', SALES)].map(([day, one]) => [day, one.netSalesPaise]))

/** What an account held when it was counted is no figure of any period, and all years before are added up for it. */
export const figuresOf = (shop: Shop, days: Asked): Figures =>
  figuresIn([
    ...sumsOf(shop, asDated(days), 'all', enteredTypes()),
    ...lessSetOffs(shop, days, 'all'),
  ])

/** The documents that bear GST: a shop has as many payments again. */
export const WITH_GST: readonly VoucherType[] = [...TAXED, ...BOUGHT]

/** The same for each day, each month "2026-12", or each party's id; where nothing happened there is none. */
export function figuresBy(
  shop: Shop,
  days: Days,
  by: Exclude<GroupBy, 'all'>,
  types?: readonly VoucherType[],
): Map<string, Figures> {
  const sums = [
    ...sumsOf(shop, asDated(days), by, types ?? enteredTypes()),
    ...(types ? [] : lessSetOffs(shop, days, by)),
  ]
  const groups = Map.groupBy(sums, ({ group }) => group)
  return new Map([...groups].map(([group, sums]) => [group, figuresIn(sums)]))
}

interface Owed {
  /** On bills. */
  receivablePaise: number
  /** Before the shop kept its books here. */
  openingPaise: number
  /** Held for customers: money that no bill has used. */
  advancesPaise: number
}

/** What a customer was owed from before, and has got, is no bill of theirs. */
export const FROM_BEFORE: VoucherType[] = ['opening-balance', 'supplier-payment']

const owedIn = (sums: readonly Sum[]): Owed => {
  const openingPaise = paiseOn(sums, { types: FROM_BEFORE, account: 'receivables' })
  return {
    openingPaise,
    receivablePaise: paiseOn(sums, { account: 'receivables' }) - openingPaise,
    advancesPaise: creditOn(sums, { account: 'advances' }),
  }
}

/** What is owed back for goods that returned is held like an advance, and lowers nobody's dues. */
const withOwedBack = (owed: Owed, backPaise: number): Owed => ({
  ...owed,
  receivablePaise: owed.receivablePaise + backPaise,
  advancesPaise: owed.advancesPaise + backPaise,
})

const owedNow = (shop: Shop, contactId?: string): Owed =>
  withOwedBack(
    owedIn(sumsOf(shop, { ...ALL_DAYS, ...(contactId && { contactId }) })),
    owedBack(shop, contactId),
  )

/** What customers owed at the end of a day; now, without one. */
export const owedAt = (shop: Shop, to?: string): Owed =>
  to === undefined
    ? owedNow(shop)
    : withOwedBack(owedIn(sumsOf(shop, { ...ALL_DAYS, to })), owedBackAt(shop, to))

/** What one party owes now. */
export const owedBy = (shop: Shop, contactId: string): Owed => owedNow(shop, contactId)

/** The money that no bill has used and that is not held for one thing alone, by whose it is. */
const ON_ACCOUNT = `
  SELECT id, json_extract(data, '$.contactId') AS contactId,
    date(json_extract(data, '$.receivedAt'), '+330 minutes') AS day,
    -json_extract(data, '$.unappliedAmountPaise') AS paise
  FROM records
  WHERE business_id = :business AND kind = 'payment'
    AND json_extract(data, '$.unappliedAmountPaise') > 0
    AND json_extract(data, '$.heldFor') IS NULL AND json_extract(data, '$.status') <> 'CANCELLED'`

interface Held {
  id: string
  contactId: string | null
  day: string
  /** Below zero. */
  paise: number
}

/** What each party owes now, less what is held for them: as the books have it, from what is still open alone. */
export function standingNow(shop: Shop): Map<string, number> {
  const standing = new Map<string, number>()
  const add = (contactId: string | null, paise: number) =>
    standing.set(contactId ?? '', (standing.get(contactId ?? '') ?? 0) + paise)
  const open = shop.rows<{ contactId: string; paise: number }>(
    `${WITH_OPEN_BILLS} SELECT contactId, sum(balanceDuePaise) AS paise FROM bill GROUP BY contactId`,
    valuesOf(ALL_DAYS),
  )
  const held = shop.rows<Held>(ON_ACCOUNT)
  for (const { contactId, paise } of [...open, ...held]) add(contactId, paise)
  for (const [contactId, paise] of owedForOldItems(shop)) add(contactId, -paise)
  for (const [id, paise] of openingsOfCustomers(shop)) add(id, paise)
  return standing
}

/**
 * What customers owed in all at the end of an earlier day, each one's advances off it: what they owe now, less what
 * came since. All years before it need not be added up.
 */
export function owedInAllAt(shop: Shop, to: string): number {
  const standing = standingNow(shop)
  const since = { from: addDays(to, 1) ?? to, to: ALL_DAYS.to }
  for (const { group, amounts } of sumsOf(shop, asDated(since), 'contact')) {
    for (const { account, paise } of amounts) {
      if (account !== 'receivables' && account !== 'advances') continue
      standing.set(group, (standing.get(group) ?? 0) - paise)
    }
  }
  // An advance that waits for the bill of its order pays no other one, and a stranger's money no other one's.
  const onAccount = new Set(moneyOnAccount(shop).map(({ id }) => id))
  for (const { id, contactId, day, paise } of shop.rows<Held>(ON_ACCOUNT)) {
    if (!contactId || day > to || onAccount.has(id)) continue
    standing.set(contactId, (standing.get(contactId) ?? 0) - paise)
  }
  return sumOf([...standing.values()], (paise) => Math.max(0, paise))
}
