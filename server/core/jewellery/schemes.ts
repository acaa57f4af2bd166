import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { GoldScheme as SentScheme } from '#/desks/jewellery/savings/client'
import { PASSBOOK_NOTICE } from '#/desks/jewellery/savings/rules/schemeNotice'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { expenses } from '../expenses/entries'
import { setOff, takeBackSetOff } from '../expenses/setOff'
import { ownPartOf } from '../figures/terms'
import { freeHeld, giveBackHeld, heldOn, holdMoney } from '../held/heldMoney'
import type { MoneyTaken } from '../held/takeMoney'
import { spendCredit } from '../notes/storeCredit'
import { contacts } from '../parties/parties'
import { cancelPayment } from '../payments/correct'
import { type Payment, payments } from '../payments/payments'
import { billNumbered } from '../bills/billNumbered'

/** A member pays every month towards an ornament, and the shop adds a bonus at the end. */
export interface GoldScheme {
  number: string
  contactId: string
  monthlyPaise: number
  months: number
  bonusPaise: number
  terms: string | null
  longTermNote: string | null
  /** The instalments are payments that are held for this scheme; what they come to is read from them. */
  paymentIds: string[]
  redeemedOn: string | null
  redeemedPaise: number | null
  invoiceNumber: string | null
  cancelReason: string | null
}

export const schemes = (shop: Shop): Records<GoldScheme> =>
  shop.records<GoldScheme>('goldScheme', 'Scheme')

const heldFor = ({ id: sourceId }: { id: string }) => ({ kind: 'gold-scheme', sourceId }) as const

const instalmentsOf = ({ whole }: Shop, { paymentIds }: GoldScheme): Saved<Payment>[] =>
  paymentIds.map((id) => payments(whole).get(id))

const isStruck = ({ status }: Payment): boolean => status === 'CANCELLED'

export function figuresOf(shop: Shop, scheme: GoldScheme): SentScheme['figures'] {
  const paidPaise = instalmentsOf(shop, scheme).reduce(
    (sum, payment) => (isStruck(payment) ? sum : sum + payment.amountPaise),
    0,
  )
  const totalDuePaise = scheme.monthlyPaise * scheme.months
  const matured = paidPaise >= totalDuePaise
  return {
    paidPaise,
    totalDuePaise,
    leftPaise: Math.max(0, totalDuePaise - paidPaise),
    creditPaise: paidPaise + (matured ? scheme.bonusPaise : 0),
    matured,
  }
}

const statusOf = ({ cancelReason, redeemedOn }: GoldScheme): SentScheme['status'] =>
  cancelReason !== null ? 'CANCELLED' : redeemedOn ? 'REDEEMED' : 'ACTIVE'

const memberOf = ({ whole }: Shop, { contactId }: GoldScheme): string =>
  contacts(whole).find(contactId)?.displayName ?? ''

export function sentScheme(shop: Shop, scheme: Saved<GoldScheme>): SentScheme {
  const { paymentIds: _ids, contactId: _party, redeemedOn: _on, ...told } = scheme
  const figures = figuresOf(shop, scheme)
  return {
    ...told,
    memberName: memberOf(shop, scheme),
    status: statusOf(scheme),
    matured: figures.matured,
    refundedPaise:
      scheme.cancelReason === null ? null : heldOn(shop, heldFor(scheme)).givenBackPaise,
    notice: PASSBOOK_NOTICE,
    instalments: instalmentsOf(shop, scheme).map((payment) => ({
      id: payment.id,
      paidOn: indiaDay(payment.receivedAt),
      mode: payment.isSetOff ? BEFORE : payment.source,
      amountPaise: payment.amountPaise,
      voided: isStruck(payment),
      voidReason: payment.cancelReason ?? null,
    })),
    figures,
  }
}

function checkRunning(scheme: GoldScheme): void {
  const status = statusOf(scheme)
  if (status === 'REDEEMED') {
    refuse(409, 'SCHEME_REDEEMED', `Scheme ${scheme.number} is redeemed already.`)
  }
  if (status === 'CANCELLED') {
    refuse(409, 'SCHEME_CANCELLED', `Scheme ${scheme.number} is cancelled.`)
  }
}

/** Taken before the shop kept its books here: the owner has had that money, and none comes in now. */
export const BEFORE = 'BEFORE'

interface Paid extends Pick<MoneyTaken, 'amountPaise' | 'receivedOn'> {
  source: MoneyTaken['source'] | typeof BEFORE
}

export function takeInstalment(
  shop: Shop,
  scheme: Saved<GoldScheme>,
  { source, ...paid }: Paid,
): Saved<GoldScheme> {
  checkRunning(scheme)
  const { leftPaise } = figuresOf(shop, scheme)
  if (paid.amountPaise > leftPaise) {
    refuse(
      409,
      'MORE_THAN_LEFT',
      `Only ${formatPaise(leftPaise)} is left to pay on scheme ${scheme.number}.`,
    )
  }
  const { contactId, number: reference } = scheme
  const id =
    source === BEFORE
      ? owedFromBefore(shop, scheme, paid.amountPaise)
      : holdMoney(shop, heldFor(scheme), { ...paid, source, contactId, reference }).id
  return schemes(shop).change(scheme.id, { paymentIds: [...scheme.paymentIds, id] })
}

