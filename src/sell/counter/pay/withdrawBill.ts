import { useSyncExternalStore } from 'react'
import { isRecord } from '#/net/isRecord'
import { parseJson } from '#/store/catalogue'
import { eq } from '#/store/clauses'
import { database, invoices } from '#/store/database'
import { forgetWithShop } from '#/store/owner/shopMemory'
import type { Invoice } from '#/store/records/Invoice'
import { SYNC_ERROR, SYNC_SYNCED } from '#/store/schema'
import { isRefusal } from '#/store/sync/failures'
import { billSent } from '#/store/sync/issuing'
import { syncNow } from '#/store/sync/syncNow'
import { deliver, unanswered } from '#/store/sync/unanswered'
import { standingBill } from './standingBill'

const KEY = 'withdrawn_bills_v1'

const isIds = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every((id) => typeof id === 'string')

const withdrawn = async (kv = database.kv): Promise<readonly string[]> =>
  parseJson<readonly string[]>(await kv.get(KEY), isIds, [])

/** A bill that stays although its cart was changed, and why. */
export interface KeptBill {
  invoiceId: string
  number: string
  totalPaise: number
  /** What the server said; null when the bill was paid after all. */
  refusal: string | null
}

let kept: KeptBill | null = null
const listeners = new Set<() => void>()

function tell(next: KeptBill | null): void {
  kept = next
  for (const listener of listeners) listener()
}

const subscribe = (listener: () => void): (() => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export const useKeptBill = (): KeptBill | null => useSyncExternalStore(subscribe, () => kept)
export const forgetKeptBill = (): void => tell(null)
forgetWithShop(forgetKeptBill)

const stays = (bill: Invoice, refusal: string | null): void =>
  tell({
    invoiceId: bill.id,
    number: bill.displayNumber,
    totalPaise: bill.totalPaise,
    refusal,
  })

/**
 * Takes back a bill that was written for a payment which was given up: the customer pays another. Here it
 * is gone at once, in the books as soon as they can be reached. One that is paid stays.
 */
export async function withdrawBill(invoiceId: string): Promise<void> {
  await database.write(async ({ kv }) => {
    const standing = await standingBill({ invoiceId })
    if (!standing) return
    const { bill, owedPaise } = standing
    if (owedPaise < bill.totalPaise) {
      stays(bill, null)
      return
    }
    await kv.set(KEY, JSON.stringify([...new Set([...(await withdrawn(kv)), invoiceId])]))
    // What is on its way has to arrive first, and a number that was given without a connection is used.
    const isUnderWay = (await unanswered(billSent(invoiceId), kv)) !== null
    if (isUnderWay || (bill.offlineNumber && bill.syncState !== SYNC_SYNCED)) return
    bill.update({ deleted_at: Date.now(), sync_status: SYNC_SYNCED })
  })
  void syncNow()
}

/** Whether the bill is settled, one way or the other. */
async function withdrawInBooks(invoiceId: string): Promise<boolean> {
  const [bill] = await invoices.query(eq('id', invoiceId)).fetch()
  if (!bill) return true
  const { serverId } = bill
  if (bill.syncState === SYNC_ERROR && !bill.offlineNumber) {
    await database.write(async () => bill.update({ deleted_at: Date.now() }))
    return true
  }
  if (bill.syncState !== SYNC_SYNCED) return false
  // It never left this phone.
  if (!serverId) return true
  try {
    await deliver({
      method: 'POST',
      path: `/invoices/${serverId}/withdraw`,
      key: `inv-withdraw:${invoiceId}`,
      body: {},
    })
    await database.write(async () => bill.update({ deleted_at: bill.deletedAt ?? Date.now() }))
  } catch (error) {
    if (!isRefusal(error)) throw error
    await database.write(async () => bill.update({ deleted_at: null }))
    const isPaid = isRecord(error.details) && error.details['code'] === 'BILL_PAID'
    stays(bill, isPaid ? null : error.message)
  }
  return true
}

/** Part of each sync pass. */
export async function withdrawBills(): Promise<void> {
  for (const id of await withdrawn()) {
    if (!(await withdrawInBooks(id))) continue
    await database.write(async ({ kv }) => {
      const left = (await withdrawn(kv)).filter((other) => other !== id)
      await kv.set(KEY, JSON.stringify(left))
    })
  }
}
