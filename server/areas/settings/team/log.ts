import { activityOf } from '#server/frame/activity'
import { area, type Call } from '#server/frame/area'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

interface Export {
  rowCount: number
  retentionUntil: string
}

/** Some weeks of a busy shop. */
const MOST = 2000

const A_YEAR = 365 * 86_400_000
/** Whoever sees only their own records reads no other names here. */
const deedsFor = ({ shop, user }: Pick<Call, 'shop' | 'user'>) =>
  activityOf(shop, MOST).filter(({ userId }) => !shop.isLimited || userId === user.id)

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
