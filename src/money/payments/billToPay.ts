import { eq, or } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import type { Invoice } from '#/store/records/Invoice'
import { SYNC_PENDING, SYNC_SYNCED } from '#/store/schema'
import { passInTime } from '#/store/sync/passInTime'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { notDeleted } from '#/store/writes/bills'
import { type BillToPay, getBillToPay } from './client'

export const billNamed = (id: string) =>
  invoices.query(or(eq('id', id), eq('server_id', id)), notDeleted)

const isThere = (bill: Invoice | undefined): bill is Invoice & { serverId: string } =>
  Boolean(bill?.serverId) && bill?.syncState === SYNC_SYNCED

/** Money that this phone took for a bill and has not sent: without it the server asks for too much. */
const hasUnsentMoney = async ({ id }: Invoice): Promise<boolean> =>
  (await payments
    .query(eq('invoice_id', id), eq('sync_status', SYNC_PENDING), notDeleted)
    .count()) > 0

export async function isMoneyUnsent(id: string): Promise<boolean> {
  const [bill] = await billNamed(id).fetchSaved()
  return bill !== undefined && hasUnsentMoney(bill)
}

/**
 * Brings a bill and the money that this phone took for it into the books.
 * @returns its id there; null if it stays here
 */
export async function sendBill(id: string, send = pushNowAndWait): Promise<string | null> {
  let [bill] = await billNamed(id).fetchSaved()
  if (!isThere(bill) || (await hasUnsentMoney(bill))) {
    await send()
    ;[bill] = await billNamed(id).fetchSaved()
  }
  return isThere(bill) ? bill.serverId : null
}

/**
 * The bill as the books have it now. One that has not reached them is sent first; null if it, or money for it, stays
 * here.
 */
export async function billToPay(id: string): Promise<BillToPay | null> {
  const serverId = await sendBill(id, passInTime)
  return serverId === null || (await isMoneyUnsent(id)) ? null : getBillToPay(serverId)
}
