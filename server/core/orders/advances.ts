import { randomUUID } from 'node:crypto'
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { splitLineTax } from '#/billing/taxSplit'
import { formatPaise } from '#/billing/units'
import type { AdvanceKind } from '#/money/dues/rules/moneySources'
import { type RecordRow, type Records, type Saved, saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { asOneDeed } from '../bills/followers'
import { moneyOnAccount, paidAheadBy } from '../figures/owedInAll'
import { ownPartOf } from '../figures/terms'
import { giveNumber } from '../documents/numbers'
import { chargesGst } from '../bills/chargesGst'
import { type MoneyTaken, takeMoney } from '../held/takeMoney'
import { contacts } from '../parties/parties'
import { allocate, freeOfCredited } from '../payments/apply'
import { refundPayment } from '../payments/giveBack'
import { payments, type Payment } from '../payments/payments'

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
  /** Another state, in which the customer was then: told with IGST, it stays there wherever they are now. */
  place?: string | null
  reviewText: string | null
  /** Told with CGST a paisa above SGST, in a return that is filed: it stays so. */
  hasOddPaisa?: boolean
}

/** The payment is the money; this says what it was taken for. */
export interface Advance {
  /** Sales orders and vehicle bookings from before there were others have none. */
  kind?: AdvanceKind
  /** The order, job or booking. */
  sourceId: string
  paymentId: string
  voucher: Voucher
}

export const advances = (shop: Shop): Records<Advance> =>
  shop.records<Advance>('advance', 'Advance')

/** Each order of a list asks for its own, and each bill whether its customer has any that waits. */
export const ADVANCE_INDEX = `
  CREATE INDEX IF NOT EXISTS payments_ahead ON records
    (business_id, kind, json_extract(data, '$.isAdvance'), json_extract(data, '$.contactId'))
    WHERE kind = 'payment' AND json_extract(data, '$.unappliedAmountPaise') > 0;
  CREATE INDEX IF NOT EXISTS advances_by_source ON records (business_id, json_extract(data, '$.sourceId'))
    WHERE kind = 'advance';
  DROP INDEX IF EXISTS advances_taxed;
  CREATE INDEX IF NOT EXISTS advances_with_tax ON records (business_id, kind)
    WHERE kind = 'advance' AND json_extract(data, '$.voucher.kind') = 'SERVICES'
      AND json_extract(data, '$.voucher.gstRateBps') > 0;
`

/**
 * The GST inside an amount that was taken for a service. The portal wants CGST and SGST to be the same, so that an odd
 * paisa stays in the price, as on a bill.
 */
function taxIn(
  amountPaise: number,
  { kind, gstRateBps }: Pick<Voucher, 'kind' | 'gstRateBps'>,
  isHalved: boolean,
): number {
  if (kind !== 'SERVICES') return 0
  const taxPaise = Math.round((amountPaise * gstRateBps) / (10_000 + gstRateBps))
  return isHalved ? taxPaise - (taxPaise % 2) : taxPaise
}

export const taxInside = (amountPaise: number, voucher: Voucher): number =>
  taxIn(amountPaise, voucher, voucher.igstPaise === 0 && !voucher.hasOddPaisa)

function voucherOf(number: string, amountPaise: number, taken: AdvanceFor): Voucher {
  const { kind, gstRateBps, intraState, reviewText } = taken
  const taxPaise = taxIn(amountPaise, taken, intraState)
  const { cgstPaise, sgstPaise, igstPaise } = splitLineTax(taxPaise, intraState)
  return { number, kind, gstRateBps, reviewText, cgstPaise, sgstPaise, igstPaise }
}

interface Taken extends MoneyTaken {
  kind: AdvanceKind
  sourceId: string
  contactId: string
}

/**
 * Takes the money as a payment of the customer, with the receipt voucher that GST asks for. It stays the
 * customer's: any bill of theirs may be paid with it. What is for one thing alone is held (`held/heldMoney.ts`).
 *
 *     const payment = takeAdvance(
 *       shop,
 *       { kind: 'rental', sourceId: booking.id, reference: booking.number, contactId, amountPaise, source },
 *       { kind: 'SERVICES', gstRateBps: 1800, intraState: true, reviewText: null },
 *     )
 *     noteVersion(call, 'payment', 'original', payment)
 *
 * Which bill it waits for is said once, in `orders/moneyForBills.ts`.
 */
export const takeAdvance: typeof take = (...sent) => asOneDeed(() => take(...sent))

