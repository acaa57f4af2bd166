import type { PaidBy } from '#/assistant/rules/preparedAction'
import { cashWarningLine, cashWarningOf } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import { present, typed } from '#/billing/present'
import { formatPaise } from '#/billing/units'
import { GuideSaveError, type SaveContext } from '#/trade/rules/guide/guideSave'
import { listAccounts } from '#/books/banking/client'
import { recordSupplierPayment } from '#/documents/purchases/client'
import { getServerInvoice } from '#/documents/server-bills/client'
import { defaultExpenseAccountId } from '#/documents/purchases/expenses/rules/expenseAccount'
import { settledWords, spend } from '#/documents/purchases/expenses/spend'
import { tr, trf } from '#/i18n/tr'
import {
  allocatePayment,
  createPayment,
  getPaymentDetail,
  issuedBillsOf,
  type PaymentDetail,
} from '#/money/payments/client'
import { shiftOfTill } from '#/money/payments/shiftOfTill'
import { bookedBefore, isUnanswered } from '#/net/refusals'
import type { Keyed } from '#/net/requestHeaders'
import { syncNow } from '#/store/sync/syncNow'
import { cardOfflineWord } from '../rules/cardOfflineWord'
import { oldestFirst } from '../rules/oldestFirst'

export interface PaymentOutcome {
  id: string
  /** On how many bills it went; null when it could not be put on them. */
  applied: number | null
  leftPaise: number | null
}

/** What became of it on the bills. The payment itself is booked, whatever is refused here. */
async function putOnBills(
  { id, amountPaise }: PaymentDetail,
  contactId: string,
  keyed: Keyed,
): Promise<Omit<PaymentOutcome, 'id'>> {
  const onBills = ({ allocations, unappliedAmountPaise }: PaymentDetail) => ({
    applied: allocations.length,
    leftPaise: allocations.length > 0 ? unappliedAmountPaise : null,
  })
  try {
    const parts = oldestFirst(await issuedBillsOf(contactId), amountPaise)
    // An earlier press, whose answer got lost, may have paid the last of them.
    if (parts.length === 0) return onBills(await getPaymentDetail(id))
    return onBills(await allocatePayment(id, parts, keyed))
  } catch (error) {
    const before = bookedBefore(error)
    if (before) return onBills(before.booked as PaymentDetail)
    // Nobody knows whether it is on them: the next press asks, under the same key.
    if (isUnanswered(error)) throw error
    return { applied: null, leftPaise: null }
  }
}

/** Books the money of a customer, and puts it on what has been owed the longest. */
export async function savePayment(
  {
    contactId,
    name,
    amountPaise,
    source,
    billId,
  }: {
    contactId: string
    name: string
    amountPaise: number
    source: PaidBy
    billId?: string | undefined
  },
  { online, keyed, isAgain }: SaveContext,
): Promise<PaymentOutcome> {
  if (!online) throw new GuideSaveError(cardOfflineWord('payment'))
  // The press whose answer got lost may be what has paid it.
  if (billId && !isAgain) {
    const { balanceDuePaise, onAccountPaise = 0 } = await getServerInvoice(billId)
    if (balanceDuePaise <= onAccountPaise)
      throw new GuideSaveError(tr('This bill is paid already. Nothing was saved.'))
  }
  const counterSessionId = (await shiftOfTill()) ?? undefined
  const payment = await createPayment(
    present({ source, amountPaise, contactId, payerName: name, counterSessionId }),
    keyed,
  )
  const outcome = await putOnBills(payment, contactId, keyed)
  void syncNow()
  return { id: payment.id, ...outcome }
}

export interface PlannedPart {
  billId: string
  label: string
  amountPaise: number
}

export interface SupplierPaid {
  /** What was booked, and what was not. */
  said: string
  isWhole: boolean
}

/**
 * Pays one bill after the other. The same plan under the same key goes on where an earlier press got no
 * further: what it had paid is answered again, and not paid again.
 */
export async function saveSupplierPayment(
  {
    name,
    amountPaise,
    mode,
    bills,
  }: { name: string; amountPaise: number; mode: PaidBy; bills: readonly PlannedPart[] },
  { online, keyed }: SaveContext,
): Promise<SupplierPaid> {
  if (!online) throw new GuideSaveError(cardOfflineWord('pay_supplier'))
  if (bills.length === 0) throw new GuideSaveError(noUnpaidBill(name), { needsForm: true })
  const idempotencyKey = keyed.headers['Idempotency-Key']
  const done: string[] = []
  let warning: string | null = null
  for (const { billId, label, amountPaise: part } of bills) {
    try {
      const payment = { amountPaise: part, mode, idempotencyKey }
      const answer = await recordSupplierPayment(billId, payment, keyed)
      const { payablePaise } = answer.bill
      done.push(
        payablePaise === 0
          ? trf('{0} is now fully paid', label)
          : trf('applied to {0}, {1} still due', label, formatPaise(payablePaise)),
      )
      warning = cashWarningLine(cashWarningOf(answer), formatPaise, trf) ?? warning
    } catch (error) {
      if (done.length === 0 || isUnanswered(error)) throw error
      void syncNow()
      const why = (error instanceof Error && error.message) || tr('Could not save. Try again.')
      const said = trf(
        'Paid so far: {0}. {1} was not paid: {2} Open Suppliers to finish.',
        done.join('; '),
        label,
        why,
      )
      return { said, isWhole: false }
    }
  }
  void syncNow()
  const said = trf('Recorded {0} — {1}.', formatPaise(amountPaise), done.join('; '))
  return { said: warning ? `${said} ${warning}` : said, isWhole: true }
}

export const noUnpaidBill = (name: string): string =>
  trf('No unpaid purchase bill from {0}. Open Suppliers to see what is owed.', name)

/** What it has paid, where that was owed. */
export async function saveExpense(
  {
    amountPaise,
    category,
    party,
    source,
    vehicle,
    siteId,
  }: {
    amountPaise: number
    category: string
    party: string
    source: PaidBy
    vehicle: string
    siteId: string
  },
  { online, keyed }: SaveContext,
): Promise<string | null> {
  if (!online) throw new GuideSaveError(cardOfflineWord('expense'))
  const { accounts } = await listAccounts().catch(() => ({ accounts: [] }))
  const expense = {
    taxablePaise: amountPaise,
    gstRateBps: 0,
    paymentSource: source,
    category: typed(category),
    vendorName: typed(party),
    vehicleNo: typed(vehicle),
    contractProjectId: siteId || undefined,
    bankAccountId: defaultExpenseAccountId(source, accounts) || undefined,
    expenseDate: `${indiaDay()}T00:00:00.000Z`,
  }
  return settledWords(await spend(present(expense), keyed))
}