/** The member is owed it out of the owner's own money: neither the drawer nor the profit knows of it. */
function owedFromBefore(shop: Shop, scheme: Saved<GoldScheme>, amountPaise: number): string {
  const { expenseId, paymentId } = setOff(shop, {
    category: 'Drawings',
    contactId: scheme.contactId,
    amountPaise,
    reference: scheme.number,
    pays: { heldFor: heldFor(scheme) },
  })
  expenses(shop).change(expenseId, { paidDebt: { account: 'equity', paise: amountPaise } })
  return paymentId
}

export function strikeInstalment(
  shop: Shop,
  scheme: Saved<GoldScheme>,
  paymentId: string,
  reason: string,
): void {
  checkRunning(scheme)
  if (!scheme.paymentIds.includes(paymentId)) {
    refuse(404, 'NO_INSTALMENT', 'That instalment is not of this scheme.')
  }
  cancelPayment(shop.whole, paymentId, reason)
  takeBackSetOff(shop.whole, { paymentId }, reason)
}

/** For an instalment that was corrected after its scheme was over: what it is more would stay held for nothing. */
export function freeLateMoney({ whole: shop }: Shop, { heldFor }: Payment): void {
  if (heldFor?.kind !== 'gold-scheme' || heldOn(shop, heldFor).heldPaise === 0) return
  const scheme = schemes(shop).get(heldFor.sourceId)
  if (statusOf(scheme) !== 'ACTIVE') freeHeld(shop, heldFor, `Scheme ${scheme.number} is over`)
}

/** The member's own bill, with something to pay on it. */
function billFor(shop: Shop, scheme: GoldScheme, typed: string): Saved<Bill> {
  const bill = billNumbered(shop, typed, scheme.contactId)
  if (ownPartOf(shop, bill) <= 0) {
    refuse(409, 'BILL_PAID', `Nothing is owed on bill ${bill.invoiceNumber} any more.`)
  }
  return bill
}

interface Redeemed {
  /** The bill that it pays; without one the money waits for the member's next. */
  invoiceNumber: string | null
  /** The member was told that there is no bonus yet. */
  early: boolean
}

/**
 * What was held becomes the member's store credit, and that pays the bill: should the bill be cancelled, it is
 * theirs again, and not held for a scheme that is over.
 */
export function redeemScheme(
  { whole: shop }: Shop,
  scheme: Saved<GoldScheme>,
  { invoiceNumber, early }: Redeemed,
): Saved<GoldScheme> {
  checkRunning(scheme)
  const { number, contactId, bonusPaise } = scheme
  const { paidPaise, matured, creditPaise } = figuresOf(shop, scheme)
  if (paidPaise === 0) refuse(409, 'NOTHING_PAID', `Nothing is paid on scheme ${number} yet.`)
  if (!matured && !early) {
    refuse(
      409,
      'SCHEME_NOT_PAID',
      'This scheme is not paid in full. Redeemed now, it gives no bonus.',
    )
  }
  const bill = invoiceNumber === null ? null : billFor(shop, scheme, invoiceNumber)
  if (matured && bonusPaise > 0) {
    setOff(shop, {
      category: 'Scheme bonus',
      contactId,
      amountPaise: bonusPaise,
      reference: number,
      pays: { heldFor: heldFor(scheme) },
    })
  }
  freeHeld(shop, heldFor(scheme), `Scheme ${number} redeemed`)
  if (bill) spendCredit(shop, bill.id, Math.min(creditPaise, ownPartOf(shop, bill)))
  return schemes(shop).change(scheme.id, {
    redeemedOn: indiaDay(shop.madeAt()),
    redeemedPaise: creditPaise,
    invoiceNumber: bill?.invoiceNumber ?? null,
  })
}

/** Every rupee goes back the way it came, unless another is said; in cash where some came before there was any. */
export function cancelScheme(
  { whole: shop }: Shop,
  scheme: Saved<GoldScheme>,
  back: { reason: string; source?: Payment['source'] | undefined },
): Saved<GoldScheme> {
  if (scheme.cancelReason !== null) return scheme
  checkRunning(scheme)
  const isFromBefore = instalmentsOf(shop, scheme).some((one) => one.isSetOff && !isStruck(one))
  const source = back.source ?? (isFromBefore ? 'CASH' : undefined)
  if (heldOn(shop, heldFor(scheme)).heldPaise > 0) {
    giveBackHeld(shop, heldFor(scheme), { ...back, source })
  }
  return schemes(shop).change(scheme.id, { cancelReason: back.reason })
}
