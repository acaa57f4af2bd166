/*
 * Keeps the schemes under which brands owe a shop money, and the one standing discount a shop has
 * with each brand. Stored schemes hold only the facts; sentScheme works out status, lateness and
 * what is owed for a given day in India, and the summary adds up those results. Discounts are
 * found by brandKey, so different spellings of a brand meet in one record. Amounts are typed in
 * rupees and kept in paise.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type {
  BrandDiscount,
  BrandScheme as SentScheme,
  BrandSchemes,
} from '#/documents/purchases/suppliers/client'
import { brandKey } from '#/sell/counter/rules/discountText'
import { businessOf } from '#server/core/business/business'
import { checkSeen } from '#server/core/changes/edits'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import type { Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'
import { rupees, rupeesAboveZero, typedDay, words } from '#server/frame/typedInput'

/**
 * What is stored. Status, overdue and owedPaise are missing on purpose: they follow from these
 * fields and the day, and are worked out at each reading, so they cannot go stale.
 */
interface Scheme extends Pick<SentScheme, 'brandName' | 'title' | 'kind'> {
  fromDate: string | null
  toDate: string | null
  /** How far the claim is; what has come in tells by itself that it was paid. */
  claim: 'OPEN' | 'CLAIMED' | 'LAPSED'
  expectedPaise: number
  receivedPaise: number
  notes: string | null
}

const schemes = (shop: Shop) => shop.records<Scheme>('brandScheme', 'Scheme')
const discounts = (shop: Shop) => shop.records<BrandDiscount>('brandDiscount', 'Discount')

/**
 * In basis points, so 5000 is 50%.
 */
const MOST_DISCOUNT_BPS = 5000

/**
 * The expected sum must be above zero: with 0 expected and 0 received, sentScheme would call a new
 * scheme RECEIVED at once.
 */
const newScheme = z.object({
  brandName: text(80),
  title: text(120),
  kind: z.enum(['SCHEME', 'CASHBACK']),
  expectedRs: rupeesAboveZero,
  fromDate: typedDay.optional(),
  toDate: typedDay.optional(),
})

/**
 * RECEIVED cannot be sent, since it follows from the money, and there is no way back to OPEN.
 */
const changes = z.object({
  receivedRs: rupees.nullish(),
  notes: words(500).optional(),
  status: z.enum(['CLAIMED', 'LAPSED']).optional(),
})

/**
 * Money outranks the claim: once the full sum is in, the status is RECEIVED even if the claim had
 * lapsed. With ₹4,500 expected, ₹2,000 received and the claim CLAIMED, ₹2,500 is still owed.
 */
function sentScheme({ claim, ...scheme }: Saved<Scheme>, today: string): SentScheme {
  const { expectedPaise, receivedPaise, toDate } = scheme
  const status = receivedPaise >= expectedPaise ? 'RECEIVED' : claim
  const isAwaited = status === 'OPEN' || status === 'CLAIMED'
  // Days are compared as text, which works because year, month and day stand in that order. The
  // last day itself is not yet overdue. The owed sum cannot fall below zero, as a scheme is
  // awaited only while less than expected has come in.
  return {
    ...scheme,
    status,
    overdue: isAwaited && toDate !== null && toDate < today,
    owedPaise: isAwaited ? expectedPaise - receivedPaise : 0,
  }
}

const sumOf = (all: readonly SentScheme[], of: 'owedPaise' | 'receivedPaise'): number =>
  all.reduce((sum, scheme) => sum + scheme[of], 0)

/**
 * Brands are grouped by key and sorted by what they owe, largest first; one that owes nothing
 * stays in the list with 0. The name shown is that of the first scheme in the group, which is the
 * newest one when the list comes newest first.
 */
const summaryOf = (all: readonly SentScheme[]): BrandSchemes['summary'] => ({
  owedPaise: sumOf(all, 'owedPaise'),
  receivedPaise: sumOf(all, 'receivedPaise'),
  overdueCount: all.filter(({ overdue }) => overdue).length,
  brands: [...Map.groupBy(all, ({ brandName }) => brandKey(brandName)).values()]
    .map((same) => ({ brandName: same[0]?.brandName ?? '', owedPaise: sumOf(same, 'owedPaise') }))
    .toSorted((a, b) => b.owedPaise - a.owedPaise),
})

