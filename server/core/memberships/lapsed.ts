/*
 * Lists gym packs that ended at least minDays ago. One read of the gym enrolments serves twice:
 * first to find the contacts with a later pack, then to pick the ended packs of the others.
 */
import { dayPlus, daysApart } from '#/billing/lawDays'
import type { LapsedMember } from '#/desks/memberships/rules/classDesk'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { lastSeen, nameOf } from './attendance'
import { enrolments, todayIn } from './enrolments'
import { isDayPass, plans } from './plans'

/** Whose pack ended and who has none since, the last to leave first. */
export function lapsedMembers(shop: Shop, minDays: number): LapsedMember[] {
  const today = todayIn(shop)
  // With minDays 30 on 31 March this is 1 March: a pack that ended on 1 March is listed, one that
  // ended on 2 March not yet.
  const until = dayPlus(today, -minDays)
  const members = enrolments(shop).list({ where: { section: 'gym' } })
  // A paused pack with no last day keeps its contact off the list too.
  const back = new Set(
    members
      .filter((e) => e.status !== 'CANCELLED' && (!e.validTill || e.validTill > until))
      .map(({ contactId }) => contactId),
  )
  return members
    .flatMap((e) => {
      const { id, status, validTill, contactId, feePlanId, tradeFields } = e
      const plan = plans(shop).find(feePlanId)
      const hasLapsed = status === 'ACTIVE' && validTill !== null && validTill <= until
      if (!hasLapsed || back.has(contactId) || isDayPass(plan)) return []
      return {
        enrolmentId: id,
        name: nameOf(shop, e),
        phone: contacts(shop.whole).find(contactId)?.phone || null,
        memberNo: tradeFields?.['memberNo'] ?? null,
        planName: plan?.name ?? '',
        endedOn: validTill,
        daysSince: daysApart(validTill, today),
        lastSeen: lastSeen(shop, id),
      }
    })
    .toSorted((a, b) => b.endedOn.localeCompare(a.endedOn))
}
