/*
 * Adds up what karigars hold, have lost and are owed, in two shapes. The ledger gives a row per
 * contact and metal plus a total per metal; the statement gives one contact's dated moves with a
 * running balance of fine metal. Both start from workedJobs, so a cancelled job, or one without a
 * standing issue, shows up in neither. Sums are made in milligrams and turned into grams
 * afterwards, and nothing is written.
 */
import { mgToGrams } from '#/billing/jewelleryPrice'
import { sumOf } from '#/billing/sumOf'
import type {
  KarigarLedger,
  KarigarStatement,
  LabourDue,
  MetalAccount,
} from '#/desks/jewellery/karigar/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import {
  accountOf,
  fineEach,
  type KarigarJob,
  karigarJobs,
  labourDueOn,
  standing,
} from './karigarJobs'

type Sums = ReturnType<typeof accountOf> & LabourDue

const sumsOf = (shop: Shop, job: KarigarJob): Sums => ({
  ...accountOf(job),
  ...labourDueOn(shop, job),
})

/** Jobs that ever had metal, or labour, to account for. */
export const workedJobs = (shop: Shop): Saved<KarigarJob>[] =>
  karigarJobs(shop)
    .list()
    .filter(({ cancelReason, issues }) => cancelReason === null && standing(issues).length > 0)

export const karigarNameOf = ({ whole }: Shop, contactId: string): string =>
  contacts(whole).find(contactId)?.displayName ?? ''

const dueIn = (all: readonly Sums[]): LabourDue => ({
  paidPaise: sumOf(all, (one) => one.paidPaise),
  duePaise: sumOf(all, (one) => one.duePaise),
})

const accountIn = (metal: string, all: readonly Sums[]): MetalAccount => ({
  metal,
  issuedFineGrams: mgToGrams(sumOf(all, (one) => one.issuedFineMg)),
  returnedFineGrams: mgToGrams(sumOf(all, (one) => one.returnedFineMg)),
  withKarigarFineGrams: mgToGrams(sumOf(all, (one) => one.withFineMg)),
  lostFineGrams: mgToGrams(sumOf(all, (one) => one.lostFineMg)),
  labourPaise: sumOf(all, (one) => one.labourPaise),
  gstPaise: sumOf(all, (one) => one.gstPaise),
  ...dueIn(all),
})

export function karigarLedger(shop: Shop): KarigarLedger {
  const jobs = workedJobs(shop)
  // The group key is also the row's id, so a karigar who works in two metals gets two rows.
  // Map.groupBy makes no empty group, which is what the non-null assertion on the first job relies
  // on.
  const each = Map.groupBy(jobs, ({ contactId, metal }) => `${contactId} ${metal}`)
  const items = [...each].map(([id, [first, ...others]]) => {
    const { contactId, metal } = first!
    const sums = [first!, ...others].map((job) => sumsOf(shop, job))
    return {
      id,
      contactId,
      karigarName: karigarNameOf(shop, contactId),
      ...accountIn(metal, sums),
      overAllowanceFineGrams: mgToGrams(sumOf(sums, (one) => one.overFineMg)),
    }
  })
  // A contact that is not found has an empty name and so sorts first. Totals are summed from the
  // jobs again, in milligrams, as the rows hold grams already.
  return {
    items: items.toSorted((a, b) => a.karigarName.localeCompare(b.karigarName)),
    totals: [...Map.groupBy(jobs, ({ metal }) => metal)].map(([metal, some]) =>
      accountIn(
        metal,
        some.map((job) => sumsOf(shop, job)),
      ),
    ),
  }
}

interface Move {
  at: string
  /** What it adds to the pure metal with the karigar. */
  fineMg: number
  line: Omit<KarigarStatement['lines'][number], 'fineGrams' | 'balanceFineGrams'>
}

function movesOf(job: KarigarJob): Move[] {
  const { number, title, purity } = job
  const given = standing(job.issues)
  // One receipt can give two moves, ornaments by net weight and scrap. A part of zero is dropped:
  // 8000 mg net with 0 mg scrap gives only BACK. This happens before backFine is worked out,
  // because the two lists are matched by index further down.
  const back = standing(job.receipts).flatMap((receipt) => {
    const of = { ...receipt, text: receipt.description ?? title }
    return [
      { ...of, kind: 'BACK' as const, mg: receipt.netMg },
      { ...of, kind: 'METAL_BACK' as const, mg: receipt.scrapMg },
    ].filter(({ mg }) => mg > 0)
  })
  const givenFine = fineEach(
    purity,
    given.map(({ weightMg }) => weightMg),
  )
  const backFine = fineEach(
    purity,
    back.map(({ mg }) => mg),
  )
  const { outMg, lostFineMg } = accountOf(job)
  // Metal given adds to the balance and metal back takes from it. Writing 0 - x keeps a zero at 0,
  // where a unary minus would make it -0.
  const moves: Move[] = [
    ...given.map(({ at, issuedOn: date, weightMg }, index) => ({
      at,
      fineMg: givenFine[index] ?? 0,
      line: { date, kind: 'GIVEN' as const, text: title, job: number, grams: mgToGrams(weightMg) },
    })),
    ...back.map(({ at, receivedOn: date, kind, text, mg }, index) => ({
      at,
      fineMg: 0 - (backFine[index] ?? 0),
      line: { date, kind, text, job: number, grams: mgToGrams(mg) },
    })),
  ]
  // The loss of a closed job is a move of its own, so that it leaves the running balance too.
  if (job.closedOn && lostFineMg > 0) {
    const line = { date: job.closedOn, kind: 'LOST' as const, text: title, job: number }
    moves.push({
      at: job.closedAt ?? '',
      fineMg: 0 - lostFineMg,
      line: { ...line, grams: mgToGrams(outMg) },
    })
  }
  return moves
}

/** All that went to one karigar and came back, of one metal. */
export function karigarStatement(shop: Shop, contactId: string, metal: string): KarigarStatement {
  // An empty metal lets the jobs of every metal through.
  const jobs = workedJobs(shop).filter(
    (job) => job.contactId === contactId && (!metal || job.metal === metal),
  )
  const sums = jobs.map((job) => sumsOf(shop, job))
  const labourPaise = sumOf(sums, (one) => one.labourPaise)
  const gstPaise = sumOf(sums, (one) => one.gstPaise)
  // Carried from line to line inside the map, so the moves must be sorted by time first. Moves of
  // 10000 mg and then -6000 mg fine leave balances of 10 g and 4 g.
  let balance = 0
  return {
    karigarName: karigarNameOf(shop, contactId),
    lines: jobs
      .flatMap(movesOf)
      .toSorted((a, b) => Date.parse(a.at) - Date.parse(b.at))
      .map((move) => {
        balance += move.fineMg
        return {
          ...move.line,
          fineGrams: mgToGrams(Math.abs(move.fineMg)),
          balanceFineGrams: mgToGrams(balance),
        }
      }),
    labourPaise,
    gstPaise,
    labourWithGstPaise: labourPaise + gstPaise,
    ...dueIn(sums),
  }
}
