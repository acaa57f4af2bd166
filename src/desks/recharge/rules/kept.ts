/*
 * Works out what the desk's writes do to the answers kept on the phone, so that pages can show a
 * job, a wallet move or a count from the kept copy. Each write is named by its route and gives
 * changes to the day page, and a job also changes the list of what waits for a bill. Writes reach
 * the day page through onDay, which first turns an older page into one of the write's day. The
 * sums here must agree with each other: wallet, expected cash and the totals move together.
 */
import { adds, deskKeep, does, keptList, rewrites, type Written } from '#/net/keep/rules/effects'
import type {
  NewRechargeJob,
  RechargeDay,
  RechargeJob,
  RechargeUnbilled,
  TillCount,
  WaitingJob,
  WalletMove,
} from './job'

const jobs = keptList<RechargeJob>({
  route: '/recharge/day',
  rows: 'entries',
  // An old copy stands under its own date.
  fits: (job, { day = job.onDate }) => job.onDate === day,
})

/** What has a fee or a commission is billed later. */
const toBill = (job: WaitingJob) =>
  rewrites<RechargeUnbilled>('/recharge/unbilled', ({ fees, commissions }) => ({
    fees: job.feePaise > 0 ? [job, ...fees] : fees,
    commissions: job.commissionPaise > 0 ? [job, ...commissions] : commissions,
  }))

type Figures = RechargeDay['figures']

const NOTHING_DONE: Figures = {
  jobs: 0,
  openingCashPaise: 0,
  cashJobsPaise: 0,
  cashTopupsPaise: 0,
  cashWithdrawnPaise: 0,
  expectedCashPaise: 0,
  commissionPaise: 0,
  feePaise: 0,
}

/** The page of today, of which the phone may have yesterday's alone. */
function onDay(now: RechargeDay, day: string): RechargeDay {
  // ISO dates sort as text in the order of time, so a page of this day or a later one is left as
  // it is.
  if (now.day >= day) return now
  // The till's opening is carried over and is also the first expected cash. With 50000 paise told
  // last, the new day expects 50000 before its first job, while all other figures start at 0. The
  // wallet's balance stays.
  const { openingCashPaise = 0 } = now.figures
  return {
    ...now,
    day,
    figures: { ...NOTHING_DONE, openingCashPaise, expectedCashPaise: openingCashPaise },
    entries: now.entries.filter(({ onDate }) => onDate === day),
    close: null,
  }
}

/** The wallet is one for all days; the till's figures belong to the day of the write. */
const moved = (
  { day }: Pick<Written<unknown>, 'day'>,
  walletPaise: number,
  figures: (now: Figures) => Partial<Figures>,
) =>
  rewrites<RechargeDay>('/recharge/day', (before, asked) => {
    // A page asked for by date keeps its date. The wallet still moves on it, but its figures
    // change only if it is of the day of the write.
    const now = asked['day'] ? before : onDay(before, day)
    return {
      ...now,
      walletPaise: now.walletPaise + walletPaise,
      ...(now.day === day && { figures: { ...now.figures, ...figures(now.figures) } }),
    }
  })

export const recharge = deskKeep(['/recharge'], {
  'POST /recharge/jobs': does<NewRechargeJob>((write) => {
    const { body, day, newId } = write
    const { facePaise, feePaise, commissionPaise, useWallet, payMode } = body
    // Only cash reaches the till. A cash job of 19900 with a fee of 500 and a commission of 400
    // adds 20400 to the expected cash, and takes 19500 from the wallet: the amount less the
    // commission. Paid online, it leaves the till alone.
    const cashPaise = payMode === 'CASH' ? facePaise + feePaise : 0
    return [
      adds(jobs, {
        ...body,
        number: '',
        onDate: day,
        status: 'DONE',
        feeInvoiceId: null,
        commissionInvoiceId: null,
      }),
      toBill({ ...body, id: newId, number: '', onDate: day }),
      moved(write, useWallet ? commissionPaise - facePaise : 0, (now) => ({
        jobs: now.jobs + 1,
        cashJobsPaise: now.cashJobsPaise + cashPaise,
        expectedCashPaise: now.expectedCashPaise + cashPaise,
        commissionPaise: now.commissionPaise + commissionPaise,
        feePaise: now.feePaise + feePaise,
      })),
    ]
  }),
  'POST /recharge/wallet': does<WalletMove>((write) => {
    const { kind, amountPaise, cash } = write.body
    // Till and wallet move in opposite ways. A cash top-up of 100000 adds that to the wallet and
    // takes it from the expected cash; without cash only the wallet moves.
    const cashPaise = cash ? amountPaise : 0
    return kind === 'TOPUP'
      ? moved(write, amountPaise, (now) => ({
          cashTopupsPaise: now.cashTopupsPaise + cashPaise,
          expectedCashPaise: now.expectedCashPaise - cashPaise,
        }))
      : moved(write, -amountPaise, (now) => ({
          cashWithdrawnPaise: now.cashWithdrawnPaise + cashPaise,
          expectedCashPaise: now.expectedCashPaise + cashPaise,
        }))
  }),
  'PUT /recharge/close': does<TillCount>(({ body: { day, countedCashPaise, ...told } }) =>
    rewrites<RechargeDay>('/recharge/day', (before, asked) => {
      const now = asked['day'] ? before : onDay(before, day)
      // A page of another day names no field to change.
      if (now.day !== day) return {}
      const { openingCashPaise: openedPaise = 0 } = now.figures
      const { openingCashPaise = openedPaise } = told
      // A newly told opening replaces the old one inside the expected cash. If 65000 was expected
      // with an opening of 20000, and 50000 is told now, 95000 is expected; a count of 94000 then
      // gives a difference of -1000, which means short. Without a new opening the sum stays as it
      // was.
      const expectedCashPaise = now.figures.expectedCashPaise + openingCashPaise - openedPaise
      const differencePaise = countedCashPaise - expectedCashPaise
      return {
        ...now,
        figures: { ...now.figures, openingCashPaise, expectedCashPaise },
        close: { day, openingCashPaise, countedCashPaise, expectedCashPaise, differencePaise },
      }
    }),
  ),
})
