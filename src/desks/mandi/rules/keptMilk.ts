import {
  adds,
  changes,
  deskKeep,
  does,
  keptList,
  type Query,
  rewrites,
} from '#/net/keep/rules/effects'
import { isAsked } from '#/net/keep/rules/fits'
import {
  amountOf,
  type DairyDue,
  type DairyPrices,
  type MilkDay,
  type MilkEntry,
  type NewDue,
  type NewMilk,
} from '../dairy/rules/milk'

const milk = keptList<MilkEntry>({
  route: '/dairy/collections',
  fits: (entry, { date, status }) =>
    isAsked(date, entry.collectedOn) && (status === 'all' || !entry.voidedAt),
})

const dues = keptList<DairyDue>({
  route: '/dairy/entries',
  fits: ({ voidedAt }, { status }) => status !== 'open' || !voidedAt,
})

type Poured = Pick<MilkEntry, 'litresMl' | 'fatTenths' | 'snfTenths' | 'amountPaise'>

/** The sums of a day with one more entry, or, the other way round, without it. */
function withMilk({ total }: MilkDay, entry: Poured, times: 1 | -1, farmers: number): MilkDay {
  const litresMl = total.litresMl + times * entry.litresMl
  const average = (before: number | null, added: number) =>
    litresMl > 0
      ? Math.round(((before ?? 0) * total.litresMl + times * added * entry.litresMl) / litresMl)
      : null
  return {
    total: {
      ...total,
      farmers: total.farmers + farmers,
      litresMl,
      entries: total.entries + times,
      avgFatTenths: average(total.avgFatTenths, entry.fatTenths),
      avgSnfTenths: average(total.avgSnfTenths, entry.snfTenths),
      amountPaise: total.amountPaise + times * (entry.amountPaise ?? 0),
    },
  }
}

const onDay = (day: string, entry: Poured, times: 1 | -1, farmers = 0) =>
  rewrites<MilkDay>('/dairy/day', (now, { date }: Query) =>
    date === day ? withMilk(now, entry, times, farmers) : {},
  )

/** What a milk collection does without a signal. */
export const dairy = deskKeep(['/dairy'], {
  'POST /dairy/collections': does<NewMilk>(({ body, known, answer }) => {
    const { litresMl, ratePaise = null } = body
    const amountPaise = ratePaise === null ? null : amountOf(litresMl, ratePaise)
    const farmerName = known(body.farmerContactId)?.name ?? ''
    const ofDay = answer<{ items: readonly MilkEntry[] }>(
      `/dairy/collections?date=${body.collectedOn}&status=all`,
    )
    // He may have come in the morning, too.
    const isNew = !ofDay?.items.some((entry) => entry.farmerName === farmerName)
    return [
      adds(milk, {
        ...body,
        farmerName,
        ratePaise,
        amountPaise,
        cycleId: null,
      }),
      onDay(body.collectedOn, { ...body, amountPaise }, 1, isNew ? 1 : 0),
    ]
  }),
  'POST /dairy/collections/{id}/void': does(({ id, at, find }) => {
    const entry = find(milk, id)
    const gone = changes(milk, id, { voidedAt: new Date(at).toISOString() })
    return entry ? [gone, onDay(entry.collectedOn, entry, -1)] : gone
  }),
  'POST /dairy/entries': does<NewDue>(({ body, day, known }) =>
    adds(dues, { ...body, onDate: day, farmerName: known(body.farmerContactId)?.name ?? '' }),
  ),
  'POST /dairy/entries/{id}/void': does(({ id, at }) =>
    changes(dues, id, { voidedAt: new Date(at).toISOString() }),
  ),
  'PUT /dairy/settings': does<DairyPrices>(({ body }) =>
    rewrites<DairyPrices>('/dairy/settings', body),
  ),
})
