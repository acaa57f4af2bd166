/*
 * Lets an owner list, take, preview and restore snapshots of a shop; an admin may list them. A
 * restore takes two requests. The preview works out a plan, stores a job and hands out a token,
 * and the restore must name that job, bring the token and confirm the person. The job then keeps
 * the result, so the same request sent twice changes the shop once.
 */
import { z } from 'zod'
import { planRestore, restore, type Restored } from '#server/core/backups/restore'
import {
  keepSnapshot,
  recordsIn,
  SNAPSHOT_TABLES,
  snapshotsOf,
} from '#server/core/backups/snapshots'
import { confirmSelf } from '#server/core/signIn/confirmSelf'
import { products } from '#server/core/items/items'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { only } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'
import { newOpaqueToken, tokenHash } from '#server/frame/tokens'

const MINUTE = 60_000
const CONFIRM_MINUTES = 15
const MOST_LISTED = 100

/** What the owner was shown, and may have done once. */
interface RestoreJob {
  snapshotId: string
  /**
   * Just the hash is stored. The token itself leaves once, in the preview's answer, and cannot be
   * read back from the job.
   */
  tokenHash: string
  expiresAt: string
  /**
   * Null until the restore has been done. A value here marks the job as used.
   */
  result: Restored | null
}

const jobs = (shop: Shop) => shop.records<RestoreJob>('restoreJob', 'Restore')

const confirmation = z.object({
  restoreJobId: text(100),
  confirmationToken: text(200),
  password: z.string().min(1).max(200),
})

export const answers = area({
  tables: SNAPSHOT_TABLES,
  answers: {
    'GET /backups': only(['owner', 'admin'], ({ shop, query }) => {
      // A missing or unreadable pageSize becomes NaN, which is not above 0 and gives 20, as do 0
      // and negative numbers. 7.9 gives 7, and 500 is cut to 100.
      const wanted = Math.trunc(Number(query.pageSize))
      return { data: snapshotsOf(shop, wanted > 0 ? Math.min(wanted, MOST_LISTED) : 20) }
    }),

    'POST /backups': only(['owner'], ({ shop, log }) => {
      log({ type: 'backup.created', summary: 'took a backup' })
      return keepSnapshot(shop, 'manual')
    }),

    'POST /backups/{id}/restore/preview': only(['owner'], ({ shop, params }) => {
      // The plan is for showing and is not stored in the job. The restore works from the snapshot
      // and the shop as they are by then.
      const plan = planRestore(shop, recordsIn(shop, params.id))
      const confirmationToken = newOpaqueToken()
      const expiresAt = new Date(shop.db.now() + CONFIRM_MINUTES * MINUTE).toISOString()
      const job = { snapshotId: params.id, tokenHash: tokenHash(confirmationToken), expiresAt }
      const { id } = jobs(shop).add({ ...job, result: null })
      return { restoreJobId: id, confirmationToken, expiresAt, plan }
    }),

    'POST /backups/{id}/restore': only(['owner'], (call) => {
      const { shop, params, body, log } = call
      const sent = body(confirmation)
      const job = jobs(shop).get(sent.restoreJobId)
      // The job must belong to the snapshot in the path, so that a token shown for one cannot
      // restore another.
      if (job.snapshotId !== params.id || job.tokenHash !== tokenHash(sent.confirmationToken)) {
        refuse(409, 'OTHER_RESTORE', 'Look at this snapshot again before you restore it.')
      }
      // The answer may have been lost: what was restored is told again, and not done again.
      if (job.result) return job.result
      // Comes after the check for a result, so a repeated request still gets its answer when the
      // 15 minutes are over.
      if (Date.parse(job.expiresAt) < shop.db.now()) {
        refuse(409, 'CONFIRMATION_EXPIRED', 'That took too long. Look at this snapshot again.')
      }
      // Nothing has been written up to here, so a wrong password leaves the job open for another
      // try.
      confirmSelf(call, sent.password)
      const kept = recordsIn(shop, params.id)
      // Keeps the state just before the restore, so that there is a snapshot of it to go back to.
      keepSnapshot(shop, 'pre_restore')
      const result = restore(shop, kept)
      // Without this the job would look unused, and a repeated request would restore again.
      jobs(shop).change(job.id, { result })
      log({ type: 'backup.restore_applied', summary: 'restored a backup' })
      return result
    }),
  },

  deeds: {
    'took a backup': ['POST /backups'],
  },

  // A restore has something to bring back.
  seed: (shop) => {
    const party = contacts(shop).add({
      displayName: 'Sagar Tea Stall',
      type: 'CUSTOMER',
      isActive: true,
    })
    const item = {
      name: 'Copper bottle 1 L',
      hsnCode: '7418',
      unit: 'PCS',
      sellingPricePaise: 850_00,
    }
    const bottle = products(shop).add({ ...item, defaultGstRateBps: 500, isActive: true })
    keepSnapshot(shop, 'manual')
    // Both records were active in the first snapshot and are switched off after it. That one
    // therefore has two things to bring back, while the second snapshot shows the later state.
    contacts(shop).change(party.id, { isActive: false })
    products(shop).change(bottle.id, { isActive: false })
    keepSnapshot(shop, 'manual')
  },
})