function take(
  shop: Shop,
  { kind, sourceId, ...money }: Taken,
  takenFor: AdvanceFor,
): Saved<Payment> {
  const payment = takeMoney(shop, { ...money, isAdvance: true })
  const id = randomUUID()
  const number = giveNumber(shop, { documentType: 'receipt', id, date: payment.receivedAt }, 'RV')
  // Without GST nobody has to ask how much of it is for services.
  const taxed = chargesGst(shop) ? takenFor : { ...takenFor, gstRateBps: 0, reviewText: null }
  const { stateCode: place } = contacts(shop.whole).get(money.contactId)
  const voucher = {
    ...voucherOf(number, money.amountPaise, taxed),
    ...(!takenFor.intraState && { place }),
  }
  advances(shop).add({ kind, sourceId, paymentId: payment.id, voucher }, id)
  return payment
}

/** The advances of an order with their money; one that was cancelled was never taken. */
function takenFor(shop: Shop, sourceId: string) {
  // Whoever sees the order sees what was paid for it, whoever took the money.
  const { whole } = shop
  const taken = advances(whole).list({ where: { sourceId } })
  return taken.flatMap(({ id, paymentId, voucher }) => {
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
      refundedOn: indiaDay(refund.createdAt),
      taxPaise: taxInside(refund.amountPaise, voucher),
    })),
  }))

/** Whose advances wait for a bill, and had GST inside. */
export const withTaxedAdvances = ({ whole }: Shop): ReadonlySet<string> =>
  new Set(
    whole
      .rows<{ contactId: string }>(
        `SELECT DISTINCT json_extract(payment.data, '$.contactId') AS contactId
         FROM records AS advance JOIN records AS payment
           ON payment.business_id = :business AND payment.kind = 'payment'
             AND payment.id = json_extract(advance.data, '$.paymentId')
         WHERE advance.business_id = :business AND advance.kind = 'advance'
           AND json_extract(advance.data, '$.voucher.kind') = 'SERVICES'
           AND json_extract(advance.data, '$.voucher.gstRateBps') > 0
           AND json_extract(payment.data, '$.unappliedAmountPaise') > 0`,
      )
      .map(({ contactId }) => contactId),
  )

/** Whether somebody else than this customer has paid for it. */
export const isFromOther = (shop: Shop, sourceId: string, contactId: string): boolean =>
  takenFor(shop, sourceId).some(({ payment }) => payment.contactId !== contactId)

/** Frees what lies on credited bills of somebody else than this customer, and says whether anything did. */
export const freeCredited = (shop: Shop, sourceId: string, contactId: string): boolean =>
  sumOf(takenFor(shop, sourceId), ({ payment }) => freeOfCredited(shop, payment.id, contactId)) > 0

/** What of the money its own bill was paid with. What another bill has had of it is not there for the order. */
export const advanceOn = (shop: Shop, sourceId: string, invoiceId: string): number =>
  sumOf(advancePartsOn(shop, sourceId, invoiceId), ({ amountPaise }) => amountPaise)

/** The same, by how each part was paid. */
export const advancePartsOn = (shop: Shop, sourceId: string, invoiceId: string) =>
  takenFor(shop, sourceId).flatMap(({ payment: { source, allocations } }) =>
    allocations
      .filter((part) => part.invoiceId === invoiceId)
      .map(({ amountPaise }) => ({ source, amountPaise })),
  )

