import { decodeOptions } from '#/billing/billOptions'
import { invoiceBadge, outstandingPaise, paidByInvoice, paidOn } from '#/billing/paymentState'
import { isRecord } from '#/net/isRecord'
import { useBusiness } from '#/settings/business/useBusiness'
import { canDo } from '#/settings/team/rules/canDo'
import { eq, or } from '#/store/clauses'
import { customers, invoiceLines, invoices } from '#/store/database'
import type { Invoice } from '#/store/records/Invoice'
import type { Payment } from '#/store/records/Payment'
import { SYNC_ERROR, SYNC_PENDING, SYNC_SYNCED } from '#/store/schema'
import { useQuery } from '#/store/useQuery'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useInvoicePayments } from '../useInvoicePayments'
import { settlementOf } from '../rules/handedIn'
import { leftToPayOut } from './rules/oldItem'
import { useOnAccount } from './useOnAccount'

const BUYER = ['name', 'phone', 'email', 'server_id', 'paid_before_paise'] as const
/** A box alone is not enough for this. */
const MAY_CANCEL: readonly string[] = ['owner', 'admin']

/** How much of the payments went on the bill. */
export function paidOnBill(payments: readonly Payment[], bill: Invoice): number {
  const paid = paidByInvoice(payments)
  return [...new Set([bill.id, bill.serverId])].reduce(
    (sum, id) => sum + ((id && paid.get(id)) || 0),
    0,
  )
}

/** One bill with all that its screen tells of it: undefined until it is read, null where this phone has it not. */
export function useIssuedBill(invoiceId: string) {
  const known = useQuery(
    () => invoices.query(or(eq('id', invoiceId), eq('server_id', invoiceId))),
    [invoiceId],
    ['sync_status', 'updated_at', 'server_id', 'deleted_at'],
  )
  const bill = known?.[0]
  const id = bill?.id ?? invoiceId
  const lines = useQuery(() => invoiceLines.query(eq('invoice_id', id)), [id], ['line_total_paise'])
  const payments = useInvoicePayments(id, bill?.serverId)
  const buyerId = bill?.customerId ?? ''
  const buyers = useQuery(() => customers.query(eq('id', buyerId)), [buyerId], BUYER)
  const buyer = buyers?.[0] ?? null
  const onAccountPaise = useOnAccount(bill, buyer) ?? 0
  const boxes = useMyBoxes()
  const role = useBusiness()?.role
  if (known?.length === 0) return null
  if (!bill || !lines) return undefined

  const paid = payments && paidByInvoice(payments)
  const isSynced = bill.syncState === SYNC_SYNCED && bill.serverId !== null
  const isCancelled = bill.deletedAt !== null
  const owedPaise = outstandingPaise(bill, paid)
  // Left with the shop before there was a bill, it is the customer's again when that is cancelled.
  const advances = payments?.filter(({ isAdvance }) => isAdvance) ?? []
  const advancePaise = paidOnBill(advances, bill)
  const options = decodeOptions(bill.billOptions)
  const tradeFields = isRecord(options.tradeFields) ? options.tradeFields : null
  return {
    bill,
    lines,
    payments: payments ?? [],
    customer: buyer,
    options,
    tradeFields,
    isSynced,
    isCancelled,
    /** The server's id while the server can still change the bill. */
    liveId: isSynced && !isCancelled ? bill.serverId : null,
    /** Unknown while the payments are being read. */
    owedPaise,
    /** What of it the customer is asked for now: an insurer may owe a part, or it is due later. */
    askedPaise: owedPaise,
    /** What of it the customer has paid on account: money that no bill has used. */
    onAccountPaise,
    badge: invoiceBadge(bill, paid, { amount: true, onAccountPaise }),
    /** What the person at a till may not do, though the account there may. */
    barred: boxes.barred ?? [],
    mayRefund: canDo(boxes, 'billing.refund'),
    /** What of an advance the bill was paid with. */
    advancePaise,
    mayCancel:
      canDo(boxes, 'billing.cancel') &&
      (!role || MAY_CANCEL.includes(role)) &&
      isSynced &&
      !isCancelled &&
      paid !== undefined &&
      paidOn(bill, paid) === advancePaise &&
      bill.debitedPaise === 0 &&
      bill.creditedPaise === 0,
    waiting: (payments ?? []).filter(({ syncState }) => syncState === SYNC_PENDING),
    refused: (payments ?? []).filter(({ syncState }) => syncState === SYNC_ERROR),
    toCustomerPaise: leftToPayOut(tradeFields, bill),
    oldItem: payments ? settlementOf(bill, payments) : null,
  }
}

export type IssuedBill = NonNullable<ReturnType<typeof useIssuedBill>>
