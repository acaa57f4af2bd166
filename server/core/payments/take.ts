import { z } from 'zod'
import { CASH_RECEIPT_LIMIT_PAISE } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import { day, paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkTakesMoney } from '../banking/accounts'
import { tdsFields } from '../banking/tds'
import { bookedLate, checkYearOpen } from '../books/closedYears'
import { checkTotal } from '../documents/checkTotal'
import { announce } from '../messages/queue'
import { contacts } from '../parties/parties'
import { doneAt, shiftAt, shiftHere, shifts } from '../till/shiftRecords'
import { tellOfCash } from '../team/tellOwner'
import { allocationInput } from './apply'
import { cashOfDay, checkCashOfBill, checkCashOfDay } from './cashLimits'
import { hasBrought, type HeldFor, type Payment } from './payments'
import { records, standing } from './table'
import { tellOfMoney } from './tellOfMoney'

export const paymentInput = z.object({
  ...tdsFields.shape,
  source: z.enum(['CASH', 'UPI', 'BANK', 'CHEQUE', 'CARD', 'OTHER']),
  amountPaise: paise.min(1),
  contactId: z.string().nullish(),
  receivedAt: z.iso.datetime({ offset: true }).nullish(),
  reference: text(100).nullish(),
  payerName: text(200).nullish(),
  notes: text(1000).nullish(),
  counterSessionId: z.string().nullish(),
  bankAccountId: z.string().nullish(),
  /** The garage job whose insurer has paid this: all other money on its bill is the customer's. */
  insuredJobId: z.string().nullish(),
  chequeDate: day.nullish(),
  chequeBank: text(100).nullish(),
  /** The bills that it was taken for: the limit for cash is reckoned by bill. Nothing is applied yet. */
  forInvoices: z.array(allocationInput).nullish(),
})

export function takePayment(
  shop: Shop,
  sent: z.output<typeof paymentInput> & Pick<Payment, 'isSetOff' | 'isAdvance'>,
  heldFor?: HeldFor,
) {
  const { forInvoices, ...fields } = sent
  checkTotal(fields.amountPaise)
  const contactId = fields.contactId ?? null
  if (contactId) contacts(shop).get(contactId)
  const madeAt = shop.madeAt()
  const receivedAt = fields.receivedAt ?? new Date(madeAt).toISOString()
  if (!fields.receivedAt && indiaDay(madeAt) === indiaDay(shop.db.now()))
    checkYearOpen(shop, madeAt)
  // What a phone took without a connection is in the till, whatever was closed meanwhile.
  const late = bookedLate(shop, receivedAt)
  checkTakesMoney(shop, fields.bankAccountId, indiaDay(receivedAt))
  const cash = fields.source === 'CASH'
  if (cash) {
    for (const { invoiceId, amountPaise } of forInvoices ?? []) {
      checkCashOfBill(shop, invoiceId, amountPaise)
    }
  }
  const todayPaise = cash ? cashOfDay(shop, contactId, receivedAt) + fields.amountPaise : 0
  const reached = contactId !== null && todayPaise >= CASH_RECEIPT_LIMIT_PAISE
  if (reached) checkCashOfDay(shop, todayPaise)

  const payment = records(shop).add({
    ...fields,
    contactId,
    receivedAt,
    reference: fields.reference ?? null,
    payerName: fields.payerName ?? null,
    counterSessionId: shiftFor(shop, fields.counterSessionId, receivedAt),
    chequeClearedOn: null,
    chequeBounced: null,
    ...late,
    ...standing({
      amountPaise: fields.amountPaise,
      allocations: [],
      refunds: [],
      heldFor,
      ...late,
    }),
    ...(heldFor && { heldFor }),
    allocations: [],
    refunds: [],
    receipts: [],
  })
  tellOfMoney(shop, payment)
  if (hasBrought(payment)) announce(shop, 'payment_alert', payment)
  if (cash && (payment.tdsPaise || isInNoDrawer(shop, payment))) tellOfCash(shop, payment)
  if (!reached) return payment
  const cashWarning = {
    code: 'CASH_RECEIPT_LINE',
    todayPaise,
    limitPaise: CASH_RECEIPT_LIMIT_PAISE,
  }
  return { ...payment, cashWarning }
}

/**
 * The shift that a phone names, or that of its till. Cash of one that nobody opened, or that was counted before the
 * cash came, would be in no drawer: whoever took it could keep it.
 */
function shiftFor(shop: Shop, named: string | null | undefined, receivedAt: string): string | null {
  const shift = shifts(shop).find(named ?? '')
  const isOver = shift?.closedAt && Date.parse(shift.closedAt) < doneAt(shop, receivedAt)
  return shift && !isOver ? shift.id : shiftAt(shop, receivedAt)
}

/** Of a shop that counts its drawers: those that are closed are not counted again. */
export function isInNoDrawer(shop: Shop, { counterSessionId }: Payment): boolean {
  const shift = shifts(shop).find(counterSessionId ?? '')
  return shift ? shift.status === 'CLOSED' : shiftHere(shop) !== null
}

/** Money that a credit note owes, held for the customer's next bills. */
export function holdCredit(
  shop: Shop,
  held: Pick<Payment, 'amountPaise' | 'contactId' | 'reference' | 'storeCreditOf'>,
): Saved<Payment> {
  const nothingUsed = { amountPaise: held.amountPaise, allocations: [], refunds: [] }
  return records(shop).add({
    ...held,
    ...nothingUsed,
    ...standing(nothingUsed),
    source: 'OTHER',
    receipts: [],
    receivedAt: new Date(shop.madeAt()).toISOString(),
    payerName: null,
    counterSessionId: null,
  })
}