/** What some payments were taken for; none for money that was paid on account. */
export function advancesPaidBy(
  { whole }: Shop,
  paymentIds: readonly string[],
): (Saved<Advance> & { kind: AdvanceKind })[] {
  const rows = whole.rows<RecordRow>(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'advance'
       AND json_extract(data, '$.paymentId') IN (SELECT value FROM json_each(:ids))`,
    { ids: JSON.stringify(paymentIds) },
  )
  const isOrder = (id: string) => whole.records('salesOrder').find(id) !== null
  return rows
    .map((row) => saved<Advance>(row))
    .map(({ kind, ...advance }) => ({
      ...advance,
      kind: kind ?? (isOrder(advance.sourceId) ? 'sales-order' : 'vehicle-booking'),
    }))
}

/** The kind of each, by the id of its payment. */
export const takenForEach = (
  shop: Shop,
  paymentIds: readonly string[],
): ReadonlyMap<string, AdvanceKind> =>
  new Map(advancesPaidBy(shop, paymentIds).map(({ paymentId, kind }) => [paymentId, kind]))

/** What was paid, without what was given back since. */
export const paidInAdvance = (parts: ReturnType<typeof advancesOf>): number =>
  parts.reduce(
    (sum, { amountPaise, refundVouchers }) =>
      refundVouchers.reduce((left, refund) => left - refund.amountPaise, sum + amountPaise),
    0,
  )

/** What waits for a bill. */
export const waitingOf = (parts: readonly { unappliedAmountPaise: number }[]): number =>
  parts.reduce((sum, { unappliedAmountPaise }) => sum + unappliedAmountPaise, 0)

/** The same by what it was taken for: one look for all bills, and not one for each. */
export const waitingForEach = (
  { whole }: Shop,
  sourceIds: readonly string[],
): ReadonlyMap<string, number> =>
  new Map(
    whole
      .rows<{ sourceId: string; paise: number }>(
        `SELECT json_extract(advance.data, '$.sourceId') AS sourceId,
           sum(json_extract(payment.data, '$.unappliedAmountPaise')) AS paise
         FROM records AS advance JOIN records AS payment
           ON payment.business_id = :business AND payment.kind = 'payment'
             AND payment.id = json_extract(advance.data, '$.paymentId')
         WHERE advance.business_id = :business AND advance.kind = 'advance'
           AND json_extract(advance.data, '$.sourceId') IN (SELECT value FROM json_each(:ids))
         GROUP BY sourceId`,
        { ids: JSON.stringify(sourceIds) },
      )
      .map(({ sourceId, paise }) => [sourceId, paise]),
  )

/** Sets what is left of the advances against what the customer owes of the bill, and no more than `mostPaise`. */
export function applyAdvances(
  shop: Shop,
  sourceId: string,
  invoiceId: string,
  mostPaise = Infinity,
): void {
  if (bills(shop).get(invoiceId).status !== 'ISSUED') {
    refuse(409, 'BILL_NOT_ISSUED', 'This bill is not issued.')
  }
  let left = mostPaise
  asOneDeed(() => {
    for (const { paymentId, unappliedAmountPaise } of advancesOf(shop, sourceId)) {
      const ownPaise = ownPartOf(shop, bills(shop).get(invoiceId))
      const amountPaise = Math.min(unappliedAmountPaise, ownPaise, left)
      if (amountPaise > 0) allocate(shop, paymentId, [{ invoiceId, amountPaise }])
      left -= Math.max(0, amountPaise)
    }
  })
}

/**
 * What of advances that are on account has paid else what their customer owed: all that is not paid ahead.
 * @param id of one payment, or of what they were taken for
 */
export function paidDebtsOf({ whole: shop }: Shop, id: string): number {
  const payment = payments(shop).find(id)
  const taken = payment ? [payment] : takenFor(shop, id).map((one) => one.payment)
  return sumOf([...Map.groupBy(taken, ({ contactId }) => contactId)], ([contactId, some]) => {
    if (contactId === null) return 0
    const ids = new Set(some.map((one) => one.id))
    const free = moneyOnAccount(shop, contactId).filter((part) => ids.has(part.id))
    return Math.max(0, sumOf(free, ({ paise }) => paise) - paidAheadBy(shop, contactId))
  })
}

/**
 * Hands back what waits of the advances, or a part of it: the customer did not come, or has paid more than the bill.
 * @returns what went out
 */
export function giveAdvanceBack(
  shop: Shop,
  sourceId: string,
  { amountPaise, source }: { amountPaise?: number | undefined; source?: Payment['source'] },
): number {
  const taken = takenFor(shop, sourceId)
  const waitingPaise = waitingOf(taken.map(({ payment }) => payment))
  const wantedPaise = amountPaise ?? waitingPaise
  if (waitingPaise === 0 && taken.some(({ payment }) => payment.allocations.length > 0)) {
    refuse(
      409,
      'ADVANCE_USED',
      'This advance has paid other bills. Open it under “Payments received” and record a refund: those bills are then owed again.',
    )
  }
  if (wantedPaise > waitingPaise || waitingPaise === 0) {
    refuse(409, 'MORE_THAN_HELD', `Only ${formatPaise(waitingPaise)} is held.`, {
      heldPaise: waitingPaise,
    })
  }
  let left = wantedPaise
  for (const { payment } of taken) {
    const part = Math.min(left, payment.unappliedAmountPaise)
    if (part <= 0) continue
    const reason = ['Advance', payment.reference].filter(Boolean).join(', ')
    refundPayment(shop, payment.id, {
      amountPaise: part,
      reason,
      reference: null,
      ...(source && { source }),
    })
    left -= part
  }
  return wantedPaise
}
