import { formatPaise } from '#/billing/units'
import { indiaDay } from '#/billing/indiaDay'
import type { RechargeClose, RechargeDay, TillCount, WalletMove } from '#/desks/recharge/rules/job'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { checkMay } from '../../frame/rights'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { tellIfLost } from '../team/tellOwner'
import { type Amount, amounts, type Source, type Voucher } from '../books/voucher'
import { type Job, jobs } from './jobs'

interface Move extends WalletMove {
  onDate: string
  /** The account that a line of the bank's statement found it in. */
  bankAccountId?: string | null
}

const moves = (shop: Shop): Records<Move> => shop.records<Move>('rechargeMove')

interface Close extends RechargeClose {
  day: string
}

const closes = (shop: Shop): Records<Close> => shop.records<Close>('rechargeClose')

interface DaySums {
  day: string
  count: number
  cashPaise: number
  onlinePaise: number
  walletPaise: number
  commissionPaise: number
}

const field = (name: string): string => `json_extract(data, '$.${name}')`
const sumIf = (when: string, of: string): string =>
  `sum(CASE WHEN ${when} THEN ${field(of)} ELSE 0 END)`

/** The provider's money in the jobs of each day. A busy counter has tens of thousands of them in a year. */
const jobSums = (shop: Shop, from: string, to: string): DaySums[] =>
  shop.rows<DaySums>(
    `SELECT ${field('onDate')} AS day, count(*) AS count,
       ${sumIf(`${field('payMode')} = 'CASH'`, 'facePaise')} AS cashPaise,
       ${sumIf(`${field('payMode')} <> 'CASH'`, 'facePaise')} AS onlinePaise,
       ${sumIf(field('useWallet'), 'facePaise')} AS walletPaise,
       ${sumIf(field('useWallet'), 'commissionPaise')} AS commissionPaise
     FROM records
     WHERE business_id = :business AND kind = 'rechargeJob' AND ${field('status')} = 'DONE'
       AND ${field('onDate')} BETWEEN :from AND :to
     GROUP BY day ORDER BY day`,
    { from, to },
  )

const sign = ({ kind }: Move): 1 | -1 => (kind === 'TOPUP' ? 1 : -1)

export function walletPaise({ whole }: Shop): number {
  const moved = moves(whole)
    .list()
    .reduce((sum, move) => sum + sign(move) * move.amountPaise, 0)
  return jobSums(whole, '', '9999-12-31').reduce(
    (sum, day) => sum - day.walletPaise + day.commissionPaise,
    moved,
  )
}

export function moveWallet(shop: Shop, sent: WalletMove): { walletPaise: number } {
  // The counter's people fill the wallet from their till; who may take no money may not take any out of it either.
  if (sent.cash) checkMay(shop, 'payments.write')
  const before = walletPaise(shop)
  if (sent.kind === 'WITHDRAW' && sent.amountPaise > before) {
    refuse(409, 'WALLET_SHORT', `Only ${formatPaise(before)} is in the wallet.`)
  }
  checkYearOpen(shop, shop.madeAt())
  if (sent.cash && sent.kind === 'TOPUP') {
    tellIfLost(shop, 'payments.write', { amountPaise: sent.amountPaise, reason: null })
  }
  moves(shop).add({ ...sent, onDate: indiaDay(shop.madeAt()) })
  return { walletPaise: walletPaise(shop) }
}

/** The cash that a day begins with: most shops leave the same change in the till each night. */
const openingOf = (shop: Shop, day: string): number =>
  closes(shop)
    .list()
    .filter((close) => close.day <= day)
    .toSorted((a, b) => (a.day < b.day ? 1 : -1))
    .find(({ openingCashPaise }) => openingCashPaise !== undefined)?.openingCashPaise ?? 0

