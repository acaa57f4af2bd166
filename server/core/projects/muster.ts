import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { mondayOf, OT_MAX_MINUTES } from '#/desks/projects/rules/wages'
import type { MusterWeek, SiteWorker, SiteWorkerBody } from '#/desks/projects/types/site'
import { dayLabel } from '#/billing/upcomingRate'
import { day, paise, text } from '../../frame/input'
import { type RecordRow, type Records, type Saved, saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { asThen, forgetTerms, formerTermsOf, keepTerms } from '../changes/formerTerms'
import { openProject, projects } from './projects'

/** They work for the business, on whichever site there is work. */
export const workers = (shop: Shop): Records<SiteWorkerBody> =>
  shop.records<SiteWorkerBody>('siteWorker', 'Worker')

export const workerInput = z.object({
  name: text(120),
  skill: words(60).optional(),
  phone: words(20).optional(),
  dailyWagePaise: paise.min(1),
  otHourPaise: paise.min(1).nullish(),
})
export const workerChange = workerInput
  .extend({ isActive: z.boolean(), pastDays: z.boolean() })
  .partial()

/**
 * Whoever was marked before his raise, on a phone without a signal, has the wage of that day.
 * @param changes `pastDays`: a raise that was agreed on last week is typed before that week is marked
 */
export function changeWorker(
  shop: Shop,
  id: string,
  { pastDays = false, ...changes }: Partial<SiteWorkerBody> & { pastDays?: boolean },
): Saved<SiteWorkerBody> {
  const before = workers(shop).get(id)
  const after = workers(shop).change(id, changes)
  if (pastDays) forgetTerms(shop, id)
  else keepTerms(shop, before, after, ['dailyWagePaise', 'otHourPaise'])
  return after
}

/**
 * Wages are paid by the week: one that ended before a raise has the wage of then, also where its days are marked only
 * now. A wage by which nobody was paid may have been typed wrong.
 */
function inWeekOf(shop: Shop, worker: Saved<SiteWorkerBody>, on: string): Saved<SiteWorkerBody> {
  const week = mondayOf(on)
  if (week === mondayOf(indiaDay(shop.madeAt()))) return worker
  const later = formerTermsOf(shop, worker.id).filter(
    ({ until }) => mondayOf(indiaDay(until)) > week,
  )
  if (later.length === 0) return worker
  const paid = marks(shop.whole)
    .list({ where: { workerId: worker.id } })
    .filter(({ wageSheetId }) => wageSheetId !== null)
  const then = later.find(({ terms }) =>
    paid.some(({ dailyWagePaise }) => dailyWagePaise === terms['dailyWagePaise']),
  )
  return { ...worker, ...then?.terms }
}

export const sentWorker = (worker: Saved<SiteWorkerBody>): SiteWorker => worker

/** A worker's day on one site, at the wage that he had then. */
export interface Mark {
  projectId: string
  workerId: string
  day: string
  halfDays: number
  otMinutes: number
  dailyWagePaise: number
  otHourPaise: number | null
  wageSheetId: string | null
  /** Of two phones the one that marked him last is right, whichever arrives first. */
  markedAt?: number
}

export const marks = (shop: Shop): Records<Mark> => shop.records<Mark>('musterMark', 'Muster mark')

export const MUSTER_INDEX = `
  CREATE INDEX IF NOT EXISTS muster_by_day ON records (business_id, json_extract(data, '$.day'))
    WHERE kind = 'musterMark';
`

/** Of all sites: a worker has one day, wherever he is. */
export const marksWithin = ({ whole }: Shop, from: string, to: string): Saved<Mark>[] =>
  whole
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'musterMark'
         AND json_extract(data, '$.day') BETWEEN :from AND :to ORDER BY json_extract(data, '$.day')`,
      { from, to },
    )
    .map((row) => saved<Mark>(row))

export function musterOf(
  shop: Shop,
  projectId: string,
  { from = '0000-01-01', to = '9999-12-31' }: { from?: string; to?: string },
): MusterWeek {
  projects(shop).get(projectId)
  return {
    entries: marksWithin(shop, from, to)
      .filter((mark) => mark.projectId === projectId)
      .map(({ workerId, day: on, halfDays, otMinutes, wageSheetId }) => ({
        workerId,
        day: on,
        halfDays,
        otMinutes,
        onSheet: wageSheetId !== null,
      })),
  }
}

export const musterInput = z.object({
  day,
  marks: z
    .array(
      z.object({
        workerId: text(100),
        halfDays: z.int().min(0).max(2),
        otMinutes: z.int().min(0),
      }),
    )
    .min(1)
    .max(500),
})
type Sent = z.output<typeof musterInput>

/**
 * Whether a day that is on no sheet was marked at another wage than the worker has, by which nobody was paid: it was
 * put right since, and the day is marked again for that.
 */
function wasTypedWrong(
  shop: Shop,
  { workerId, wageSheetId, dailyWagePaise, otHourPaise }: Mark,
  now: Pick<Mark, 'dailyWagePaise' | 'otHourPaise'>,
): boolean {
  const isOther = (mark: typeof now) =>
    mark.dailyWagePaise !== dailyWagePaise || mark.otHourPaise !== otHourPaise
  return (
    wageSheetId === null &&
    isOther(now) &&
    marks(shop.whole)
      .list({ where: { workerId } })
      .every((mark) => mark.wageSheetId === null || isOther(mark))
  )
}

const dayWords = (halfDays: number): string => (halfDays === 1 ? '½' : '1')

/** Marks workers for a day; who is not named stays as he was marked. */
export function markDay(shop: Shop, projectId: string, { day: on, marks: sent }: Sent): void {
  openProject(shop, projectId)
  if (on > indiaDay(shop.madeAt())) {
    refuse(422, 'DAY_TO_COME', 'A day to come cannot be marked')
  }
  const [onDay, markedAt] = [marksWithin(shop, on, on), shop.madeAt()]
  for (const { workerId, halfDays, otMinutes } of sent) {
    const worker = asThen(shop, workers(shop).get(workerId))
    const { name, isActive, dailyWagePaise, otHourPaise } = inWeekOf(shop, worker, on)
    const own = onDay.filter((mark) => mark.workerId === workerId)
    const before = own.find((mark) => mark.projectId === projectId)
    const wage = { dailyWagePaise, otHourPaise: otHourPaise ?? null }
    const isCorrected = before !== undefined && wasTypedWrong(shop, before, wage)
    // A week that was only sent in part is sent again whole.
    const isSame = before?.halfDays === halfDays && before.otMinutes === otMinutes
    if (isSame && !isCorrected) continue
    if ((before?.markedAt ?? 0) > markedAt) continue
    if (before?.wageSheetId) {
      refuse(
        409,
        'ON_WAGE_SHEET',
        `${name}'s ${dayLabel(on)} is already on a wage sheet and cannot be changed`,
      )
    }
    // Who was switched off since had worked that day, and so had all who are marked with him.
    if (!isActive && !before && !shop.hasWaited) {
      refuse(409, 'WORKER_OFF', `${name} is switched off: switch the worker on to mark a day`)
    }
    if (otMinutes > OT_MAX_MINUTES) {
      refuse(422, 'OVERTIME', `${name}: overtime is at most ${OT_MAX_MINUTES / 60} hours a day`)
    }
    if (otMinutes > 0 && halfDays === 0) {
      refuse(422, 'OVERTIME', `${name}: overtime needs a day worked`)
    }
    const elsewhere = own
      .filter((mark) => mark.projectId !== projectId)
      .reduce((sum, mark) => sum + mark.halfDays, 0)
    if (elsewhere > 0 && elsewhere + halfDays > 2) {
      refuse(
        409,
        'WORKS_ELSEWHERE',
        `${name} is already marked ${dayWords(elsewhere)} day at another project on this day`,
      )
    }
    if (before) {
      // Who was away has earned nothing yet: a wage that was put right since holds.
      const wasAway = before.halfDays === 0
      marks(shop).change(before.id, {
        halfDays,
        otMinutes,
        markedAt,
        ...((wasAway || isCorrected) && wage),
      })
    } else {
      marks(shop).add({
        projectId,
        workerId,
        day: on,
        halfDays,
        otMinutes,
        ...wage,
        wageSheetId: null,
        markedAt,
      })
    }
  }
}
