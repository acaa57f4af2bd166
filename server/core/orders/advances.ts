import { randomUUID } from 'node:crypto'
import type { InvoiceAdvance } from '#/sell/issued/cards/rules/advance'
import { splitLineTax } from '#/billing/taxSplit'
import { type RecordRow, type Records, type Saved, saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { giveNumber } from '../numbers'
import { allocate, payments, takePayment, type Payment } from '../payments'

/** What money is taken for before there is a bill. */
export interface AdvanceFor {
  /** "GOODS" bears no tax before its bill; a service has its GST inside. */
  kind: 'GOODS' | 'SERVICES'
  gstRateBps: number
  intraState: boolean
  /** What somebody has to look at; null for nothing. */
  reviewText: string | null
}

interface Voucher {
  number: string
  kind: AdvanceFor['kind']
  gstRateBps: number
  cgstPaise: number
  sgstPaise: number
  igstPaise: number
  reviewText: string | null
}

/** The payment is the money; this says what it was taken for. */
interface Advance {
  /** The order, job or booking. */
  sourceId: string
  paymentId: string
  voucher: Voucher
}

export const advances = (shop: Shop): Records<Advance> =>
  shop.records<Advance>('advance', 'Advance')

/** Each order of a list asks for its own. */
export const ADVANCE_INDEX = `
  CREATE INDEX IF NOT EXISTS advances_by_source ON records (business_id, json_extract(data, '$.sourceId'))
    WHERE kind = 'advance';
`

function voucherOf(number: string, amountPaise: number, taken: AdvanceFor): Voucher {
  const { kind, gstRateBps, reviewText } = taken
  const isTaxed = kind === 'SERVICES' && gstRateBps > 0
  const taxPaise = isTaxed ? Math.round((amountPaise * gstRateBps) / (10_000 + gstRateBps)) : 0
  const { cgstPaise, sgstPaise, igstPaise } = splitLineTax(taxPaise, taken.intraState)
  return { number, kind, gstRateBps, reviewText, cgstPaise, sgstPaise, igstPaise }
}

interface Taken {
  sourceId: string
  /** The number of what it is taken for, by which the payment is known. */
  reference: string | null
  contactId: string
  amountPaise: number
  source: Payment['source']
}

/** Takes the money as a payment of the customer, with the receipt voucher that GST asks for. */
export function takeAdvance(
  shop: Shop,
  { sourceId, reference, ...money }: Taken,
  takenFor: AdvanceFor,
): Saved<Payment> {
  const payment = takePayment(shop, { ...money, reference })
  const id = randomUUID()
  const number = giveNumber(shop, { documentType: 'receipt', id, date: payment.receivedAt }, 'RV')
  const voucher = voucherOf(number, money.amountPaise, takenFor)
  advances(shop).add({ sourceId, paymentId: payment.id, voucher }, id)
  return payment
}

/** The advances of an order with their money; one that was cancelled was never taken. */
function takenFor(shop: Shop, sourceId: string) {
  // Whoever sees the order sees what was paid for it, whoever took the money.
  const { whole } = shop
  const rows = whole.rows<RecordRow>(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'advance'
       AND json_extract(data, '$.sourceId') = :sourceId ORDER BY created_at, rowid`,
    { sourceId },
  )
  return rows.flatMap((row) => {
    const { id, paymentId, voucher } = saved<Advance>(row)
    const payment = payments(whole).get(paymentId)
    return payment.status === 'CANCELLED' ? [] : [{ id, voucher, payment }]
  })
}

/** As they are shown. */
export const advancesOf = (shop: Shop, sourceId: string) =>
  takenFor(shop, sourceId).map(({ id, voucher, payment }) => ({
    id,
    paymentId: payment.id,
    receivedAt: payment.receivedAt,
    source: payment.source,
    amountPaise: payment.amountPaise,
    unappliedAmountPaise: payment.unappliedAmountPaise,
    voucher: { id, ...voucher },
    refundVouchers: payment.refunds.map((refund, at) => ({
      id: refund.id,
      amountPaise: refund.amountPaise,
      number: `${voucher.number}-${at + 1}`,
    })),
  }))

/** What of the money its own bill was paid with. What another bill has had of it is not there for the order. */
export const advanceOn = (shop: Shop, sourceId: string, invoiceId: string): number =>
  takenFor(shop, sourceId)
    .flatMap(({ payment }) => payment.allocations)
    .reduce((sum, part) => sum + (part.invoiceId === invoiceId ? part.amountPaise : 0), 0)

/** What waits for a bill. */
export const waitingOf = (parts: readonly { unappliedAmountPaise: number }[]): number =>
  parts.reduce((sum, { unappliedAmountPaise }) => sum + unappliedAmountPaise, 0)

/** Sets what is left of the advances against the bill, as far as it is still owed. */
export function applyAdvances(shop: Shop, sourceId: string, invoiceId: string): void {
  if (bills(shop).get(invoiceId).status !== 'ISSUED') {
    refuse(409, 'BILL_NOT_ISSUED', 'This bill is not issued.')
  }
  for (const { paymentId, unappliedAmountPaise } of advancesOf(shop, sourceId)) {
    const amountPaise = Math.min(unappliedAmountPaise, bills(shop).get(invoiceId).balanceDuePaise)
    if (amountPaise > 0) allocate(shop, paymentId, [{ invoiceId, amountPaise }])
  }
}

/** What a bill can still have of the advances that were taken for it. */
export function advanceOnBill(
  shop: Shop,
  invoiceId: string,
  { kind, sourceId, sourceNumber }: Pick<InvoiceAdvance, 'kind' | 'sourceId' | 'sourceNumber'>,
): InvoiceAdvance {
  const { balanceDuePaise } = bills(shop).get(invoiceId)
  const availablePaise = Math.min(waitingOf(advancesOf(shop, sourceId)), balanceDuePaise)
  return {
    kind,
    sourceId,
    availablePaise,
    balanceDuePaise,
    sourceNumber: sourceNumber ?? null,
    stillDuePaise: balanceDuePaise - availablePaise,
  }
}
