import { indiaDay } from '#/billing/indiaDay'
import { mgToGrams } from '#/billing/jewelleryPrice'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import type {
  KarigarJob as SentJob,
  LabourDue,
  LabourGst,
  LabourMode,
} from '#/desks/jewellery/karigar/client'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { expenses } from '../expenses/entries'
import { products } from '../items/items'
import { contacts } from '../parties/parties'
import { fineMg } from './fineMetal'

interface Struck {
  id: string
  /** The moment, for the order of an account. */
  at: string
  voidReason: string | null
}

export interface Issue extends Struck {
  issuedOn: string
  weightMg: number
  /** The item off whose stock it was taken. */
  barId?: string | null
}

export interface Receipt extends Struck {
  receivedOn: string
  description: string | null
  pieces: number
  netMg: number
  scrapMg: number
}

/** Metal that a craftsman has until its ornaments come back. */
export interface KarigarJob {
  number: string
  contactId: string
  title: string
  metal: string
  purity: string
  allowedBps: number
  labourMode: LabourMode
  labourRatePaise: number
  gstKind: LabourGst
  dueOn: string | null
  issues: Issue[]
  receipts: Receipt[]
  closedOn: string | null
  closedAt: string | null
  cancelReason: string | null
  /** The expenses by which he had his labour: how much of it each was before GST, and with it. */
  paid?: { expenseId: string; labourPaise: number; totalPaise: number }[]
}

export const karigarJobs = (shop: Shop): Records<KarigarJob> =>
  shop.records<KarigarJob>('karigarJob', 'Job')

export const GST_BPS: Readonly<Record<LabourGst, number>> = { METAL: 500, DIAMOND: 150, NONE: 0 }

const gstOnLabour = ({ gstKind }: KarigarJob, labourPaise: number): number =>
  timesOver(labourPaise, GST_BPS[gstKind], 10_000)

export const standing = <Line extends Struck>(lines: readonly Line[]): Line[] =>
  lines.filter(({ voidReason }) => voidReason === null)

/** The one item off whose stock the metal of a job comes; none for old gold, or what had left the stock before. */
export const barOf = ({ issues }: KarigarJob): string | null =>
  standing(issues).find(({ barId }) => barId)?.barId ?? null

export const labourOf = (
  { labourMode, labourRatePaise }: KarigarJob,
  { netMg, pieces }: Receipt,
): number =>
  labourMode === 'PER_GRAM' ? timesOver(netMg, labourRatePaise, 1000) : pieces * labourRatePaise

/**
 * Given = back + with him + lost, in pure metal. It is reckoned on whole weights: rounded line by line, a job
 * whose metal has all come back would still owe a thousandth.
 */
export function accountOf(job: KarigarJob) {
  const [issues, receipts] = [standing(job.issues), standing(job.receipts)]
  const issuedMg = sumOf(issues, ({ weightMg }) => weightMg)
  const netMg = sumOf(receipts, (one) => one.netMg)
  const backMg = netMg + sumOf(receipts, ({ scrapMg }) => scrapMg)
  const issuedFineMg = fineMg(issuedMg, job.purity)
  const returnedFineMg = fineMg(backMg, job.purity)
  const leftFineMg = issuedFineMg - returnedFineMg
  const isClosed = job.closedOn !== null
  const lostFineMg = isClosed ? leftFineMg : 0
  const allowedFineMg = timesOver(issuedFineMg, job.allowedBps, 10_000)
  const labourPaise = sumOf(receipts, (one) => labourOf(job, one))
  return {
    issuedMg,
    netMg,
    outMg: issuedMg - backMg,
    pieces: sumOf(receipts, (one) => one.pieces),
    issuedFineMg,
    receivedFineMg: fineMg(netMg, job.purity),
    returnedFineMg,
    withFineMg: leftFineMg - lostFineMg,
    lostFineMg,
    lostBps: isClosed && issuedFineMg > 0 ? timesOver(lostFineMg, 10_000, issuedFineMg) : null,
    allowedFineMg,
    overFineMg: Math.max(0, lostFineMg - allowedFineMg),
    labourPaise,
    gstPaise: gstOnLabour(job, labourPaise),
  }
}

/** What was paid and is not void, before GST and with it. An expense that was cancelled has paid nobody. */
function paidOn({ whole }: Shop, { paid = [] }: KarigarJob) {
  let [labourPaise, totalPaise] = [0, 0]
  for (const one of paid) {
    const expense = expenses(whole).find(one.expenseId)
    if (!expense || expense.voidedAt) continue
    // One that somebody has put right since paid as much more or less of the labour.
    labourPaise += timesOver(one.labourPaise, expense.totalPaise, one.totalPaise)
    totalPaise += expense.totalPaise
  }
  return { labourPaise, totalPaise }
}

/** Before GST. */
export const leftToPay = (shop: Shop, job: KarigarJob): number =>
  accountOf(job).labourPaise - paidOn(shop, job).labourPaise

/** The whole less what was paid: with GST on the rest alone, a job that is paid in parts would lose a paisa. */
export function labourDueOn(shop: Shop, job: KarigarJob): LabourDue {
  const { labourPaise, gstPaise } = accountOf(job)
  const { labourPaise: settledPaise, totalPaise: paidPaise } = paidOn(shop, job)
  const duePaise = settledPaise === labourPaise ? 0 : labourPaise + gstPaise - paidPaise
  return { paidPaise, duePaise }
}

/** Work that was paid for cannot be struck out from under the payment. */
function checkPaidLabour(shop: Shop, job: KarigarJob): void {
  if (leftToPay(shop, job) >= 0) return
  refuse(
    409,
    'LABOUR_PAID',
    'The karigar was paid for this work. Cancel that expense first, then strike it out.',
  )
}

