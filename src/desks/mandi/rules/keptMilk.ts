/*
 * Works out what milk collections, dues and price changes do to the kept dairy lists. A collection
 * added or voided also rewrites the sums of its day, which are reckoned afresh from the day's list
 * and not adjusted by a difference. Where that list is not kept, the sums are left alone.
 */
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
  dayOf,
  type MilkDay,
  type MilkEntry,
  type NewDue,
  type NewMilk,
  rateOf,
} from '../dairy/rules/milk'

const milk = keptList<MilkEntry>({
  route: '/dairy/collections',
  // Voided milk shows only when all is asked for.
  fits: (entry, { date, status }) =>
    isAsked(date, entry.collectedOn) && (status === 'all' || !entry.voidedAt),
})

const dues = keptList<DairyDue>({
  route: '/dairy/entries',
  // Here it is the other way round: voided dues are hidden only when open ones are asked for.
  fits: ({ voidedAt }, { status }) => status !== 'open' || !voidedAt,
})

/** The milk that stands in the list of a day; undefined where this phone has no such list. */
const pouredOn = (answer: Written<unknown>['answer'], day: string) =>
  answer<{ items: readonly MilkEntry[] }>(
    `/dairy/collections?date=${day}&status=all`,
  )?.items.filter(({ voidedAt }) => !voidedAt)

/** The sums of a day tell what its list shows. */
const sums = (day: string, poured: readonly MilkEntry[] | undefined) =>
  poured
    ? [
        rewrites<MilkDay>('/dairy/day', (_now, { date }: Query) =>
          date === day ? dayOf(poured) : {},
        ),
      ]
    : []

/** What a milk collection does without a signal. */
export const dairy = deskKeep(
  ['/dairy'],
  {
    'POST /dairy/collections': does<NewMilk>(({ newId, body, known, answer }) => {
      // Without kept prices, rateOf works from an empty object. If no rate comes out, the amount
      // is null and not 0, so unpriced milk does not look like free milk.
      const ratePaise = rateOf(answer<DairyPrices>('/dairy/settings') ?? {}, body) ?? null
      const entry = {
        ...body,
        farmerName: known(body.farmerContactId)?.name ?? '',
        ratePaise,
        amountPaise: ratePaise === null ? null : amountOf(body.litresMl, ratePaise),
        cycleId: null,
      }
      // The kept answer does not yet hold the new entry, so it is put in by hand before the day is
      // summed. An empty list still counts as a list; only undefined skips the sums.
      const before = pouredOn(answer, body.collectedOn)
      const after = before && [...before, { ...entry, id: newId }]
      return [adds(milk, entry), ...sums(body.collectedOn, after)]
    }),
    'POST /dairy/collections/{id}/void': does<{ reason: string }>((write) => {
      // The entry is taken out by its id, because its voidedAt is only set by the effects returned
      // here.
      const { id, at, body, find, answer } = write
      const day = find(milk, id)?.collectedOn ?? ''
      const left = pouredOn(answer, day)?.filter((one) => one.id !== id)
      return [
        changes(milk, id, { voidedAt: new Date(at).toISOString(), voidReason: body.reason }),
        ...sums(day, left),
      ]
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
      '/dairy/day': () => dayOf([]),
    },
  },
)
