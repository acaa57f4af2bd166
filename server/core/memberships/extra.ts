import { z } from 'zod'
import { CONCESSION_KINDS } from '#/desks/memberships/rules/enrolment'
import { bps, paise, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { checkAction, type Enrolled, enrolments, todayIn } from './enrolments'
import { chargeFee, planOf } from './fees'

interface Extra {
  description: string
  amountPaise: number
  /** The service that it is billed on, where that is not the plan's own. */
  serviceItemId?: string
}

/** A fee beside the plan's: an exam, books, putting a subscriber back. */
export function chargeExtra(
  shop: Shop,
  id: string,
  { description, amountPaise, serviceItemId }: Extra,
): Saved<Bill> {
  const e = enrolments(shop).get(id)
  if (e.status === 'CANCELLED') checkAction(shop, e, 'bill')
  const plan = planOf(shop, e)
  return chargeFee(shop, {
    enrolmentId: id,
    kind: 'EXTRA',
    name: description,
    dueOn: todayIn(shop),
    lines: [
      {
        serviceItemId: serviceItemId ?? plan.serviceItemId,
        description: [description, e.tradeFields?.['studentName']].filter(Boolean).join(' · '),
        quantity: '1',
        unitPricePaise: amountPaise,
        priceIncludesTax: plan.priceIncludesTax,
      },
    ],
  })
}

/** An empty one takes away what there is. */
export const concessionInput = z.object({
  kind: z.enum(CONCESSION_KINDS).optional(),
  bps: bps.optional(),
  paise: paise.optional(),
  reason: text(120).nullish(),
})

/** Off every bill from now on; those that are made stay. */
export function giveConcession(
  shop: Shop,
  id: string,
  { kind, reason = null, ...off }: z.output<typeof concessionInput>,
): Enrolled {
  const e = enrolments(shop).get(id)
  if (e.status === 'CANCELLED') checkAction(shop, e, 'change')
  if (!kind) return enrolments(shop).change(id, { concession: null })
  if (!off.bps && !off.paise) refuse(422, 'NOTHING_OFF', 'Type a percentage or an amount.')
  return enrolments(shop).change(id, {
    concession: { kind, bps: off.bps ?? 0, paise: off.paise ?? 0, reason },
  })
}
