import { isRecord } from '#/net/isRecord'
import { parseJson } from '../catalogue'
import { atLeast, notEq } from '../clauses'
import { payments } from '../database'
import type { Payment } from '../records/Payment'
import { SYNC_SYNCED } from '../schema'

/** Older payments are left unread: there are tens of thousands. */
const TOLD_MS = 60 * 86_400_000

/** What a bill had no more use for: another phone was paid, or the bill was lowered there. */
export interface KeptOver {
  paise: number
  /** On this phone. The payment itself may name the bill no longer. */
  billId: string
}

const isKeptOver = (value: unknown): value is KeptOver =>
  isRecord(value) && typeof value['paise'] === 'number' && typeof value['billId'] === 'string'

/** Stands with the payment until somebody has read it: the same cash may have been written down twice. */
export const keptOverText = (over: KeptOver): string => JSON.stringify(over)

export const keptOver = ({ syncError }: Pick<Payment, 'syncError'>): KeptOver | null =>
  parseJson<KeptOver | null>(syncError, isKeptOver, null)

/** The payments of which something is to be told. */
export const toldPayments = (now = Date.now()) =>
  payments.query(atLeast('received_at', now - TOLD_MS), notEq('sync_error', null))

/** What of such a payment a bill had no more use for, once the server has it. */
export const overOf = (payment: Payment): KeptOver | null =>
  payment.syncState === SYNC_SYNCED && payment.deletedAt === null ? keptOver(payment) : null
