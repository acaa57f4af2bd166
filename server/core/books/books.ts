import { watchChanges } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { trusted } from '../../frame/trusted'
import { checkMayLower } from '../payments/receivedMoney'
import { ACCOUNTS, type Account } from './accounts'
import { billSource } from './bills'
import { BOOK_INDEXES } from './heads'
import { MONTH_TABLES } from './keptMonths'
import { OPENING_INDEX, openingSource } from './openings'
import { oldBillSource } from './oldBills'
import { paymentSource, refundSource } from './payments'
import { addUp, isAsked } from './sums'
import {
  ALL_DAYS,
  type Amount,
  type Asked,
  type Bought,
  type Days,
  type GroupBy,
  type Received,
  type Sold,
  type Source,
  type Sum,
  type TaxedIncome,
  type Voucher,
  type VoucherType,
} from './voucher'

export const BOOK_TABLES = BOOK_INDEXES + OPENING_INDEX + MONTH_TABLES

const SOURCES: Source[] = [openingSource, oldBillSource, billSource, paymentSource, refundSource]

/**
 * Whatever else a shop books hands over how the books read it, once, when it loads. All ledgers, balances
 * and figures have it from then on:
 *
 *     keepInBooks({ type: 'expense', vouchers: (shop) => expenses(shop).list().map(voucherOf) })
 */
export function keepInBooks(...sources: Source[]): void {
  SOURCES.push(...sources)
  for (const { received } of sources) if (received) keepReceived(received)
}

function keepReceived({ kind, paiseIn }: Received): void {
  const paise = (record: object | null) => (record ? paiseIn(trusted<never>(record)) : 0)
  watchChanges(kind, ({ before, after, can }) => {
    if (paise(after) < paise(before)) checkMayLower({ can })
  })
}

const asBooked = (shop: Shop, asked: Asked, sources: readonly Source[]): Voucher[] =>
  sources
    .flatMap((source) => source.vouchers(shop, asked))
    .filter(({ postings }) => postings.some((posting) => isAsked(posting, asked)))
    .toSorted((a, b) => (a.day === b.day ? 0 : a.day < b.day ? -1 : 1))

/** Every document with postings on these days, the oldest first: the day book, and all ledgers. */
export const vouchersOf = (shop: Shop, asked: Asked): Voucher[] => asBooked(shop, asked, SOURCES)

/** The same of some kinds alone. */
export const vouchersOfTypes = (
  shop: Shop,
  asked: Asked,
  types: readonly VoucherType[],
): Voucher[] =>
  asBooked(
    shop,
    asked,
    SOURCES.filter(({ type }) => types.includes(type)),
  )

/** All kinds of documents but what was there before the books began. */
export const enteredTypes = (): VoucherType[] =>
  SOURCES.flatMap(({ type }) => (type === 'opening-balance' ? [] : type))

/** Those that can move money. Not the bills, which a shop has most of: the money for them is in payments. */
export const movingTypes = (): VoucherType[] =>
  enteredTypes().filter((type) => type !== billSource.type)

/** How a document is told where its money is; undefined for one that cannot keep it. */
export const placing = ({ type, id }: Pick<Voucher, 'type' | 'id'>): Source['place'] =>
  SOURCES.find((source) => source.type === type && source.place && (source.canPlace?.(id) ?? true))
    ?.place

/** The same documents added up, which takes tens of milliseconds for 50,000 bills. */
export const sumsOf = (
  shop: Shop,
  asked: Asked,
  by: GroupBy = 'all',
  types?: readonly VoucherType[],
): Sum[] =>
  SOURCES.filter(({ type }) => !types || types.includes(type)).flatMap(
    ({ sums, vouchers }) => sums?.(shop, asked, by) ?? addUp(vouchers(shop, asked), asked, by),
  )

/** Every line that was sold or came back on these days, one at a time: a year has too many to hold. */
export function* soldLines(
  shop: Shop,
  days: Days,
  types?: readonly VoucherType[],
): Generator<Sold> {
  for (const { type, sold } of SOURCES) {
    if (sold && (!types || types.includes(type))) yield* sold(shop, { ...days, asDated: true })
  }
}

/** The same on the days on which the books have them: what they earned there. */
export function* earnedLines(shop: Shop, days: Days): Generator<Sold> {
  for (const { sold } of SOURCES) if (sold) yield* sold(shop, days)
}

export function* boughtLines(shop: Shop, days: Days): Generator<Bought> {
  for (const { bought } of SOURCES) if (bought) yield* bought(shop, days)
}

export function* taxedIncome(shop: Shop, days: Days): Generator<TaxedIncome> {
  for (const { taxedIncome: read } of SOURCES) if (read) yield* read(shop, days)
}

interface Wanted extends Partial<Omit<Amount, 'paise'>> {
  types?: readonly Sum['type'][]
}

/** What some sums come to on an account: debits less credits. */
export const paiseOn = (sums: readonly Sum[], { types, account, tax, mode }: Wanted): number =>
  sums
    .filter((sum) => !types || types.includes(sum.type))
    .flatMap((sum) => sum.amounts)
    .filter(
      (amount) =>
        (!account || amount.account === account) &&
        (!tax || amount.tax === tax) &&
        (!mode || amount.mode === mode),
    )
    .reduce((total, { paise }) => total + paise, 0)

/** Credits less debits: what the shop earned, or owes. */
export const creditOn = (sums: readonly Sum[], wanted: Wanted): number => 0 - paiseOn(sums, wanted)

export interface Balance {
  account: Account
  code: string
  name: string
  /** A debit is above zero. */
  paise: number
}

/** Every account with its balance at the end of a day, in the order of the chart. They come to zero. */
export function balancesAt(shop: Shop, day: string): Balance[] {
  const sums = sumsOf(shop, { ...ALL_DAYS, to: day })
  return Object.entries(ACCOUNTS).map(([name, { code, name: title }]) => {
    const account = name as Account
    return { account, code, name: title, paise: paiseOn(sums, { account }) }
  })
}
