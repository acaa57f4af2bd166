import { isAccountNumber, isIfsc, isUpiId } from '#/billing/payoutAccount'
import { tr } from '#/i18n/tr'
import type { PayoutFields, SupplierRecord } from '../client'

/** How a supplier is paid, as it is typed. */
export interface PayoutDraft {
  upi: string
  bank: string
  holder: string
  /** Only a new one: the saved number is not shown. */
  number: string
  ifsc: string
  /** Takes the saved number away. */
  removesNumber: boolean
}

export const payoutDraft = (record: PayoutFields): PayoutDraft => ({
  upi: record.payoutUpiId ?? '',
  bank: record.payoutBankName ?? '',
  holder: record.payoutAccountName ?? '',
  number: '',
  ifsc: record.payoutIfsc ?? '',
  removesNumber: false,
})

export const hasPayout = (record: SupplierRecord): boolean =>
  Boolean(
    record.payoutUpiId ||
    record.payoutBankName ||
    record.payoutAccountName ||
    record.payoutAccountLast4 ||
    record.payoutIfsc,
  )

/** What is wrong with each text; an empty one never is. */
export function payoutFaults({ upi, ifsc, number }: PayoutDraft) {
  const fault = (typed: string, isRight: (text: string) => boolean, sentence: string) =>
    typed.trim() === '' || isRight(typed.trim()) ? undefined : sentence
  return {
    upi: fault(upi, isUpiId, tr('A UPI ID looks like name@bank.')),
    ifsc: fault(ifsc.toUpperCase(), isIfsc, tr('IFSC looks like HDFC0001234.')),
    number: fault(number, isAccountNumber, tr('An account number has 9 to 18 digits.')),
  }
}

export const payoutFields = ({ upi, bank, holder, ifsc }: PayoutDraft): PayoutFields => ({
  payoutUpiId: upi.trim() || null,
  payoutBankName: bank.trim() || null,
  payoutIfsc: ifsc.trim().toUpperCase() || null,
  payoutAccountName: holder.trim() || null,
})

/** Undefined leaves the saved number as it is. */
export const numberToSend = ({ number, removesNumber }: PayoutDraft): string | null | undefined =>
  number.trim() || (removesNumber ? null : undefined)
