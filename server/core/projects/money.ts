import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import type { ProjectFigures } from '#/desks/projects/types/project'
import type { RaFigures } from '#/desks/projects/types/raBills'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { takenBackOf } from '../bills/takenBack'
import { type OpenBill, openBills } from '../figures/dues'
import { billsAsked, moneyOnAccount } from '../figures/owedInAll'
import { advanceOn, advancesOf, paidInAdvance, waitingOf } from '../orders/advances'
import { type Payment, payments } from '../payments/payments'
import { projects } from './projects'
import { isLive, raBillsOf, type SavedRaBill } from './raBills'
import { worthOf } from '../bills/worthOf'
import { raFigures, workLeftOn } from './raFigures'
import { releasedOn } from './releases'

/** Where an RA bill stands whose bill was issued. All of it is asked of the bill and its payments. */
export interface Stand {
  ra: SavedRaBill
  bill: Saved<Bill>
  figures: RaFigures
  /** Of the advance, what the bill was paid with, and what still waits to be set against it. */
  appliedPaise: number
  asidePaise: number
  withheldPaise: number
  /** Of that, what the client still has. */
  heldPaise: number
  /** What he keeps for good, and nobody received. */
  keptPaise: number
  /** What is left of the line by which the work became dearer. */
  escalatedPaise: number
}

/** Income tax and GST that the client pays in our name is money of ours; damages and cess are not. */
function keptOn({ whole }: Shop, { keptIds }: SavedRaBill): number {
  const kept = keptIds.flatMap((id) => payments(whole).find(id) ?? [])
  return sumOf(kept, ({ status, amountPaise, tdsPaise }) =>
    status === 'CANCELLED' || tdsPaise ? 0 : amountPaise,
  )
}

/** Credit notes take it back like any line: all of it, where the client did not agree to it. */
function escalatedOn({ whole }: Shop, { escalatedPaise }: SavedRaBill, bill: Saved<Bill>): number {
  const line = escalatedPaise > 0 && bill.creditedPaise > 0 ? bill.lines.at(-1) : undefined
  return line ? escalatedPaise - takenBackOf(whole, bill)([line.id]).paise : escalatedPaise
}

export function standsOf(
  shop: Shop,
  projectId: string,
  all: readonly SavedRaBill[] = raBillsOf(shop, projectId),
): Stand[] {
  const billed = all.filter(isLive).flatMap((ra) => {
    const bill = ra.invoiceId === null ? null : bills(shop.whole).find(ra.invoiceId)
    return bill?.status === 'ISSUED' ? { ra, bill } : []
  })
  if (billed.length === 0) return []
  const released = releasedOn(shop, projectId)
  let waiting = waitingOf(advancesOf(shop, projectId))
  return billed.map(({ ra, bill }) => {
    const { advanceRecoveredPaise } = ra
    const owed = Math.max(0, fitsOn(bill))
    const appliedPaise = advanceRecoveredPaise > 0 ? advanceOn(shop, projectId, bill.id) : 0
    const toComePaise = Math.max(0, Math.min(advanceRecoveredPaise - appliedPaise, waiting))
    const asidePaise = Math.min(toComePaise, owed)
    waiting -= asidePaise
    // An advance that was paid back is recovered by nobody.
    const recovered = { advanceRecoveredPaise: appliedPaise + toComePaise }
    const figures = raFigures({ ...ra, ...recovered }, bill)
    const goodPaise = figures.labourCessPaise + figures.gstTdsPaise + figures.liquidatedDamagesPaise
    const withheldPaise = Math.max(0, Math.min(figures.retentionPaise, worthOf(bill) - goodPaise))
    // Paid with the rest of the bill, it is no longer there to be released.
    const heldPaise = Math.max(
      0,
      Math.min(withheldPaise - (released.get(bill.id) ?? 0), owed - asidePaise),
    )
    return {
      ra,
      bill,
      figures,
      appliedPaise,
      asidePaise,
      withheldPaise,
      heldPaise,
      keptPaise: keptOn(shop, ra),
      escalatedPaise: escalatedOn(shop, ra, bill),
    }
  })
}

/** The work that its bill stands for by now, before GST. */
export const workBilledOn = ({ bill, escalatedPaise }: Stand): number =>
  Math.max(0, workLeftOn(bill) - escalatedPaise)

/** What came in beside the bills. However it was spent, all of it is somewhere among these. */
export function advanceMoney(
  shop: Shop,
  projectId: string,
  all: readonly SavedRaBill[],
  stands: readonly Stand[],
) {
  const taken = advancesOf(shop, projectId)
  const waiting = waitingOf(taken)
  const aside = sumOf(stands, ({ asidePaise }) => asidePaise)
  const isIssued = new Set(stands.map(({ ra }) => ra.id))
  const unissued = all.filter((ra) => isLive(ra) && !isIssued.has(ra.id))
  const reserved = Math.min(
    waiting - aside,
    sumOf(unissued, ({ advanceRecoveredPaise }) => advanceRecoveredPaise),
  )
  return {
    advanceReceivedPaise: sumOf(taken, ({ amountPaise }) => amountPaise),
    advanceRecoveredPaise: paidInAdvance(taken) - waiting + aside,
    advanceReservedPaise: reserved,
    advanceLeftPaise: waiting - aside - reserved,
    advanceGstPaise: sumOf(
      taken,
      ({ voucher: { cgstPaise, sgstPaise, igstPaise } }) => cgstPaise + sgstPaise + igstPaise,
    ),
  } satisfies Partial<ProjectFigures>
}

