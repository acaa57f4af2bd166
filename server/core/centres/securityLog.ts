/*
 * Reads the security events out of the shop's activity log, either as entries to show or as a
 * count since a moment. SECURITY_EVENTS decides both which deeds are listed and with what
 * severity, kind and summary. Both queries choose by the type inside the stored deed, through the
 * condition that typesIn builds.
 */
import type { SecurityLogEntry } from '#/settings/team/centres/client'
import { SECURITY_EVENTS } from '#/settings/team/centres/rules/securityEvents'
import type { Deed } from '../../frame/activity'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'

interface Row {
  id: string
  at: string
  /**
   * Null where the join finds no user; the entry then names System as the actor.
   */
  name: string | null
  deed: string
}

/**
 * The condition refers to :types, so a query that uses isOne must also be given types. The whole
 * list travels as one JSON parameter, whatever its length; an empty list matches nothing.
 */
const typesIn = (types: readonly string[]) => ({
  isOne: `json_extract(deed, '$.type') IN (SELECT value FROM json_each(:types))`,
  types: JSON.stringify(types),
})

/** What of the shop's log is about its safety, the newest first. */
export function securityLog(shop: Shop, limit: number): SecurityLogEntry[] {
  const { isOne, types } = typesIn(Object.keys(SECURITY_EVENTS))
  return shop
    .rows<Row>(
      `SELECT activity.id, at, name, deed FROM activity LEFT JOIN users ON users.id = user_id
       WHERE business_id = :business AND ${isOne} ORDER BY at DESC, activity.rowid DESC LIMIT :limit`,
      { limit, types },
    )
    .flatMap(({ id, at, name, deed }) => {
      const { type, subject, targetEmail } = fromJson<Deed>(deed)
      const event = SECURITY_EVENTS[type]
      if (!event) return []
      const [severity, kind, summary] = event
      const about = subject ?? targetEmail
      return {
        id,
        severity,
        kind,
        summary,
        occurredAt: at,
        actor: name ?? 'System',
        ...(about && { subject: about }),
      }
    })
}

/** How often something of these types happened since a moment. */
export function countSince(shop: Shop, wanted: readonly string[], since: number): number {
  const { isOne, types } = typesIn(wanted)
  // A count without grouping gives one row even when nothing matches, hence the assertion. The
  // moment itself is included.
  return shop.row<{ n: number }>(
    `SELECT count(*) AS n FROM activity WHERE business_id = :business AND at >= :since AND ${isOne}`,
    { since: new Date(since).toISOString(), types },
  )!.n
}
