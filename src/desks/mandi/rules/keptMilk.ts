import {
  adds,
  changes,
  deskKeep,
  does,
  keptList,
  type Query,
  rewrites,
  type Written,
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
  quoteFor,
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

/** Whether a farmer has other milk on a day: he may have come in the morning, too. */
const hasPoured = (
  answer: Written<unknown>['answer'],
  day: string,
  farmerName: string,
  besides?: string,
): boolean =>
  answer<{ items: readonly MilkEntry[] }>(`/dairy/collections?date=${day}&status=all`)?.items.some(
    (entry) => entry.farmerName === farmerName && !entry.voidedAt && entry.id !== besides,
  ) ?? false

const NOTHING_POURED: MilkDay = {
  total: {
    farmers: 0,
    litresMl: 0,
    entries: 0,
    avgFatTenths: null,
    avgSnfTenths: null,
    amountPaise: 0,
  },
}

/** What a milk collection does without a signal. */
export const dairy = deskKeep(
  ['/dairy'],
  {
    'POST /dairy/collections': does<NewMilk>(({ body, known, answer }) => {
      const prices = answer<DairyPrices>('/dairy/settings')
      const quote = prices && quoteFor(prices, body)
      // Milk that has its price is never typed.
      const ratePaise = quote?.priced ? quote.ratePaise : (body.ratePaise ?? null)
      const amountPaise = ratePaise === null ? null : amountOf(body.litresMl, ratePaise)
      const farmerName = known(body.farmerContactId)?.name ?? ''
      const isNew = !hasPoured(answer, body.collectedOn, farmerName)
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
    'POST /dairy/collections/{id}/void': does<{ reason: string }>((write) => {
      const { id, at, body, find, answer } = write
      const entry = find(milk, id)
      const gone = changes(milk, id, {
        voidedAt: new Date(at).toISOString(),
        voidReason: body.reason,
      })
      if (!entry) return gone
      const isLast = !hasPoured(answer, entry.collectedOn, entry.farmerName, id)
      return [gone, onDay(entry.collectedOn, entry, -1, isLast ? -1 : 0)]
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
  },
  {
    begins: {
      '/dairy/collections': () => ({ items: [] }),
      '/dairy/day': () => NOTHING_POURED,
    },
  },
)
