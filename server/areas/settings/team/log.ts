/*
 * Shows the team's activity and keeps a record of each export of it. Both the list and the row
 * count of an export go through deedsFor, so a member limited to their own records gets, and
 * counts, only their own deeds.
 */
import { activityOf } from '#server/frame/activity'
import { area, type Call } from '#server/frame/area'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

/**
 * What is kept is the size and the end date, not the exported rows themselves.
 */
interface Export {
  rowCount: number
  retentionUntil: string
}

/**
 * Counts 365 days in milliseconds, so across a leap day the date falls one calendar day earlier.
 */
const A_YEAR = 365 * 86_400_000

/** What a shop does all day: the newest, some days of a busy one. */
const MOST_SALES = 2000
/**
 * Limits by type of deed, so that sales do not crowd out rarer entries.
 */
const MOST = {
  INVOICE_CREATED: MOST_SALES,
  INVOICE_ISSUED: MOST_SALES,
  PAYMENT_CREATED: MOST_SALES,
  PAYMENT_APPLIED: MOST_SALES,
}

/** Whoever sees only their own records reads no other names here. */
const deedsFor = ({ shop, user }: Pick<Call, 'shop' | 'user'>) =>
  activityOf(shop, MOST, shop.isLimited ? user.id : null)

const exports = (shop: Shop) => shop.records<Export>('activityExport')

export const answers = area({
  answers: {
    'GET /businesses/team-activity': may('security.read', (call) =>
      deedsFor(call).map(({ id, userId, at, deed: { resourceId: _resourceId, ...deed } }) => ({
        ...deed,
        id,
        source: 'activity',
        actorUserId: userId,
        occurredAt: at,
      })),
    ),

    'GET /businesses/team-activity/exports': may('security.read', ({ shop }) =>
      exports(shop).list({ newestFirst: true }),
    ),
    'POST /businesses/team-activity/exports': may('security.read', (call) => {
      const { shop, log } = call
      log({ type: 'ACTIVITY_EXPORTED', summary: 'exported the log' })
      return exports(shop).add({
        rowCount: deedsFor(call).length,
        retentionUntil: new Date(shop.db.now() + A_YEAR).toISOString(),
      })
    }),
  },
})
