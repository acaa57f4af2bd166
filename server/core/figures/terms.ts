import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { ALL_DAYS } from '../books/voucher'
import { valuesOf, WITH_OPEN_BILLS } from '../books/heads'

export interface BillBalance {
  id: string
  invoiceNumber: string
  contactId: string
  day: string
  dueDay: string
  totalPaise: number
  /** All that is open on it, whoever owes it and whenever. */
  balanceDuePaise: number
  /** 1 for one that came back from a backup: it can be paid, and nothing else. */
  isOld: 0 | 1
}

interface Later {
  amountPaise: number
  from: string | null
  /** An advance pays it, as soon as that is set against the bill. */
  isAdvance?: true
}

/** What a desk says of a bill that is not paid yet. */
export interface BillTerms {
  /** The day by which it is to be paid, where that is not the bill's own. */
  dueDay?: string
  /** All of it is owed, and paid bit by bit: the first part first. */
  parts?: readonly { dueDay: string; amountPaise: number }[]
  /** Parts that nobody owes before their day, such as a retention; never without one. */
  later?: readonly Later[]
  /** What somebody else owes of it, such as an insurer. It is still to come, and no customer is asked for it. */
  othersPaise?: number
}

type Rule = (shop: Shop, bills: readonly BillBalance[]) => ReadonlyMap<string, BillTerms>

const RULES: Rule[] = []

/**
 * For a desk whose bills are owed from another day than their own, or by somebody else: once, when it loads.
 * Dues, ageing, reminders, interest, payment links, the khata and home follow. It is asked for all bills at
 * once, and often: it answers for those that it knows, without reading each of them.
 *
 *     tellTerms((shop, bills) => {
 *       const held = retentions(shop)
 *       return new Map(bills.flatMap(({ id }) => {
 *         const { heldPaise = 0, dueOn = null } = held.get(id) ?? {}
 *         return heldPaise > 0 ? [[id, { later: [{ amountPaise: heldPaise, from: dueOn }] }]] : []
 *       }))
 *     })
 */
export const tellTerms = (rule: Rule): void => void RULES.push(rule)

/** A balance by who owes it, and from when. */
export interface SplitBalance {
  /** What its customer is asked for, each part with its day: the oldest first. */
  asked: readonly { dueDay: string; paise: number }[]
  /** It was agreed to be paid bit by bit. */
  isInParts: boolean
  othersPaise: number
  /** Owed by nobody yet. */
  laterPaise: number
  /** Of that, what an advance pays. */
  advancePaise: number
}

/** Money pays what is due first: so a part that is owed later is what stays open longest. */
function splitOf({ balanceDuePaise, dueDay }: BillBalance, terms: BillTerms, today: string) {
  const othersPaise = Math.min(balanceDuePaise, terms.othersPaise ?? 0)
  let left = balanceDuePaise - othersPaise
  let laterPaise = 0
  let advancePaise = 0
  const asked: { dueDay: string; paise: number }[] = []
  const lastFirst = (terms.later ?? []).toSorted((a, b) => {
    if (a.from === b.from) return 0
    return b.from !== null && (a.from === null || a.from > b.from) ? -1 : 1
  })
  for (const { amountPaise, from, isAdvance } of lastFirst) {
    const paise = Math.min(left, amountPaise)
    left -= paise
    if (isAdvance) advancePaise += paise
    if (from === null || from > today) laterPaise += paise
    else if (paise > 0) asked.unshift({ dueDay: from, paise })
  }
  const parts = terms.parts ?? []
  for (const part of parts.toReversed()) {
    const paise = Math.min(left, part.amountPaise)
    left -= paise
    if (paise > 0) asked.unshift({ dueDay: part.dueDay, paise })
  }
  if (left > 0) asked.unshift({ dueDay: parts[0]?.dueDay ?? terms.dueDay ?? dueDay, paise: left })
  return { asked, isInParts: parts.length > 0, othersPaise, laterPaise, advancePaise }
}

const together = (one: BillTerms | undefined, other: BillTerms): BillTerms => ({
  ...one,
  ...other,
  later: [...(one?.later ?? []), ...(other.later ?? [])],
  othersPaise: (one?.othersPaise ?? 0) + (other.othersPaise ?? 0),
})

function splitAll<Balance extends BillBalance>(
  shop: Shop,
  bills: readonly Balance[],
): (Balance & SplitBalance)[] {
  const today = indiaDay(shop.db.now())
  const terms = new Map<string, BillTerms>()
  for (const rule of RULES) {
    for (const [id, said] of rule(shop.whole, bills)) terms.set(id, together(terms.get(id), said))
  }
  return bills.map((bill) => ({ ...bill, ...splitOf(bill, terms.get(bill.id) ?? {}, today) }))
}

/** Every bill on which anything is open, for whoever matches money with bills. */
export const unpaidBills = (shop: Shop, contactId?: string): (BillBalance & SplitBalance)[] =>
  splitAll(
    shop,
    shop.rows<BillBalance>(
      `${WITH_OPEN_BILLS}
       SELECT id, invoiceNumber, contactId, day, dueDay, totalPaise, balanceDuePaise, isOld FROM bill
       WHERE balanceDuePaise > 0
       ORDER BY dueDay, day, invoiceNumber`,
      valuesOf({ ...ALL_DAYS, ...(contactId && { contactId }) }),
    ),
  )

function splitBill(shop: Shop, bill: Saved<Bill>): SplitBalance | undefined {
  const { id, contactId, totalPaise, balanceDuePaise, invoiceDate, dueDate } = bill
  const balance: BillBalance = {
    id,
    contactId,
    totalPaise,
    balanceDuePaise,
    invoiceNumber: bill.invoiceNumber ?? '',
    day: indiaDay(invoiceDate),
    dueDay: indiaDay(dueDate ?? invoiceDate),
    isOld: bill.status === 'OLD' ? 1 : 0,
  }
  return balanceDuePaise > 0 ? splitAll(shop, [balance])[0] : undefined
}

/** What a bill asks of its customer today: on paper, in a reminder, by a payment link or a UPI code. */
export const toPayOn = (shop: Shop, bill: Saved<Bill>): number =>
  splitBill(shop, bill)?.asked.reduce((sum, { paise }) => sum + paise, 0) ?? 0

/** The same as long as no advance is set against the bill. */
export const toPayWithoutAdvance = (shop: Shop, bill: Saved<Bill>): number =>
  toPayOn(shop, bill) + (splitBill(shop, bill)?.advancePaise ?? 0)

/** What is the customer's own of a balance, now or later: their money pays nobody else's part. */
export const ownPartOf = (shop: Shop, bill: Saved<Bill>): number =>
  Math.max(0, bill.balanceDuePaise - (splitBill(shop, bill)?.othersPaise ?? 0))
