import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import {
  MARK_STATUSES,
  markDayProblem,
  markQtyProblem,
  markReasonProblem,
  milliQty,
  monthOf,
  qtyMilli,
} from '#/desks/delivery/rules/days'
import type { MarksAnswer } from '#/desks/delivery/types/round'
import { text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { tried } from '../../frame/tried'
import { type Mark, markId, marks } from './markRecords'
import { billOfMonth, followMonth, monthId } from './monthBills'
import { type Subscription, subscriptions, usualOn } from './subscriptions'

const sentMark = z.object({
  subscriptionId: text(100),
  day: text(20),
  status: z.string(),
  quantity: z.string().max(40).optional(),
  cansReturned: z.number().optional(),
  backdateReason: z.string().max(300).optional(),
  fillsIn: z.boolean().default(false),
  madeAt: z.iso.datetime({ offset: true }).optional(),
})
type SentMark = z.output<typeof sentMark>

export const marksInput = z.object({ marks: z.array(sentMark).max(500) })

const isSame = (one: Mark, other: Mark): boolean =>
  one.status === other.status &&
  one.quantity === other.quantity &&
  one.cansReturned === other.cansReturned

/** A phone's clock may be ahead: a mark of tomorrow would stand against all that come after it. */
const madeAtOf = (shop: Shop, { madeAt }: SentMark): number =>
  Math.min(shop.db.now(), madeAt ? Date.parse(madeAt) : shop.madeAt())

/**
 * Whoever marks the whole round does not know what somebody else has marked at a door meanwhile: a skipped day would be
 * billed, and a litre more would not. Else the later mark stands, whichever arrives first.
 */
const standsBefore = (before: Mark, { fillsIn, madeAt }: Pick<Mark, 'fillsIn' | 'madeAt'>) =>
  Boolean(before.fillsIn) === fillsIn ? before.madeAt > madeAt : fillsIn

type Walks = (subscription: Saved<Subscription>, madeAt: number) => boolean

/** Keeps one mark, or gives the sentence why not. */
function take(shop: Shop, sent: SentMark, walks: Walks): string | null {
  const subscription = subscriptions(shop).find(sent.subscriptionId)
  if (!subscription) return 'This delivery customer is not there any more'
  const madeAt = madeAtOf(shop, sent)
  if (!walks(subscription, madeAt)) return 'This route was given to somebody else'
  const { day, status, backdateReason = null, fillsIn } = sent
  const before = marks(shop).find(markId(sent))
  if (before && standsBefore(before, { fillsIn, madeAt })) return null

  const usual = status === 'SKIPPED' ? '0' : usualOn(subscription, day, madeAt)
  const quantity = sent.quantity ?? usual
  const milli = qtyMilli(quantity)
  const mark: Mark = {
    subscriptionId: subscription.id,
    day,
    status: MARK_STATUSES.find((one) => one === status) ?? 'DELIVERED',
    quantity: milli === null ? quantity : milliQty(milli),
    // Whoever marks again without counting has not given the empty cans back.
    cansReturned: sent.cansReturned ?? before?.cansReturned ?? 0,
    reason: backdateReason,
    madeAt,
    fillsIn,
  }
  if (before && isSame(before, mark)) {
    marks(shop).change(before.id, { madeAt, fillsIn })
    return null
  }
  const today = indiaDay(shop.db.now())
  const problem =
    markDayProblem(subscription, day, today) ??
    markReasonProblem(day, today, backdateReason) ??
    markQtyProblem({ ...mark, status }, subscription.tracksCans)
  if (problem) return problem
  if (billOfMonth(shop, monthId(subscription.id, monthOf(day)))?.status === 'ISSUED') {
    return before
      ? 'This month’s bill is issued already, with what was marked before'
      : 'This month’s bill is issued already, without this delivery'
  }
  if (before) marks(shop).replace(before.id, mark)
  else marks(shop).add(mark, markId(mark))
  return null
}

/**
 * The marks of a round. The draft of a bill follows the marks of its month: where it cannot, they are refused,
 * since a delivery that is on no bill would never be paid.
 */
export function takeMarks(shop: Shop, sent: readonly SentMark[], walks: Walks): MarksAnswer {
  const answer: MarksAnswer = { applied: [], rejected: [] }
  const byMonth = Map.groupBy(sent, ({ subscriptionId, day }) =>
    monthId(subscriptionId, monthOf(day)),
  )
  for (const [id, some] of byMonth) {
    const reasons = tried(shop, () => {
      const taken = some.map((mark) => take(shop, mark, walks))
      if (taken.includes(null)) followMonth(shop, id)
      return taken
    })
    for (const [at, { subscriptionId, day }] of some.entries()) {
      const reason = typeof reasons === 'string' ? reasons : reasons[at]
      if (reason == null) answer.applied.push({ subscriptionId, day })
      else answer.rejected.push({ subscriptionId, day, reason })
    }
  }
  return answer
}