export const answers = area({
  answers: {
    'GET /brand-schemes': may('purchases.read', ({ shop, query }) => {
      const today = indiaDay(shop.db.now())
      const all = schemes(shop)
        .list({ newestFirst: true })
        .map((scheme) => sentScheme(scheme, today))
      // The summary covers all schemes, whatever status was asked for; only the items are
      // filtered.
      return {
        summary: summaryOf(all),
        items: all.filter(({ status }) => !query.status || status === query.status),
      } satisfies BrandSchemes
    }),

    'POST /brand-schemes': may('purchases.write', ({ shop, body }) => {
      // Parsing has turned the typed rupees into paise, hence the new name. Days left out become
      // null, the stored form of no limit.
      const { expectedRs: expectedPaise, fromDate = null, toDate = null, ...sent } = body(newScheme)
      // Checked only when both days are given; a scheme of a single day passes.
      if (fromDate && toDate && toDate < fromDate) {
        refuse(422, 'ENDS_EARLY', 'The last day of the scheme is before its first.')
      }
      return schemes(shop).add({
        ...sent,
        expectedPaise,
        fromDate,
        toDate,
        claim: 'OPEN',
        receivedPaise: 0,
        notes: null,
      })
    }),

    'PATCH /brand-schemes/{id}': may('purchases.write', ({ shop, params, body, header }) => {
      // Has to come before the change, which would move the record on from the version the client
      // saw.
      checkSeen(shop, schemes(shop), params.id, header('X-Base-Version'))
      const { receivedRs, status: claim, notes } = body(changes)
      // The sum sent is the total so far and replaces the old one: 4999.50 and then 5000 make
      // ₹5,000. A null resets it to 0, while a missing value stays undefined and leaves the stored
      // sum alone.
      const receivedPaise = receivedRs === null ? 0 : receivedRs
      const today = indiaDay(shop.db.now())
      return sentScheme(schemes(shop).change(params.id, { receivedPaise, claim, notes }), today)
    }),

    'DELETE /brand-schemes/{id}': may('purchases.write', ({ shop, params }) => {
      const { id, receivedPaise } = schemes(shop).get(params.id)
      if (receivedPaise > 0) {
        refuse(409, 'MONEY_RECEIVED', 'Money has come in for this scheme, so it stays on record.')
      }
      schemes(shop).remove(id)
    }),

    'GET /brand-schemes/discounts': may('purchases.read', ({ shop }) => ({
      items: discounts(shop)
        .list()
        .toSorted((a, b) => (a.brandKey < b.brandKey ? -1 : 1)),
    })),

    'PUT /brand-schemes/discounts': may('purchases.write', ({ shop, body }) => {
      const { brandName, discountBps } = body(
        z.object({ brandName: text(80), discountBps: z.int().min(0).max(MOST_DISCOUNT_BPS) }),
      )
      const key = brandKey(brandName)
      const before = discounts(shop).first({ brandKey: key })
      // A discount of 0 is not stored but removes the record; with none on record there is nothing
      // to do.
      if (discountBps === 0) {
        if (before) discounts(shop).remove(before.id)
        return
      }
      // A later spelling replaces the saved name, while the key stays the same.
      const discount = { brandKey: key, brandName, discountBps }
      if (before) discounts(shop).change(before.id, discount)
      else discounts(shop).add(discount)
    }),
  },

  seed: (shop) => {
    if (businessOf(shop).industryType !== 'automobile') return
    const today = shop.db.now()
    // Steps by whole days in milliseconds, which is exact because India does not change its
    // clocks.
    const dayIn = (days: number) => indiaDay(today + days * 86_400_000)
    discounts(shop).add({ brandKey: 'exo', brandName: 'Exo', discountBps: 1250 })
    // Without as const, kind and claim would widen to string and no longer fit Scheme.
    const diwali = { kind: 'SCHEME', notes: null, claim: 'OPEN', receivedPaise: 0 } as const
    schemes(shop).add({
      ...diwali,
      brandName: 'Exo',
      title: 'Battery sell-out, 60 pieces',
      fromDate: dayIn(-60),
      toDate: dayIn(12),
      expectedPaise: 18_000_00,
    })
    // The fields after the spread override the shared ones. This one is overdue with ₹2,500 open,
    // next to the scheme above that still has 12 days to run.
    schemes(shop).add({
      ...diwali,
      brandName: 'Bosch',
      title: 'Wiper cashback',
      kind: 'CASHBACK',
      fromDate: dayIn(-90),
      toDate: dayIn(-6),
      expectedPaise: 4_500_00,
      claim: 'CLAIMED',
      receivedPaise: 2_000_00,
    })
  },

  deeds: {
    'added a scheme of a brand': ['POST /brand-schemes'],
    'changed the schemes of a brand': ['PATCH /brand-schemes/{id}', 'PUT /brand-schemes/discounts'],
    'deleted a scheme of a brand': ['DELETE /brand-schemes/{id}'],
  },
})
