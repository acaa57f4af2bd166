import { useRef, useState } from 'react'
import { cashWarningLine, cashWarningOf } from '#/billing/cashLimits'
import { knowsTradeFields } from '#/billing/invoiceBody'
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { oldestFirst } from '#/assistant/actions/money/rules/oldestFirst'
import { tr, trf } from '#/i18n/tr'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { tdsBody, type TdsValue } from '#/documents/purchases/rules/tdsValue'
import { isUnanswered } from '#/net/refusals'
import { alert } from '#/platform/alert'
import { mayAtTheTill } from '#/sell/till/staff/atTheTill'
import { heldBusiness } from '#/store/sync/business'
import { isOwnRecordScope } from '#/store/sync/pullState'
import { syncNow } from '#/store/sync/syncNow'
import { whyFailed } from '#/ui/compact/whyFailed'
import { dateText } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import { billToPay } from '../billToPay'
import {
  allocatePayment,
  type BillOwing,
  type BillToPay,
  createPayment,
  issuedBillsOf,
  type PaymentDetail,
} from '../client'
import { oldGoodsPay } from '../rules/inbox'
import { type PaymentForm, paymentBody } from '../rules/paymentForm'
import { shiftOfTill } from '../shiftOfTill'

interface RecordPaymentProps {
  form: PaymentForm
  /** Where the money went. */
  bankAccountId: string | undefined
  tds: TdsValue
  /** The bills that the money was taken for, if it was for any: the oldest is paid first. */
  invoiceIds: readonly string[]
  /** The garage job whose insurer pays, if it is not the customer. */
  insuredJobId: string | undefined
  onDone: () => void
  onOpenPayment?: ((id: string) => void) | undefined
}

/** What became of money that was taken for a bill. */
interface OnBill {
  payment: PaymentDetail
  /** The numbers of the bills that it is for. */
  numbers?: string
  /** Why it, or some of it, is not on the bill. */
  problem?: string
  /** Whether it is, nobody knows. */
  isUnsure?: boolean
}

/** Nobody makes that bill by recording money. */
function renewText({ pack }: PaymentDetail): string | undefined {
  if (!pack) return undefined
  const [plan, day] = [pack.planName, dateText(pack.endsOn)]
  return pack.hasEnded
    ? trf('The plan "{0}" ended on {1}. Renew it, and this money pays the new bill.', plan, day)
    : trf('The plan "{0}" ends on {1}. Renew it, and this money pays the new bill.', plan, day)
}

