import { kindWord, type RechargeKind } from '#/desks/recharge/rules/job'
import type { Shop } from '../../frame/shop'
import { addUp } from '../books/sums'
import {
  ALL_DAYS,
  type Amount,
  amounts,
  type Days,
  isWithin,
  type Source,
  type Voucher,
} from '../books/voucher'
import { type Job, jobs } from './jobs'
import { moves, sign } from './walletMoves'

/** Jobs of a day whose money went the same way, or a single one. */
interface Given {
  day: string
  /** Of those in which a provider got money. */
  count: number
  facePaise: number
  commissionPaise: number
  isOnline: 0 | 1
  isByWallet: 0 | 1
  /** Where a bank's statement has told of it. */
  receivedIn: string | null
  paidFrom: string | null
}

interface Single extends Given, Pick<Job, 'number' | 'provider'> {
  id: string
  kind: RechargeKind
  customerName: string | null
}

const field = (name: string): string => `json_extract(data, '$.${name}')`

const WAY = `${field('onDate')} AS day, ${field('payMode')} <> 'CASH' AS isOnline,
  ${field('useWallet')} AS isByWallet, ${field('receivedIn')} AS receivedIn, ${field('paidFrom')} AS paidFrom`

const DONE = `FROM records WHERE business_id = :business AND kind = 'rechargeJob'
  AND ${field('status')} = 'DONE' AND ${field('onDate')} BETWEEN :from AND :to`

/** The provider's money in the jobs of each day. A busy counter has tens of thousands of them in a year. */
const daysOf = (shop: Shop, { from, to }: Days): Given[] =>
  shop.rows<Given>(
    `SELECT ${WAY}, sum(${field('facePaise')} > 0) AS count, sum(${field('facePaise')}) AS facePaise,
       sum(${field('commissionPaise')}) AS commissionPaise
     ${DONE} GROUP BY day, isOnline, isByWallet, receivedIn, paidFrom ORDER BY day`,
    { from, to },
  )

/** Those that a bank's statement has a line of. */
const transfersOf = (shop: Shop, { from, to }: Days): Single[] =>
  shop.rows<Single>(
    `SELECT ${WAY}, id, 1 AS count, ${field('facePaise')} AS facePaise, 0 AS commissionPaise,
       ${['number', 'provider', 'kind', 'customerName'].map((name) => `${field(name)} AS ${name}`).join(', ')}
     ${DONE} AND ${field('facePaise')} > 0 AND (${field('payMode')} <> 'CASH' OR NOT ${field('useWallet')})
     ORDER BY day, rowid`,
    { from, to },
  )

export function walletPaise({ whole }: Shop): number {
  const moved = moves(whole)
    .list()
    .reduce((sum, move) => sum + sign(move) * move.amountPaise, 0)
  return daysOf(whole, ALL_DAYS).reduce(
    (sum, { isByWallet, commissionPaise, facePaise }) =>
      isByWallet ? sum + commissionPaise - facePaise : sum,
    moved,
  )
}

/** Lies in the wallet, or is on its way to a provider. */
const held = (paise: number): Amount => ({ account: 'advancesGiven', paise })
const money = (mode: string, paise: number, bankAccountId: string | null = null): Amount => ({
  account: 'money',
  mode,
  paise,
  bankAccountId,
})

type Known = Pick<Voucher, 'id' | 'day' | 'narration' | 'amountPaise'> & Partial<Voucher>

const voucher = (known: Known, ...posted: Amount[]): Voucher[] =>
  known.amountPaise === 0
    ? []
    : [
        {
          type: 'recharge',
          number: null,
          contactId: null,
          partyName: null,
          ...known,
          postings: amounts(...posted).map((one) => ({ ...one, day: known.day, contactId: null })),
        },
      ]

const A_DAY = 'recharge '
/** Behind the id of a job: what the provider got for it. */
export const PAID = ' paid'

