import { activityOf } from '../../../frame/activity'
import { area } from '../../../frame/area'
import { may } from '../../../frame/rights'
import type { Shop } from '../../../frame/shop'

interface Export {
  rowCount: number
  retentionUntil: string
}

/** Some weeks of a busy shop. */
const MOST = 2000

const A_YEAR = 365 * 86_400_000
const exports = (shop: Shop) => shop.records<Export>('activityExport')

export const answers = area({
  answers: {
    'GET /businesses/team-activity': may('security.read', ({ shop }) =>
      activityOf(shop, MOST).map(
        ({ id, userId, at, deed: { resourceId: _resourceId, ...deed } }) => ({
          ...deed,
          id,
          source: 'activity',
          actorUserId: userId,
          occurredAt: at,
        }),
      ),
    ),

    'GET /businesses/team-activity/exports': may('security.read', ({ shop }) =>
      exports(shop).list({ newestFirst: true }),
    ),
    'POST /businesses/team-activity/exports': may('security.read', ({ shop, log }) => {
      log({ type: 'ACTIVITY_EXPORTED', summary: 'exported the log' })
      return exports(shop).add({
        rowCount: activityOf(shop, MOST).length,
        retentionUntil: new Date(shop.db.now() + A_YEAR).toISOString(),
      })
    }),
  },
})
