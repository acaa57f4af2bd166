import type { ProjectFigures, RetentionRelease } from '#/desks/projects/types/project'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { advancesOf, paidInAdvance } from '../orders/advances'
import { isLive, type SavedRaBill } from './raBills'

/** An RA bill that counts, with the bill that was issued for it. */
interface Billed {
  ra: SavedRaBill
  bill: Saved<Bill>
}

interface Work {
  live: readonly SavedRaBill[]
  billed: readonly Billed[]
}

export function workOf({ whole }: Shop, all: readonly SavedRaBill[]): Work {
  const live = all.filter(isLive)
  const billed = live.flatMap((ra): Billed | [] => {
    const bill = ra.invoiceId === null ? null : bills(whole).find(ra.invoiceId)
    return bill?.status === 'ISSUED' ? { ra, bill } : []
  })
  return { live, billed }
}

const total = <Each>(all: readonly Each[], paise: (one: Each) => number): number =>
  all.reduce((sum, one) => sum + paise(one), 0)

/** What came in beside the bills, as the client's advance. */
export function advanceMoney(shop: Shop, projectId: string, { live, billed }: Work) {
  const taken = advancesOf(shop, projectId)
  const recovered = total(billed, ({ ra }) => ra.advanceRecoveredPaise)
  const reserved = total(live, (ra) => ra.advanceRecoveredPaise) - recovered
  return {
    advanceReceivedPaise: total(taken, ({ amountPaise }) => amountPaise),
    advanceRecoveredPaise: recovered,
    advanceReservedPaise: reserved,
    advanceLeftPaise: Math.max(0, paidInAdvance(taken) - recovered - reserved),
    advanceGstPaise: total(
      taken,
      ({ voucher: { cgstPaise, sgstPaise, igstPaise } }) => cgstPaise + sgstPaise + igstPaise,
    ),
  } satisfies Partial<ProjectFigures>
}

/** What clients hold back of issued bills, and have released since. */
export function retentionMoney({ billed }: Work, releases: readonly RetentionRelease[]) {
  const withheld = total(billed, ({ ra }) => ra.figures.retentionPaise)
  const released = total(releases, ({ amountPaise }) => amountPaise)
  const held = Math.max(0, withheld - released)
  return {
    retentionWithheldPaise: withheld,
    retentionReleasedPaise: released,
    retentionHeldPaise: held,
    // Paid with the rest of a bill, it is no longer there to be released.
    retentionOutstandingPaise: Math.min(
      held,
      total(billed, ({ bill }) => Math.max(0, bill.balanceDuePaise)),
    ),
  } satisfies Partial<ProjectFigures>
}

export function billMoney({ live, billed }: Work) {
  const due = total(billed, ({ ra, bill }) => {
    const { retentionPaise, advanceRecoveredPaise } = ra.figures
    return Math.max(0, bill.balanceDuePaise - retentionPaise - advanceRecoveredPaise)
  })
  return {
    grossBilledPaise: total(billed, ({ bill }) => bill.totalPaise),
    receivedOnBillsPaise: total(billed, ({ bill }) => bill.paidPaise),
    dueOnBillsPaise: due,
    notYetDueOnBillsPaise: 0,
    overdueOnBillsPaise: due,
    tdsKeptPaise: 0,
    unbilledRaBills: live.filter(({ invoiceId }) => invoiceId === null).length,
  } satisfies Partial<ProjectFigures>
}