/** What was given in cash is in the drawer as one sum, and the commissions are in the wallet. */
function ofDay(day: string, all: readonly Given[]): Voucher[] {
  const inCash = all.filter(({ isOnline }) => !isOnline)
  const sum = (some: readonly Given[], name: 'count' | 'facePaise' | 'commissionPaise') =>
    some.reduce((total, one) => total + one[name], 0)
  const [count, cashPaise] = [sum(inCash, 'count'), sum(inCash, 'facePaise')]
  const commissionPaise = sum(
    all.filter(({ isByWallet }) => isByWallet),
    'commissionPaise',
  )
  const narration = `${count} recharges and payments`
  return [
    ...voucher(
      { id: `${A_DAY}${day}`, day, narration, amountPaise: cashPaise },
      money('CASH', cashPaise),
      held(0 - cashPaise),
    ),
    ...voucher(
      {
        id: `${A_DAY}commission ${day}`,
        day,
        narration: 'Commission in the recharge wallet',
        amountPaise: commissionPaise,
      },
      held(commissionPaise),
      // It came into the wallet, not to the bank.
      money('OTHER', 0 - commissionPaise),
    ),
  ]
}

/** Each transfer is a line of the bank's: what a customer paid online, and what a provider got without the wallet. */
function ofTransfer(given: Given & Partial<Single>): Voucher[] {
  const { id = '', day, count, facePaise, kind, provider = '', customerName, number } = given
  const known = {
    day,
    count,
    number: number ?? null,
    narration: kind ? `${kindWord(kind)}: ${provider}` : null,
    amountPaise: facePaise,
  }
  return [
    ...(given.isOnline
      ? voucher(
          { ...known, id, partyName: customerName ?? null },
          money('UPI', facePaise, given.receivedIn),
          held(0 - facePaise),
        )
      : []),
    ...(given.isByWallet
      ? []
      : voucher(
          { ...known, id: `${id}${PAID}`, partyName: provider },
          held(facePaise),
          money('BANK', 0 - facePaise, given.paidFrom),
        )),
  ]
}

const ofWallet = (shop: Shop, days: Days): Voucher[] =>
  moves(shop)
    .list()
    .filter(({ onDate }) => isWithin(onDate, days))
    .flatMap((move) => {
      const { id, onDate: day, kind, amountPaise, cash, bankAccountId = null } = move
      const paise = sign(move) * amountPaise
      const narration =
        kind === 'TOPUP' ? 'Put in the recharge wallet' : 'Taken out of the recharge wallet'
      return voucher(
        { id, day, narration, amountPaise },
        held(paise),
        money(cash ? 'CASH' : 'BANK', 0 - paise, bankAccountId),
      )
    })

const vouchersOf = (shop: Shop, days: Days, transfers?: readonly Single[]): Voucher[] => {
  const given = daysOf(shop, days)
  return [
    ...[...Map.groupBy(given, ({ day }) => day)].flatMap(([day, all]) => ofDay(day, all)),
    ...(transfers ?? given).flatMap(ofTransfer),
    ...ofWallet(shop, days),
  ]
}

/** What customers gave for the provider, and what the wallet paid of it. Fees and commissions are payments. */
export const rechargeSource: Source = {
  type: 'recharge',

  // What the customer gave for the provider is no payment, and as much cash.
  received: {
    kind: 'rechargeJob',
    paiseIn: ({ status, facePaise }: Job) => (status === 'DONE' ? facePaise : 0),
  },

  vouchers: (shop, asked) =>
    asked.contactId ? [] : vouchersOf(shop, asked, transfersOf(shop, asked)),
  sums: (shop, asked, by) => (asked.contactId ? [] : addUp(vouchersOf(shop, asked), asked, by)),

  canPlace: (id) => !id.startsWith(A_DAY),
  place: (shop, id, bankAccountId) => {
    if (moves(shop).find(id)) moves(shop).change(id, { bankAccountId })
    else if (!id.endsWith(PAID)) jobs(shop).change(id, { receivedIn: bankAccountId })
    else jobs(shop).change(id.slice(0, -PAID.length), { paidFrom: bankAccountId })
  },
}
