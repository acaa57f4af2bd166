/*
 * Turns the reading of a bank line into the words and rows that the form shows for it.
 * settlementOf looks up the reading's kind in PARTS and calls the function found there, which
 * builds a Settlement without changing anything. The debts entry also weighs the line's amount
 * against what is owed; the others use the reading alone.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import type { DebtPart, LineReading, SettlingKind } from '../rules/lineReading'

/** What the form says where a line settles something. */
export interface Settlement {
  says: string
  rows: readonly (readonly [label: string, value: string])[]
  /** What becomes of it. */
  note?: string
  /** More came, or went, than was owed. */
  isTooMuch?: boolean
  /** The button that takes it so again, after it was for something else. */
  again: string
  /**
   * The sentence for after the save, such as "Payment saved and matched."
   */
  done: string
}

/**
 * Ties each function to the reading of its own kind, so that the cards function can take feePaise
 * apart without a check.
 */
type PartOf<K extends SettlingKind> = (
  reading: LineReading<K>,
  line: { amountPaise: number },
) => Settlement

/**
 * isOpening is tested before kind, so an opening balance is called that whatever its kind. Kinds
 * without a branch of their own are called bills, and a missing number shows as a dash: "Bill —".
 */
function partName({ kind, isOpening, billNumber }: DebtPart): string {
  if (isOpening) return tr('Opening balance')
  if (kind === 'advance') return tr('Advance')
  if (kind === 'note') return trf('Credit note {0}', billNumber ?? '—')
  if (kind === 'patti') return trf('Patti {0}', billNumber ?? '—')
  if (kind === 'milk') return trf('Milk {0}', billNumber ?? '—')
  return trf('Bill {0}', billNumber ?? '—')
}

/**
 * Empty parts drop out together with their separator: "004512" and "Kiran Patel" give "004512 ·
 * Kiran Patel", while null and "Kiran Patel" give just the name.
 */
const namesOf = (...names: readonly (string | null)[]): string => names.filter(Boolean).join(' · ')

/**
 * The mapped type demands an entry for each SettlingKind, so a kind added there does not compile
 * until it has its words here.
 */
const PARTS: { readonly [K in SettlingKind]: PartOf<K> } = {
  cards: ({ day, takenPaise, feePaise, hasUpi }) => ({
    says: tr('Money came into the bank. The card machine has kept its fee:'),
    rows: [
      [
        hasUpi
          ? trf('Paid by card and UPI on {0}', shortDate(day))
          : trf('Paid by card on {0}', shortDate(day)),
        formatPaise(takenPaise),
      ],
      [tr('Bank charges'), formatPaise(feePaise)],
    ],
    again: tr('It is from the card machine'),
    done: tr('Saved and matched.'),
  }),
  bounced: ({ chequeNumber, name }) => ({
    says: tr('Money went out of the bank. A cheque bounced, and its bill is unpaid again:'),
    rows: [[tr('Cheque'), namesOf(chequeNumber, name)]],
    again: tr('It is a cheque that bounced'),
    done: tr('Saved and matched.'),
  }),
  failed: ({ reference, name }) => ({
    says: tr('Money came back into the bank. Your payment failed, and is owed again:'),
    rows: [[tr('Your payment'), namesOf(reference, name)]],
    again: tr('It is your payment that failed'),
    done: tr('Saved and matched.'),
  }),
  loan: ({ lenderName }) => ({
    says: tr('Money went out of the bank. It pays what you owe:'),
    rows: [[tr('Instalment of the loan'), lenderName]],
    again: tr('Put it against what you owe'),
    done: tr('Payment saved and matched.'),
  }),
  // As an expense it would be a cost a second time, and still be owed.
  debts({ to, owedPaise, parts, isFarmer }, { amountPaise }) {
    // Whoever is owed nothing gets an advance, which his next bill or patti takes back.
    const isAhead = owedPaise === 0 && parts.length > 0
    // With owedPaise 0 and an advance among the parts, isAhead is true and the words speak of an
    // advance. With 72500 owed, a line of 145000 is too much unless some part is an advance, which
    // accounts for the excess. Spreading false adds no note.
    return {
      says: isAhead
        ? tr('Money went out of the bank. It is an advance:')
        : tr('Money went out of the bank. It pays what you owe:'),
      rows: [
        [trf('Owed to {0}', to.name), formatPaise(owedPaise)],
        ...parts.map((part) => [partName(part), formatPaise(part.amountPaise)] as const),
      ],
      ...(isAhead &&
        !isFarmer && {
          note: tr('The next bill takes it off. If none is to come, it was for something else.'),
        }),
      isTooMuch: amountPaise > owedPaise && !parts.some(({ kind }) => kind === 'advance'),
      again: isAhead ? tr('It is an advance') : tr('Put it against what you owe'),
      done: tr('Payment saved and matched.'),
    }
  },
  refund: ({ from, owesPaise }) => ({
    says: tr('Money came into the bank. The supplier gives it back:'),
    rows: [[trf('{0} owes you', from.name), formatPaise(owesPaise)]],
    again: tr('Put it against what they owe you'),
    done: tr('Receipt saved and matched.'),
  }),
}

/**
 * K links the reading to its function, so the lookup by reading.kind type-checks without a cast.
 */
export const settlementOf = <K extends SettlingKind>(
  reading: LineReading<K>,
  line: { amountPaise: number },
): Settlement => PARTS[reading.kind](reading, line)
