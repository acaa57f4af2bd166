import { tr, trf } from '#/i18n/tr'
import type { EditLock, PaymentDetail } from '#/money/payments/client'
import { api, type Read } from '#/net/client'
import { beganWith, type Keyed } from '#/net/requestHeaders'
import { serverSentence } from '#/net/serverSentence'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { BuiltLine } from './rules/editedLines'
import type { ServerInvoice } from './rules/issuedBill'
import type { KeptLine } from './rules/keptLine'

export interface BillChange {
  /** All that the bill is to have. */
  lines: readonly (BuiltLine | KeptLine)[]
  notes: string | null
  vehicleNumber?: string | null
  /** All of them: they replace what the bill has. */
  tradeFields?: TradeValues | null
}

export interface PaymentCorrection {
  amountPaise?: number | undefined
  source?: string | undefined
  receivedAt?: string | undefined
}

const pathOf = (kind: 'invoices' | 'payments', id: string) => `/${kind}/${encodeURIComponent(id)}`

/** The server says why a record is locked in English. */
async function readLocked<Locked extends { editLock?: EditLock | null }>(
  path: string,
  read: Read = api.get,
): Promise<Locked> {
  const record = await read<Locked>(path)
  const { editLock } = record
  return editLock?.reason
    ? { ...record, editLock: { ...editLock, reason: serverSentence(editLock.reason, tr, trf) } }
    : record
}

export const getIssuedBill = (id: string, read?: Read) =>
  readLocked<ServerInvoice>(pathOf('invoices', id), read)

export const getTakenPayment = (id: string) => readLocked<PaymentDetail>(pathOf('payments', id))

/** What others changed since the bill was read, it leaves alone. */
export const changeIssuedBill = (
  { id, updatedAt }: ServerInvoice,
  change: BillChange,
  keyed: Keyed,
) => api.patch(pathOf('invoices', id), change, beganWith(updatedAt ?? undefined, keyed))

export const correctPayment = (id: string, correction: PaymentCorrection, keyed: Keyed) =>
  api.patch<PaymentDetail>(pathOf('payments', id), correction, keyed)
