import { type RecordRow, type Saved, saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { formatPaise } from '#/billing/units'
import { type Bill, bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { toAskOn } from '../figures/owedInAll'
import { setAgainst } from '../payments/apply'
import { releaseHeld } from '../payments/giveBack'
import type { HeldFor, Payment, Refund } from '../payments/payments'
import { holdCredit } from '../payments/take'
import { type MoneyTaken, takeMoney } from './takeMoney'

/**
 * Money that is held for one thing and spent by no other form: a deposit, a wallet, a voucher, the instalments
 * of a scheme. It is owed to whoever paid it, and not earned. All of it is real payments, and every figure is
 * read from them, so that a desk keeps none of its own.
 *
 *     const deposit = { kind: 'rental-deposit', sourceId: booking.id } as const
 *     holdMoney(shop, deposit, { contactId, amountPaise, source: 'CASH', reference: booking.number })
 *     keepHeld(shop, deposit, { amountPaise: 1_400_00, reason: 'Torn seat' })
 *     payWithHeld(shop, deposit, booking.invoiceId)
 *     giveBackHeld(shop, deposit, { reason: 'Goods are back' })
 *     const { heldPaise, entries } = heldOn(shop, deposit)
 */
export const holdMoney = (shop: Shop, heldFor: HeldFor, money: MoneyTaken): Saved<Payment> =>
  takeMoney(shop, money, heldFor)

/** Each booking of a list asks for its own. Without the kind SQLite would read all payments for those that are held. */
export const HELD_INDEX = `
  DROP INDEX IF EXISTS payments_held;
  CREATE INDEX IF NOT EXISTS payments_held_for ON records (business_id, kind, json_extract(data, '$.heldFor.sourceId'))
    WHERE kind = 'payment' AND json_extract(data, '$.heldFor.sourceId') IS NOT NULL;
`

/** What is held, by a field of the payments; of one kind, if that is named. */
const heldBy = <Id extends string | null>(
  shop: Shop,
  field: 'contactId' | 'heldFor.sourceId',
  kind: HeldFor['kind'] | null = null,
): ReadonlyMap<Id, number> =>
  new Map(
    shop
      .rows<{ whose: Id; paise: number }>(
        `SELECT json_extract(data, '$.${field}') AS whose,
           sum(json_extract(data, '$.unappliedAmountPaise')) AS paise FROM records
         WHERE business_id = :business AND kind = 'payment'
           AND json_extract(data, '$.heldFor.sourceId') IS NOT NULL
           AND (:kind IS NULL OR json_extract(data, '$.heldFor.kind') = :kind)
         GROUP BY whose`,
        { kind },
      )
      .map(({ whose, paise }) => [whose, paise]),
  )

/** All that the shop holds for single things, by whose it is: a customer's id, or null for strangers. */
export const heldByParty = (shop: Shop): ReadonlyMap<string | null, number> =>
  heldBy(shop, 'contactId')

/** What is held of one kind, by the thing that it is held for. */
export const heldBySource = (shop: Shop, kind: HeldFor['kind']): ReadonlyMap<string, number> =>
  heldBy(shop, 'heldFor.sourceId', kind)

export const allHeldPaise = (shop: Shop): number =>
  heldByParty(shop)
    .values()
    .reduce((sum, paise) => sum + paise, 0)

/** The payments, the oldest first; one that was cancelled was never taken. Whoever sees the booking sees them. */
function paymentsFor({ whole }: Shop, { kind, sourceId }: HeldFor): Saved<Payment>[] {
  return whole
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'payment'
         AND json_extract(data, '$.heldFor.sourceId') = :sourceId ORDER BY +created_at, rowid`,
      { sourceId },
    )
    .map((row) => saved<Payment>(row))
    .filter(({ heldFor, status }) => heldFor?.kind === kind && status !== 'CANCELLED')
    .toSorted((a, b) => Date.parse(a.receivedAt) - Date.parse(b.receivedAt))
}

export interface HeldEntry {
  id: string
  paymentId: string
  /** KEPT is the shop's; FREED waits for any bill of the customer. */
  kind: 'TAKEN' | 'PAID_BILL' | 'GIVEN_BACK' | 'KEPT' | 'FREED'
  at: string
  amountPaise: number
  /** How it came, or went. */
  source: Payment['source']
  reason: string | null
  /** The bill that was paid with it. */
  invoiceId: string | null
  invoiceNumber: string | null
}

export interface Held {
  takenPaise: number
  /** On bills; of a bill that is cancelled it is back. */
  usedPaise: number
  givenBackPaise: number
  keptPaise: number
  freedPaise: number
  /** What is left. */
  heldPaise: number
  /** The oldest first. */
  entries: HeldEntry[]
}

const wentOut = ({ isEarned, isKept }: Refund): HeldEntry['kind'] =>
  isEarned ? 'KEPT' : isKept ? 'FREED' : 'GIVEN_BACK'

const NO_BILL = { reason: null, invoiceId: null, invoiceNumber: null }

const takenIn = ({ id, source, receivedAt, amountPaise }: Saved<Payment>): HeldEntry => ({
  ...NO_BILL,
  id,
  paymentId: id,
  kind: 'TAKEN',
  at: receivedAt,
  amountPaise,
  source,
})

function usedOf(payment: Saved<Payment>): HeldEntry[] {
  const { id: paymentId, source, receivedAt: at, allocations, refunds } = payment
  const none = { ...NO_BILL, paymentId, source }
  return [
    ...allocations.map(({ invoiceId, amountPaise, invoice, spentAt }): HeldEntry => ({
      ...none,
      id: `${paymentId} ${invoiceId}`,
      kind: 'PAID_BILL',
      at: spentAt ?? at,
      amountPaise,
      invoiceId,
      invoiceNumber: invoice.invoiceNumber,
    })),
    ...refunds.map((refund): HeldEntry => ({
      ...none,
      id: refund.id,
      kind: wentOut(refund),
      at: refund.createdAt,
      amountPaise: refund.amountPaise,
      source: refund.source ?? source,
      reason: refund.reason,
    })),
  ]
}

/** What is held, and all that became of it. */
export function heldOn(shop: Shop, heldFor: HeldFor): Held {
  const taken = paymentsFor(shop, heldFor)
  const entries = [...taken.map(takenIn), ...taken.flatMap(usedOf)].toSorted(
    (a, b) => Date.parse(a.at) - Date.parse(b.at),
  )
  const sumOf = (kind: HeldEntry['kind']) =>
    entries.reduce((sum, entry) => sum + (entry.kind === kind ? entry.amountPaise : 0), 0)
  return {
    takenPaise: sumOf('TAKEN'),
    usedPaise: sumOf('PAID_BILL'),
    givenBackPaise: sumOf('GIVEN_BACK'),
    keptPaise: sumOf('KEPT'),
    freedPaise: sumOf('FREED'),
    heldPaise: taken.reduce((sum, { unappliedAmountPaise }) => sum + unappliedAmountPaise, 0),
    entries,
  }
}

/** Cuts an amount from the payments that have something left; without one, all that there is. */
function cut(shop: Shop, heldFor: HeldFor, amountPaise: number | null | undefined) {
  const left = paymentsFor(shop, heldFor).filter((payment) => payment.unappliedAmountPaise > 0)
  const heldPaise = left.reduce((sum, payment) => sum + payment.unappliedAmountPaise, 0)
  const wantedPaise = amountPaise ?? heldPaise
  if (wantedPaise > heldPaise || heldPaise === 0) {
    refuse(409, 'MORE_THAN_HELD', `Only ${formatPaise(heldPaise)} is held.`, { heldPaise })
  }
  let open = wantedPaise
  return left.flatMap((payment) => {
    const part = Math.min(open, payment.unappliedAmountPaise)
    open -= part
    return part > 0 ? { payment, amountPaise: part } : []
  })
}

export interface Back {
  /** All that is left, without one. */
  amountPaise?: number | null | undefined
  reason: string
  reference?: string | null | undefined
  /** How it goes out, if not the way it came in. */
  source?: Payment['source'] | null | undefined
  bankAccountId?: string | null | undefined
  /** When it was, if that is not now. */
  createdAt?: string
}

/** Hands money back. */
export function giveBackHeld(shop: Shop, heldFor: HeldFor, { amountPaise, ...how }: Back): void {
  const { reason, reference = null, source, bankAccountId, createdAt } = how
  for (const part of cut(shop, heldFor, amountPaise)) {
    releaseHeld(shop, part.payment, {
      amountPaise: part.amountPaise,
      reason,
      reference,
      ...(source && { source }),
      ...(bankAccountId && { bankAccountId }),
      ...(createdAt && { createdAt }),
    })
  }
}

interface Kept {
  amountPaise: number
  reason: string
}

/** The shop keeps a part, as for a torn seat: from now on it is income, without GST. */
export function keepHeld(shop: Shop, heldFor: HeldFor, { amountPaise, reason }: Kept): void {
  for (const part of cut(shop, heldFor, amountPaise)) {
    releaseHeld(shop, part.payment, {
      amountPaise: part.amountPaise,
      reason,
      reference: null,
      source: 'OTHER',
      isEarned: true,
    })
  }
}

/**
 * Sets it against a bill, as far as its customer is still asked for that: what they have paid on account is paid. What was
 * taken for this bill alone names how much of it is to go there. Gives what it paid.
 */
export function payWithHeld(
  shop: Shop,
  heldFor: HeldFor,
  invoiceId: string,
  mostPaise?: number,
): number {
  const bill: Saved<Bill> = bills(shop).get(invoiceId)
  if (bill.status !== 'ISSUED') refuse(409, 'BILL_NOT_ISSUED', 'This bill is not issued.')
  const { heldPaise } = heldOn(shop, heldFor)
  const wantedPaise = Math.min(heldPaise, mostPaise ?? toAskOn(shop, bill))
  const amountPaise = Math.max(0, Math.min(wantedPaise, fitsOn(bill)))
  if (amountPaise === 0) return 0
  for (const part of cut(shop, heldFor, amountPaise)) {
    setAgainst(shop, part.payment.id, [{ invoiceId, amountPaise: part.amountPaise }])
  }
  return amountPaise
}

/** What is over when its purpose is reached stays the customer's: store credit, for any bill of theirs. */
export function freeHeld(
  shop: Shop,
  heldFor: HeldFor,
  reason: string,
  wantedPaise: number | null = null,
): void {
  for (const { payment, amountPaise } of cut(shop, heldFor, wantedPaise)) {
    const released = {
      amountPaise,
      reason,
      reference: null,
      source: 'OTHER',
      isKept: true,
    } as const
    const { refunds, contactId, reference } = releaseHeld(shop, payment, released)
    const storeCreditOf = refunds.at(-1)?.id ?? payment.id
    holdCredit(shop, { contactId, amountPaise, reference, storeCreditOf })
  }
}