/** What an RA bill comes to now. One that is not issued yet gets no more of the advance than the others leave. */
export function figuresNow(
  shop: Shop,
  ra: SavedRaBill,
  bill: Bill | null,
  stand: Stand | undefined,
): RaFigures {
  if (stand) return stand.figures
  const figures = bill ? raFigures(ra, bill) : ra.figures
  if (!isLive(ra) || ra.advanceRecoveredPaise === 0) return figures
  const { projectId, advanceRecoveredPaise: asked } = ra
  const others = raBillsOf(shop, projectId).filter((one) => one.id !== ra.id)
  const stands = standsOf(shop, projectId, others)
  const { advanceLeftPaise: left } = advanceMoney(shop, projectId, others, stands)
  const advanceRecoveredPaise = Math.max(0, Math.min(asked, left))
  const netPayablePaise = figures.netPayablePaise + asked - advanceRecoveredPaise
  return { ...figures, advanceRecoveredPaise, netPayablePaise }
}

/** What clients hold back of issued bills, and have released since. */
export function retentionMoney(stands: readonly Stand[]) {
  const withheld = sumOf(stands, ({ withheldPaise }) => withheldPaise)
  const held = sumOf(stands, ({ heldPaise }) => heldPaise)
  return {
    retentionWithheldPaise: withheld,
    retentionReleasedPaise: withheld - held,
    retentionHeldPaise: held,
    retentionOutstandingPaise: held,
  } satisfies Partial<ProjectFigures>
}

/**
 * The income tax and the GST that a client kept back of what it paid on these bills. Of what it has paid on account each
 * payment has its share in them.
 */
function taxKept({ whole }: Shop, projectId: string, stands: readonly StandNow[]): number {
  const { contactId } = projects(whole).get(projectId)
  const rows = whole.rows<RecordRow>(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'payment'
       AND json_extract(data, '$.status') <> 'CANCELLED' AND json_extract(data, '$.tdsPaise') > 0
       AND json_extract(data, '$.contactId') = :contactId`,
    { contactId },
  )
  const own = new Set(stands.map(({ bill }) => bill.id))
  const onAccountPaise = sumOf(stands, (stand) => stand.onAccountPaise)
  const waiting = new Map(moneyOnAccount(whole, contactId).map(({ id, paise }) => [id, paise]))
  const allWaiting = Math.max(
    1,
    sumOf([...waiting.values()], (paise) => paise),
  )
  return sumOf(
    rows.map((row) => saved<Payment>(row)),
    ({ id, allocations, amountPaise, tdsPaise }) => {
      const paid = allocations.filter(({ invoiceId }) => own.has(invoiceId))
      return timesOver(
        sumOf(paid, (part) => part.amountPaise) +
          timesOver(waiting.get(id) ?? 0, onAccountPaise, allWaiting),
        tdsPaise ?? 0,
        amountPaise,
      )
    },
  )
}

/** Where an RA bill stands once the client's money on account has paid its part. */
export interface StandNow extends Stand {
  duePaise: number
  onAccountPaise: number
}

const askedOn = (bill?: OpenBill): number => bill?.balanceDuePaise ?? 0
const retentionOn = (bill?: OpenBill): number =>
  sumOf(bill?.asked ?? [], ({ isRetention, paise }) => (isRetention ? paise : 0))

/** The bills of one client or all, before and after what they have paid on account. */
export function askedOf({ whole }: Shop, contactId?: string) {
  const byId = (open: readonly OpenBill[]) => new Map(open.map((bill) => [bill.id, bill]))
  return {
    before: byId(openBills(whole, contactId)),
    after: byId(billsAsked(whole, contactId)),
  }
}

/**
 * Few clients' payments are ever put on one bill or another: what they pay of this project the dues know. `standsOf`
 * cannot ask them, as they ask that.
 */
export function standsNow(
  stands: readonly Stand[],
  { before, after }: ReturnType<typeof askedOf>,
): StandNow[] {
  return stands.map((stand) => {
    const [was, is] = [before.get(stand.bill.id), after.get(stand.bill.id)]
    return {
      ...stand,
      duePaise: askedOn(is) - retentionOn(is),
      heldPaise: stand.heldPaise - retentionOn(was) + retentionOn(is),
      onAccountPaise: askedOn(was) - askedOn(is),
    }
  })
}

/** What a credit note has left over on a paid bill is on account by now, and pays the next one. */
const receivedOn = ({ bill, appliedPaise, keptPaise, onAccountPaise }: StandNow): number =>
  Math.max(0, bill.paidPaise + Math.min(0, fitsOn(bill)) - appliedPaise - keptPaise) +
  onAccountPaise

export function billMoney(
  shop: Shop,
  projectId: string,
  all: readonly SavedRaBill[],
  stands: readonly StandNow[],
) {
  const today = indiaDay(shop.db.now())
  const isLate = ({ bill }: Stand) => indiaDay(bill.dueDate ?? bill.invoiceDate) < today
  const duePaise = (some: readonly StandNow[]) => sumOf(some, (stand) => stand.duePaise)
  const [due, overdue] = [duePaise(stands), duePaise(stands.filter(isLate))]
  return {
    workBilledPaise: sumOf(stands, workBilledOn),
    grossBilledPaise: sumOf(stands, ({ bill }) => worthOf(bill)),
    receivedOnBillsPaise: sumOf(stands, receivedOn),
    dueOnBillsPaise: due,
    notYetDueOnBillsPaise: due - overdue,
    overdueOnBillsPaise: overdue,
    tdsKeptPaise: stands.length > 0 ? taxKept(shop, projectId, stands) : 0,
    unbilledRaBills: all.filter((ra) => isLive(ra) && ra.invoiceId === null).length,
  } satisfies Partial<ProjectFigures>
}
