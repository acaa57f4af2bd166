import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { jobs } from '../recharge/jobs'
import { PAID } from '../recharge/books'
import { statementRows } from '../banking/statementLines'

const A_DAY = 'recharge '

/** The transfers of a day were one entry for the bank. Its line has each of them now: they come to the same. */
export function splitRechargeLines(db: Database): void {
  const lines = db.rows<{ business: string; id: string }>(
    `SELECT business_id AS business, id FROM records
     WHERE kind = 'bankStatementLine' AND data LIKE '%"id":"${A_DAY}%'`,
  )
  for (const { business, id } of lines) {
    const shop = new Shop(db, business)
    const matched = statementRows(shop)
      .get(id)
      .matched.flatMap((entry) => {
        if (!entry.id.startsWith(A_DAY)) return entry
        const done = jobs(shop)
          .list({ where: { onDate: entry.id.slice(A_DAY.length), status: 'DONE' } })
          .filter(({ facePaise }) => facePaise > 0)
        const paid = done.filter(({ useWallet }) => !useWallet)
        const online = done.filter(({ payMode }) => payMode === 'ONLINE')
        // Of a day that had both, the bank was offered what went out.
        return paid.length > 0
          ? paid.map((job) => ({ ...entry, id: `${job.id}${PAID}` }))
          : online.map((job) => ({ ...entry, id: job.id }))
      })
    statementRows(shop).change(id, { matched })
  }
}
