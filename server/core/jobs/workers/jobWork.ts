import { indiaDay } from '#/billing/indiaDay'
import { nearestOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { formatPaise, millisToQtyString } from '#/billing/units'
import type {
  JobWork as SentWork,
  JobWorkKind,
  JobWorkLedgerRow,
  JobWorkPayment,
  JobWorkUnit,
} from '#/desks/jobs/workers/client'
import type { Records, Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import { expenses } from '../../expenses/entries'
import { payOut } from '../../expenses/payOut'
import { contacts } from '../../parties/parties'

interface Given {
  itemName: string
  unit: string
  millis: number
  day: string
}

interface CameBack {
  day: string
  unit: string
  finishedName: string | null
  pieces: number
  usedMillis: number
  wastedMillis: number
  returnedMillis: number
  labourPaise: number
  /** It was typed wrong: it stays where it stood, since the others are known by their place. */
  isCancelled?: true
}

/** Material that somebody outside works on. */
export interface Work {
  number: string
  contactId: string
  kind: JobWorkKind
  title: string
  status: SentWork['status']
  given: Given[]
  cameBack: CameBack[]
  /** What was paid to the worker, as the expenses that it is. */
  expenseIds: string[]
  /** Why it was closed while material was still out. */
  closeNote: string | null
}

export const works = (shop: Shop): Records<Work> => shop.records<Work>('jobWork', 'Job')

const counting = ({ cameBack }: Work): CameBack[] =>
  cameBack.filter(({ isCancelled }) => !isCancelled)

interface Material {
  unit: string
  issued: number
  used: number
  wasted: number
  returned: number
  held: number
}

/** Once a job is closed its material is written off or settled: nobody holds it any more. */
const materialsOf = (work: Work): Material[] =>
  [...Map.groupBy(work.given, ({ unit }) => unit)].map(([unit, same]) => {
    const back = counting(work).filter((one) => one.unit === unit)
    const issued = sumOf(same, ({ millis }) => millis)
    const used = sumOf(back, ({ usedMillis }) => usedMillis)
    const wasted = sumOf(back, ({ wastedMillis }) => wastedMillis)
    const returned = sumOf(back, ({ returnedMillis }) => returnedMillis)
    const held = work.status === 'OPEN' ? issued - used - wasted - returned : 0
    return { unit, issued, used, wasted, returned, held }
  })

const sentUnit = ({ unit, issued, used, wasted, returned, held }: Material): JobWorkUnit => ({
  unit,
  issued: millisToQtyString(issued),
  used: millisToQtyString(used),
  wastage: millisToQtyString(wasted),
  wastageBps: used + wasted > 0 ? nearestOver(wasted * 10_000, used + wasted) : 0,
  returned: millisToQtyString(returned),
  pending: millisToQtyString(held),
})

/** What was cancelled among the expenses was never paid. */
const paidOn = (shop: Shop, { expenseIds }: Work): number =>
  sumOf(expenseIds, (id) => {
    const expense = expenses(shop.whole).find(id)
    return expense && !expense.voidedAt ? expense.totalPaise : 0
  })

const labourOf = (work: Work): number => sumOf(counting(work), ({ labourPaise }) => labourPaise)

/** Below zero, he had too much. */
const balanceOn = (shop: Shop, work: Work): number => labourOf(work) - paidOn(shop, work)

/** What is still to be paid for each job of a worker, by its id. What he had too much of one pays the next. */
function duesOf(shop: Shop, jobs: readonly Saved<Work>[]): ReadonlyMap<string, number> {
  const own = jobs.map((work) => ({ id: work.id, paise: balanceOn(shop, work) }))
  let overPaise = sumOf(own, ({ paise }) => Math.max(0, -paise))
  return new Map(
    own.map(({ id, paise }) => {
      const owedPaise = Math.max(0, paise)
      const setOffPaise = Math.min(owedPaise, overPaise)
      overPaise -= setOffPaise
      return [id, owedPaise - setOffPaise]
    }),
  )
}

type DueOn = (work: Saved<Work>) => number

/** Reads the jobs of all workers once: asked for one by one, each would read them all. */
export function findDue({ whole: shop }: Shop): DueOn {
  const byWorker = Map.groupBy(works(shop).list(), ({ contactId }) => contactId)
  const known = new Map<string, ReadonlyMap<string, number>>()
  return ({ id, contactId }) => {
    const dues = known.get(contactId) ?? duesOf(shop, byWorker.get(contactId) ?? [])
    known.set(contactId, dues)
    return dues.get(id) ?? 0
  }
}

/** The jobs on which a worker is still to be paid. */
export function jobWorkDueTo({ whole: shop }: Shop, contactId: string) {
  const own = works(shop).list({ where: { contactId } })
  const dues = duesOf(shop, own)
  return own
    .map(({ id, number }) => ({ number, duePaise: dues.get(id) ?? 0 }))
    .filter(({ duePaise }) => duePaise > 0)
}

const workerOf = (shop: Shop, { contactId }: Work): string =>
  contacts(shop.whole).find(contactId)?.displayName ?? ''

/** The same day a year ago: what was given before it is out for more than a year. */
const yearBefore = (day: string): string => `${Number(day.slice(0, 4)) - 1}${day.slice(4)}`

export function sentWork(shop: Shop, work: Saved<Work>, dueOn: DueOn = findDue(shop)): SentWork {
  const materials = materialsOf(work)
  const limit = yearBefore(indiaDay(shop.db.now()))
  const isOut = (unit: string) =>
    materials.some((material) => material.unit === unit && material.held > 0)
  return {
    id: work.id,
    number: work.number,
    workerName: workerOf(shop, work),
    title: work.title,
    status: work.status,
    units: materials.map(sentUnit),
    given: work.given.map(({ millis, ...given }) => ({ ...given, qty: millisToQtyString(millis) })),
    made: work.cameBack.flatMap(({ day, finishedName, pieces, isCancelled, ...back }, at) => {
      const { unit, labourPaise } = back
      const qty = millisToQtyString(back.usedMillis + back.wastedMillis + back.returnedMillis)
      return isCancelled
        ? []
        : { at, day, name: finishedName ?? '', pieces, qty, unit, labourPaise }
    }),
    closeNote: work.closeNote,
    pieces: sumOf(counting(work), ({ pieces }) => pieces),
    labourPaise: labourOf(work),
    paidPaise: paidOn(shop, work),
    duePaise: dueOn(work),
    overOneYear: work.given.some(({ day, unit }) => day < limit && isOut(unit)),
  }
}

function openWork(shop: Shop, id: string): Saved<Work> {
  const work = works(shop).get(id)
  return work.status === 'OPEN' ? work : refuse(409, 'JOB_CLOSED', 'This job is closed already.')
}

/** Goods, wastage and material that came back: together never more than the worker has. */
export function takeBack(shop: Shop, id: string, back: Omit<CameBack, 'day'>): Saved<Work> {
  const work = openWork(shop, id)
  const { unit, usedMillis, wastedMillis, returnedMillis } = back
  const millis = usedMillis + wastedMillis + returnedMillis
  const held = materialsOf(work).find((material) => material.unit === unit)?.held ?? 0
  if (millis > held) {
    refuse(
      409,
      'MORE_THAN_HELD',
      `The worker holds ${millisToQtyString(held)} ${unit} of this job. More cannot come back.`,
    )
  }
  if (millis === 0 && back.pieces === 0 && back.labourPaise === 0) {
    refuse(422, 'NOTHING_BACK', 'Write what came back, or the labour charge.')
  }
  const day = indiaDay(shop.madeAt())
  return works(shop).change(id, { cameBack: [...work.cameBack, { ...back, day }] })
}

/**
 * What came back was typed wrong: nothing else could take its labour off what the worker is owed. A job that was closed
 * since is open again, for the right entry.
 */
export function cancelBack(shop: Shop, id: string, at: number): Saved<Work> {
  const { cameBack } = works(shop).get(id)
  const entry = cameBack[at]
  if (!entry) return refuse(404, 'NOT_FOUND', 'Entry not found')
  if (entry.isCancelled) return works(shop).get(id)
  return works(shop).change(id, {
    cameBack: cameBack.with(at, { ...entry, isCancelled: true }),
    status: 'OPEN',
    closeNote: null,
  })
}

export function closeWork(shop: Shop, id: string, note: string | null): Saved<Work> {
  const isHeld = materialsOf(openWork(shop, id)).some(({ held }) => held > 0)
  if (isHeld && !note) {
    refuse(409, 'MATERIAL_OUT', 'The worker still holds material. Say why the job is closed.')
  }
  return works(shop).change(id, { status: 'CLOSED', closeNote: isHeld ? note : null })
}

/** The head of its expenses. */
export const LABOUR = 'Job work'

/** Pays the labour, which is an expense of the shop. */
export function payWork(
  shop: Shop,
  id: string,
  { amountPaise, paymentSource }: JobWorkPayment,
): Saved<Work> {
  const work = works(shop).get(id)
  const duePaise = findDue(shop)(work)
  if (amountPaise > duePaise) {
    refuse(
      409,
      'MORE_THAN_DUE',
      `Only ${formatPaise(duePaise)} is due to ${workerOf(shop, work)} for this job.`,
    )
  }
  const { id: expenseId } = payOut(shop, {
    category: LABOUR,
    amountPaise,
    partyName: workerOf(shop, work),
    mode: paymentSource,
    day: indiaDay(shop.madeAt()),
    notes: `${work.number} · ${work.title}`,
  })
  return works(shop).change(id, { expenseIds: [...work.expenseIds, expenseId] })
}

/** Everybody who holds something, is owed something or had too much, by name: what is over of one job pays the next. */
export function workerLedger(shop: Shop): JobWorkLedgerRow[] {
  const byWorker = Map.groupBy(works(shop).list(), ({ contactId }) => contactId)
  return [...byWorker]
    .flatMap(([contactId, own]): JobWorkLedgerRow | [] => {
      const held = Map.groupBy(own.flatMap(materialsOf), ({ unit }) => unit)
      const holding = [...held].flatMap(([unit, same]) => {
        const millis = sumOf(same, (material) => material.held)
        return millis > 0 ? { unit, qty: millisToQtyString(millis) } : []
      })
      const duePaise = sumOf(own, (work) => balanceOn(shop, work))
      if (holding.length === 0 && duePaise === 0) return []
      return { contactId, workerName: workerOf(shop, own[0]!), holding, duePaise }
    })
    .toSorted((a, b) => a.workerName.localeCompare(b.workerName))
}
