import { cashReceiptReached } from '#/billing/cashLimits'
import { rupeesToPaise, paiseToInput } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { markPaidCashProblem } from '#/sell/issued/rules/markPaidCashProblem'
import { isModeTaken } from '#/trade/rules/isModeTaken'
import { PAYMENT_MODES, type PaymentMode } from './modes'

/** What is typed about money that came in. */
export interface PaymentForm {
  mode: PaymentMode
  amount: string
  payer: string
  /** The customer that was picked, by the server's id, or empty. */
  contactId: string
  /** Chosen for the money to go into, or empty. */
  accountId: string
  reference: string
  /** "YYYY-MM-DD", or empty for today. */
  receivedOn: string
  /** "YYYY-MM-DD", or empty. */
  chequeDate: string
  chequeBank: string
  note: string
}

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '')

export function startForm(prefill: Readonly<Record<string, unknown>>): PaymentForm {
  const { amountPaise } = prefill
  return {
    mode: PAYMENT_MODES.find(({ id }) => id === prefill['mode'])?.id ?? 'UPI',
    amount: typeof amountPaise === 'number' && amountPaise > 0 ? paiseToInput(amountPaise) : '',
    payer: textOf(prefill['party']),
    contactId: textOf(prefill['contactId']),
    reference: textOf(prefill['reference']),
    accountId: '',
    receivedOn: '',
    chequeDate: '',
    chequeBank: '',
    note: '',
  }
}

/** Cash and UPI always, the others as the shop wants them; and the one that is chosen. */
export const modesOffered = (chosen: PaymentMode, prefOn: (key: string) => boolean) =>
  PAYMENT_MODES.filter(({ id }) => id === chosen || (id !== 'OTHER' && isModeTaken(id, prefOn)))

/** Their customers have a GSTIN, and pay by bank all day. */
const SELL_TO_SHOPS: readonly string[] = ['wholesale', 'textile', 'building']
/** What apps keep from a restaurant has a page of its own; of the others no marketplace sells anything. */
const SELL_THEMSELVES = ['restaurant', 'transport', 'contractor', 'mandi', 'clinic', 'realty']

/** Whether a marketplace may have paid, less its fee. */
export const maySellThroughOthers = (
  trade: string | null,
  sections: readonly string[] | null,
): boolean =>
  !SELL_THEMSELVES.includes(trade ?? '') &&
  !sections?.some((section) => SELL_TO_SHOPS.includes(section))

export interface CashLine {
  text: string
  /** The server will not take it. */
  isBarred: boolean
}

const MOST_CASH_FOR_LAND_PAISE = 20_000_00

/** Of a bill for a flat, house or plot: it names the unit. */
export const isForUnit = (
  tradeFields: Readonly<Record<string, unknown>> | null | undefined,
): boolean => textOf(tradeFields?.['unitNo']) !== ''

/** What the law says to so much cash. */
export function cashLine(
  { mode, amount }: Pick<PaymentForm, 'mode' | 'amount'>,
  trade: string | null,
  isLand = false,
): CashLine | null {
  const paise = mode === 'CASH' ? (rupeesToPaise(amount) ?? 0) : 0
  const barred = markPaidCashProblem(trade, paise)
  if (barred) return { text: tr(barred), isBarred: true }
  if (isLand && paise >= MOST_CASH_FOR_LAND_PAISE) {
    const text = tr(
      'Cash of ₹20,000 or more for a flat, house or land is not allowed (Income-tax section 269SS). Take it by bank, UPI or cheque. Ask your CA.',
    )
    return { text, isBarred: false }
  }
  if (trade === 'jewellery' || !cashReceiptReached(0, paise)) return null
  const text = tr(
    'Cash of ₹2,00,000 or more from one customer in a day is not allowed (Income-tax section 269ST). This is a warning; take it by bank, UPI or cheque. Ask your CA.',
  )
  return { text, isBarred: false }
}

interface PaymentBody {
  source: PaymentMode
  amountPaise: number
  reference?: string
  payerName?: string
  contactId?: string
  chequeDate?: string
  chequeBank?: string
  notes?: string
  receivedOn?: string
}

/** What is sent for a form; what is empty is left out. Null while there is no amount. */
export function paymentBody(form: PaymentForm, knowsTradeFields: boolean): PaymentBody | null {
  const amountPaise = rupeesToPaise(form.amount)
  if (!amountPaise) return null
  const [reference, payerName, note, bank] = [
    form.reference,
    form.payer,
    form.note,
    form.mode === 'CHEQUE' ? form.chequeBank : '',
  ].map((text) => text.trim())
  const chequeDate = form.mode === 'CHEQUE' ? form.chequeDate : ''
  // An older server keeps nothing of a cheque but what stands in the note.
  const inNote = knowsTradeFields ? [] : [chequeDate && trf('Cheque dated {0}', chequeDate), bank]
  const notes = [note, ...inNote].filter(Boolean).join(' · ')
  return {
    source: form.mode,
    amountPaise,
    ...(reference && { reference }),
    ...(payerName && { payerName }),
    ...(form.contactId && { contactId: form.contactId }),
    ...(form.receivedOn && { receivedOn: form.receivedOn }),
    ...(knowsTradeFields && chequeDate && { chequeDate }),
    ...(knowsTradeFields && bank && { chequeBank: bank }),
    ...(notes && { notes }),
  }
}
