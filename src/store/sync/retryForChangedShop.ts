import { eq } from '../clauses'
import { customers, database, invoices, payments, products } from '../database'
import { SYNC_ERROR, SYNC_PENDING } from '../schema'
import { heldBusiness } from './business'
import { isHeldByAnother } from './heldWords'

/** What the shop was when refused bills were last sent. */
const SENT_AS_KEY = 'sync_sent_as_v1'

/** Lets the next pass send all refused bills again, since something that they lacked is there now. */
export const retryRefusedBills = (): Promise<void> => database.kv.remove(SENT_AS_KEY)

const waiting = () => ({ sync_status: SYNC_PENDING, sync_error: null, updated_at: Date.now() })

/**
 * Sends refused bills again once the shop has changed, or the rights of whoever is signed in: with its licence
 * number typed in at last, a day of them may be right, and nobody would press for each. So are the new parties and
 * items that they name, and the money that was taken for them. Those that another record holds up are let go by
 * `releaseHeldBills`.
 */
export async function retryForChangedShop(): Promise<void> {
  const shop = JSON.stringify(heldBusiness())
  if ((await database.kv.get(SENT_AS_KEY)) === shop) return
  await database.write(async ({ kv }) => {
    await kv.set(SENT_AS_KEY, shop)
    const refused = await invoices
      .query(eq('deleted_at', null), eq('sync_status', SYNC_ERROR))
      .fetch()
    for (const bill of refused) {
      if (isHeldByAnother(bill.syncError)) continue
      bill.update(waiting())
    }
    const isNew = [
      eq('deleted_at', null),
      eq('server_id', null),
      eq('sync_status', SYNC_ERROR),
    ] as const
    for (const party of await customers.query(...isNew).fetch()) party.update(waiting())
    for (const item of await products.query(...isNew).fetch()) item.update(waiting())
    const money = await payments
      .query(eq('deleted_at', null), eq('server_id', ''), eq('sync_status', SYNC_ERROR))
      .fetch()
    for (const payment of money) payment.update(waiting())
  })
}