/** The pure metal in each of some weights, so that they add up to that in all of them. */
export function fineEach(purity: string, weights: readonly number[]): number[] {
  let [before, fineBefore] = [0, 0]
  return weights.map((mg) => {
    before += mg
    const fine = fineMg(before, purity)
    const own = fine - fineBefore
    fineBefore = fine
    return own
  })
}

export function sentJob(shop: Shop, job: Saved<KarigarJob>): SentJob {
  const { id, number, title, metal, purity, dueOn, issues, receipts } = job
  const sums = accountOf(job)
  const live = standing(issues)
  const fine = fineEach(
    purity,
    live.map(({ weightMg }) => weightMg),
  )
  return {
    id,
    number,
    title,
    metal,
    purity,
    dueOn,
    karigarName: contacts(shop.whole).find(job.contactId)?.displayName ?? '',
    status: job.cancelReason !== null ? 'CANCELLED' : job.closedOn ? 'CLOSED' : 'OPEN',
    totals: {
      issuedGrams: mgToGrams(sums.issuedMg),
      issuedFineGrams: mgToGrams(sums.issuedFineMg),
      receivedNetGrams: mgToGrams(sums.netMg),
      receivedFineGrams: mgToGrams(sums.receivedFineMg),
      pieces: sums.pieces,
      withKarigarFineGrams: mgToGrams(sums.withFineMg),
      wastageFineGrams: mgToGrams(sums.lostFineMg),
      wastageBps: sums.lostBps,
      allowedFineGrams: mgToGrams(sums.allowedFineMg),
      overAllowanceFineGrams: mgToGrams(sums.overFineMg),
      labourPaise: sums.labourPaise,
      gstPaise: sums.gstPaise,
      labourWithGstPaise: sums.labourPaise + sums.gstPaise,
      ...labourDueOn(shop, job),
    },
    issues: issues.map((issue) => ({
      id: issue.id,
      issuedOn: issue.issuedOn,
      purity,
      weightGrams: mgToGrams(issue.weightMg),
      fineGrams: mgToGrams(fine[live.indexOf(issue)] ?? fineMg(issue.weightMg, purity)),
      takenOff: issue.barId ? (products(shop).find(issue.barId)?.name ?? null) : null,
      voided: issue.voidReason !== null,
      voidReason: issue.voidReason,
    })),
    receipts: receipts.map((receipt) => ({
      id: receipt.id,
      receivedOn: receipt.receivedOn,
      description: receipt.description,
      pieces: receipt.pieces,
      netGrams: mgToGrams(receipt.netMg),
      scrapGrams: mgToGrams(receipt.scrapMg),
      labourPaise: labourOf(job, receipt),
      voided: receipt.voidReason !== null,
      voidReason: receipt.voidReason,
    })),
  }
}

export function checkOpen({ number, closedOn, cancelReason }: KarigarJob): void {
  if (closedOn !== null) refuse(409, 'JOB_CLOSED', `Job ${number} is closed.`)
  if (cancelReason !== null) refuse(409, 'JOB_CANCELLED', `Job ${number} is cancelled.`)
}

type Back = Omit<Receipt, 'id' | 'voidReason'>

export function takeBack(shop: Shop, job: Saved<KarigarJob>, back: Back, id: string) {
  checkOpen(job)
  if (back.netMg + back.scrapMg === 0) {
    refuse(422, 'NOTHING_BACK', 'Type the weight of what came back.')
  }
  if (job.labourMode === 'PER_PIECE' && back.netMg > 0 && back.pieces === 0) {
    refuse(422, 'PIECES_NEEDED', 'His labour is by the piece: type how many pieces came back.')
  }
  const { outMg } = accountOf(job)
  if (back.netMg + back.scrapMg > outMg) {
    refuse(
      409,
      'MORE_THAN_GIVEN',
      `Only ${mgToGrams(outMg)} g are with the karigar. Check the weight, or first write down what else you gave.`,
    )
  }
  const receipt: Receipt = { ...back, id, voidReason: null }
  return karigarJobs(shop).change(job.id, { receipts: [...job.receipts, receipt] })
}

export function strikeOut(
  shop: Shop,
  job: Saved<KarigarJob>,
  { kind, lineId, reason }: { kind: 'issues' | 'receipts'; lineId: string; reason: string },
): Saved<KarigarJob> {
  checkOpen(job)
  // What it has moved of its bar stays in a closed year.
  const line = [...job.issues, ...job.receipts].find(({ id }) => id === lineId)
  if (line && barOf(job)) checkYearOpen(shop, indiaDay(line.at))
  const struck = <Line extends Struck>(lines: readonly Line[]): Line[] => {
    if (!lines.some(({ id }) => id === lineId)) {
      refuse(404, 'NO_LINE', 'That line is not on this job.')
    }
    return lines.map((line) =>
      line.id === lineId && line.voidReason === null ? { ...line, voidReason: reason } : line,
    )
  }
  const changes =
    kind === 'issues' ? { issues: struck(job.issues) } : { receipts: struck(job.receipts) }
  if (accountOf({ ...job, ...changes }).outMg < 0) {
    refuse(
      409,
      'BACK_ALREADY',
      'More has come back than would have been given. Strike out what came back first.',
    )
  }
  checkPaidLabour(shop, { ...job, ...changes })
  return karigarJobs(shop).change(job.id, changes)
}

export function cancelJob(shop: Shop, job: Saved<KarigarJob>, reason: string): Saved<KarigarJob> {
  if (job.cancelReason !== null) return job
  checkOpen(job)
  if (standing([...job.issues, ...job.receipts]).length > 0) {
    refuse(409, 'JOB_HAS_LINES', 'Metal was given on this job. Strike out its lines first.')
  }
  return karigarJobs(shop).change(job.id, { cancelReason: reason })
}