/** Books a payment once; money that was taken for a bill then goes on that bill. */
export function useRecordPayment({
  form,
  bankAccountId,
  tds,
  invoiceIds,
  insuredJobId,
  onDone,
  onOpenPayment,
}: RecordPaymentProps) {
  const [isSaving, setSaving] = useState(false)
  /** Once booked, the form is over, whatever becomes of the dialog that says so. */
  const [isSaved, setSaved] = useState(false)
  const isRunning = useRef(false)
  const billsPaid = useRef<readonly BillToPay[]>([])
  const named = invoiceIds.join(' ')
  /** By payment: tried again, it has to go on the same ones. */
  const ownBills = useRef(new Map<string, readonly BillOwing[]>())
  /** Money of an earlier press on its way to the bill: what the bill owes is known after it. */
  const placing = useRef<Promise<unknown>>(Promise.resolve())

  const tell = (payment: PaymentDetail): string =>
    [formatPaise(payment.amountPaise), payment.payerName].filter(Boolean).join(' · ')
  const creating = useBooking<PaymentDetail>({
    form: `payment for ${named || 'anybody'}`,
    doing: tr('record payments'),
    tell,
    // The first press was for the same bill.
    onFound: (payment) => {
      placing.current = putOnBill(payment).then(() => void syncNow())
    },
  })
  const applying = useBooking<PaymentDetail>({
    form: `payment onto ${named || 'a bill'}`,
    doing: tr('record payments'),
    tell,
  })

  /**
   * The bills that it was taken for. Money on no bill pays what is due longest, and that may be a colleague's bill, of
   * which a member who sees only their own knows nothing: the customer would be asked again for what they have just paid.
   */
  async function billsFor(payment: PaymentDetail): Promise<readonly BillOwing[]> {
    const { id, contactId, payerName } = payment
    if (invoiceIds.length > 0) return billsPaid.current.filter(({ status }) => status === 'ISSUED')
    const isForOthers = insuredJobId !== undefined || isWalkInParty({ name: payerName ?? '' })
    if (!contactId || isForOthers || !(await isOwnRecordScope())) return []
    const bills = ownBills.current.get(id) ?? (await issuedBillsOf(contactId))
    ownBills.current.set(id, bills)
    return bills
  }

  async function putOnBill(payment: PaymentDetail): Promise<OnBill> {
    const outcome: OnBill = { payment }
    let bills: readonly BillOwing[]
    try {
      bills = await billsFor(payment)
    } catch (error) {
      return { payment, problem: whyFailed(error, tr('record payments')) }
    }
    const parts = oldestFirst(bills, payment.unappliedAmountPaise)
    if (parts.length === 0) return outcome
    outcome.numbers = parts
      .flatMap(({ invoiceId: of }) => bills.find(({ id }) => id === of)?.invoiceNumber ?? [])
      .join(', ')
    const applied = await applying.book(async (keyed) => {
      try {
        return await allocatePayment(payment.id, parts, keyed)
      } catch (error) {
        outcome.isUnsure = isUnanswered(error)
        outcome.problem = whyFailed(error, tr('record payments'))
        throw error
      }
    })
    if (!applied) return outcome
    const wantedPaise = sumOf(parts, ({ amountPaise }) => amountPaise)
    const problem = oldGoodsPay(wantedPaise, payment, applied)
    return { ...outcome, payment: applied, ...(problem && { problem }) }
  }

  function report(created: PaymentDetail, outcome: OnBill): void {
    const { payment, numbers, problem, isUnsure } = outcome
    const number = numbers || tr('this bill')
    const saved = formatPaise(created.amountPaise)
    const leftPaise = payment.unappliedAmountPaise
    const usedPaise = payment.amountPaise - leftPaise
    const warning = cashWarningLine(cashWarningOf(created), formatPaise, trf)
    const isLeft = !isUnsure && leftPaise > 0
    const where = isUnsure
      ? trf(
          '{0} saved.\n\nWhether it is on bill {1} is not confirmed yet. Try again: that is safe, nothing is applied twice.',
          saved,
          number,
        )
      : leftPaise === 0
        ? trf('{0} saved and put on bill {1}.', saved, number)
        : usedPaise > 0
          ? trf(
              '{0} saved, {1} of it on bill {2}.\n\n{3} is not yet applied to a bill.',
              saved,
              formatPaise(usedPaise),
              number,
              formatPaise(leftPaise),
            )
          : trf('{0} saved.\n\nIt is not yet applied to a bill — apply it to ', saved) +
            tr('one or split it across several.')
    const message = [where, !isUnsure && problem, renewText(created), warning]
      .filter(Boolean)
      .join('\n\n')

    const later = { text: tr('Later'), style: 'cancel', onPress: onDone } as const
    const next = isUnsure
      ? { text: tr('Try again'), onPress: () => void finish(created) }
      : isLeft && onOpenPayment
        ? { text: tr('Apply to bills'), onPress: () => onOpenPayment(created.id) }
        : null
    alert(
      tr('Payment recorded'),
      message,
      next ? [later, next] : [{ text: tr('Done'), onPress: onDone }],
    )
  }

  async function finish(created: PaymentDetail): Promise<void> {
    const outcome = await putOnBill(created)
    void syncNow()
    report(created, outcome)
  }

  /** Whether the bills that the money is for are known; otherwise nothing may be booked. */
  async function findBills(): Promise<boolean> {
    if (invoiceIds.length === 0) return true
    await placing.current
    const found: BillToPay[] = []
    try {
      for (const id of invoiceIds) {
        const bill = await billToPay(id)
        if (bill) found.push(bill)
      }
    } catch (error) {
      alert(tr('Could not save'), whyFailed(error, tr('record payments')))
      return false
    }
    billsPaid.current = found
    if (found.length === invoiceIds.length) return true
    alert(
      tr('Not synced yet'),
      tr(
        'This bill has not reached your books yet, so no money can be put on it. Nothing was saved: try again once it has synced.',
      ),
    )
    return false
  }

  /** It never came into the drawer: whoever types it there could keep it. */
  async function mayKeepBack(): Promise<boolean> {
    if (typeof tds === 'string') return true
    const kept = `${tr('Customer deducted TDS')}: ${formatPaise(tds.tdsPaise)}`
    return mayAtTheTill('refund', dotted([form.payer.trim(), kept]))
  }

  async function book(): Promise<void> {
    const body = paymentBody(form, knowsTradeFields(heldBusiness()))
    if (!body || !(await mayKeepBack()) || !(await findBills())) return
    const [bill, ...others] = billsPaid.current
    const { amountPaise } = body
    const ofBill = bill && {
      contactId: bill.contactId,
      // Cash has a limit on each bill, and an old item pays its own once.
      ...((body.source === 'CASH' || body.source === 'OTHER') && {
        forInvoices:
          others.length > 0
            ? oldestFirst([bill, ...others], amountPaise)
            : [{ invoiceId: bill.id, amountPaise }],
      }),
    }
    // What came on another day is in no drawer that is open now.
    const counterSessionId = body.receivedOn ? undefined : await shiftOfTill()
    const payment = {
      ...body,
      ...ofBill,
      ...tdsBody(tds),
      ...(bankAccountId && { bankAccountId }),
      ...(counterSessionId && { counterSessionId }),
      ...(insuredJobId && { insuredJobId }),
    }
    const created = await creating.book((keyed) => createPayment(payment, keyed))
    // Another phone may have been at work on the bill.
    if (!created) return void syncNow()
    setSaved(true)
    await finish(created)
  }

  async function save(): Promise<void> {
    if (isRunning.current || isSaved) return
    isRunning.current = true
    setSaving(true)
    try {
      await book()
    } finally {
      isRunning.current = false
      setSaving(false)
    }
  }
  return { isSaving, isSaved, problem: creating.problem, save }
}