/** The wallet, the jobs of a day, and the cash that its till should hold. */
export function rechargeDay({ whole: shop }: Shop, day: string): RechargeDay {
  const entries = jobs(shop).list({ where: { onDate: day }, newestFirst: true })
  const done = entries.filter(({ status }) => status === 'DONE')
  const sum = (paise: (job: Saved<(typeof done)[number]>) => number) =>
    done.reduce((total, job) => total + paise(job), 0)
  const inCash = (kind: WalletMove['kind']) =>
    moves(shop)
      .list({ where: { onDate: day, kind } })
      .reduce((total, { cash, amountPaise }) => total + (cash ? amountPaise : 0), 0)
  const cashJobsPaise = sum(({ payMode, facePaise, feePaise }) =>
    payMode === 'CASH' ? facePaise + feePaise : 0,
  )
  const openingCashPaise = openingOf(shop, day)
  const cashTopupsPaise = inCash('TOPUP')
  const cashWithdrawnPaise = inCash('WITHDRAW')
  return {
    day,
    walletPaise: walletPaise(shop),
    figures: {
      jobs: done.length,
      openingCashPaise,
      cashJobsPaise,
      cashTopupsPaise,
      cashWithdrawnPaise,
      expectedCashPaise: openingCashPaise + cashJobsPaise - cashTopupsPaise + cashWithdrawnPaise,
      commissionPaise: sum(({ commissionPaise }) => commissionPaise),
      feePaise: sum(({ feePaise }) => feePaise),
    },
    entries,
    close: closes(shop).first({ day }) ?? null,
  }
}

/** Counted again, the later count stands. */
export function closeDay(
  shop: Shop,
  { day, countedCashPaise, openingCashPaise = openingOf(shop, day) }: TillCount,
): RechargeDay {
  const { figures } = rechargeDay(shop, day)
  const expectedCashPaise = figures.expectedCashPaise + openingCashPaise - openingOf(shop, day)
  const differencePaise = countedCashPaise - expectedCashPaise
  const close = { day, openingCashPaise, countedCashPaise, expectedCashPaise, differencePaise }
  const before = closes(shop).first({ day })
  if (before) closes(shop).change(before.id, close)
  else closes(shop).add(close)
  return rechargeDay(shop, day)
}

const held = (paise: number): Amount => ({ account: 'advancesGiven', paise })
const money = (mode: string, paise: number): Amount => ({ account: 'money', mode, paise })

const OF_DAY = 'recharge '

/** What customers gave for the provider, and what the wallet paid of it. Fees and commissions are payments. */
export const rechargeSource: Source = {
  type: 'recharge',

  // What the customer gave for the provider is no payment, and as much cash.
  received: {
    kind: 'rechargeJob',
    paiseIn: ({ status, facePaise }: Job) => (status === 'DONE' ? facePaise : 0),
  },

  place: (shop, id, bankAccountId) => void moves(shop).change(id, { bankAccountId }),
  canPlace: (id) => !id.startsWith(OF_DAY),

  vouchers: (shop, { from, to, contactId }) => {
    if (contactId) return []
    const voucher = (
      id: string,
      day: string,
      narration: string,
      amountPaise: number,
      posted: Amount[],
    ): Voucher => ({
      type: 'recharge',
      id,
      day,
      narration,
      amountPaise,
      number: null,
      contactId: null,
      partyName: null,
      postings: posted.map((amount) => ({ ...amount, day, contactId: null })),
    })
    const days = jobSums(shop, from, to).map((sums) => {
      const { day, count, cashPaise, onlinePaise, commissionPaise } = sums
      const facePaise = cashPaise + onlinePaise
      return voucher(
        OF_DAY + day,
        day,
        `${count} recharges and payments`,
        facePaise,
        amounts(
          money('CASH', cashPaise),
          money('UPI', onlinePaise),
          money('BANK', sums.walletPaise - facePaise),
          held(commissionPaise - sums.walletPaise),
          // It came into the wallet, not to the bank.
          money('OTHER', 0 - commissionPaise),
        ),
      )
    })
    const moved = moves(shop)
      .list()
      .filter(({ onDate }) => from <= onDate && onDate <= to)
      .map((move) => {
        const paise = sign(move) * move.amountPaise
        return voucher(
          move.id,
          move.onDate,
          move.kind === 'TOPUP' ? 'Put in the recharge wallet' : 'Taken out of the recharge wallet',
          move.amountPaise,
          [
            held(paise),
            {
              ...money(move.cash ? 'CASH' : 'BANK', 0 - paise),
              bankAccountId: move.bankAccountId,
            },
          ],
        )
      })
    return [...days, ...moved]
  },
}
