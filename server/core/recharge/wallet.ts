/*
 * Keeps the moves of a shop's recharge wallet and reckons the cash its till should hold each day.
 * A move is written once its checks have passed, and one in cash is also told to the till's shift.
 * The figures of a day are summed afresh from its jobs and moves, while a close keeps what was
 * counted and expected then. The opening cash kept in a close carries on to later days until
 * another close says otherwise.
 */
import { formatPaise } from '#/billing/units'
import { indiaDay } from '#/billing/indiaDay'
import type { RechargeClose, RechargeDay, TillCount, WalletMove } from '#/desks/recharge/rules/job'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { checkMay } from '../../frame/rights'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { tellIfLost } from '../team/tellOwner'
import { paidOutHere } from '../till/shiftRecords'
import { walletPaise } from './books'
import { jobs } from './jobs'
import { moves, sign } from './walletMoves'

interface Close extends RechargeClose {
  /**
   * Compared as text to find the latest close, so days must sort in date order.
   */
  day: string
}

const closes = (shop: Shop): Records<Close> => shop.records<Close>('rechargeClose')

export function moveWallet(shop: Shop, sent: WalletMove): { walletPaise: number } {
  // The counter's people fill the wallet from their till; who may take no money may not take any out of it either.
  if (sent.cash) checkMay(shop, 'payments.write')
  const before = walletPaise(shop)
  // Taking out exactly what is there passes and leaves zero.
  if (sent.kind === 'WITHDRAW' && sent.amountPaise > before) {
    refuse(409, 'WALLET_SHORT', `Only ${formatPaise(before)} is in the wallet.`)
  }
  checkYearOpen(shop, shop.madeAt())
  if (sent.cash && sent.kind === 'TOPUP') {
    tellIfLost(shop, 'payments.write', { amountPaise: sent.amountPaise, reason: null })
  }
  moves(shop).add({ ...sent, onDate: indiaDay(shop.madeAt()) })
  // Filling the wallet with 50000 paise takes +50000 out of the till; a withdrawal gives -50000,
  // so the cash comes back in.
  if (sent.cash) paidOutHere(shop, sign(sent) * sent.amountPaise)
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
  // Jobs of any other status are still listed in the entries, but count in no figure.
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
  // The day's own close comes first, then the nearest earlier one that has an opening; with none
  // it is 0.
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
  // Swaps the opening within the sum: 1300 expected with 1000 at the start becomes 1500 when 1200
  // is sent. This must come before the close is written, as that changes what openingOf finds.
  const expectedCashPaise = figures.expectedCashPaise + openingCashPaise - openingOf(shop, day)
  // Below zero when the till is short.
  const differencePaise = countedCashPaise - expectedCashPaise
  const close = { day, openingCashPaise, countedCashPaise, expectedCashPaise, differencePaise }
  const before = closes(shop).first({ day })
  if (before) closes(shop).change(before.id, close)
  else closes(shop).add(close)
  return rechargeDay(shop, day)
}
