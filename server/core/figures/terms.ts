import { type BillTerms, type SplitBalance, splitOf } from '#/billing/billTerms'
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { ALL_DAYS } from '../books/voucher'
import { valuesOf, WITH_OPEN_BILLS } from '../books/heads'
import { seenOf } from './seenOf'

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

const together = (one: BillTerms | undefined, other: BillTerms): BillTerms => ({
  ...one,
  ...other,
  later: [...(one?.later ?? []), ...(other.later ?? [])],
  othersPaise: (one?.othersPaise ?? 0) + (other.othersPaise ?? 0),
  handedInPaise: (one?.handedInPaise ?? 0) + (other.handedInPaise ?? 0),
})

/** What the desks say. */
function saidOf(shop: Shop, bills: readonly BillBalance[]): Map<string, BillTerms> {
  const terms = new Map<string, BillTerms>()
  for (const rule of RULES) {
    for (const [id, said] of rule(shop.whole, bills)) terms.set(id, together(terms.get(id), said))
  }
  return terms
}

const BY_COMPANY = `kind = 'invoice'
  AND trim(json_extract(data, '$.tradeFields.emiFinancer')) <> ''`
const IS_FINANCED = `${BY_COMPANY}
  AND json_extract(data, '$.balanceDuePaise') > 0`

/** They are asked for whenever anything that is owed is told: few bills, among all that a shop ever wrote. */
export const FINANCED_INDEX = `
  CREATE INDEX IF NOT EXISTS bills_of_financers ON records (business_id, kind) WHERE ${IS_FINANCED};
`

/**
 * Where a vehicle's booking names the loan, that sum is the company's, and the rest its buyer's own. (As a column,
 * "bill.id" would keep SQLite from looking by the index.)
 */
const NAMES_NO_LOAN = `NOT EXISTS (
  SELECT 1 FROM records AS deal
  WHERE deal.business_id = :business AND deal.kind = 'vehicleDeal'
    AND json_extract(deal.data, '$.loanPaise') > 0
    AND json_extract(deal.data, '$.invoiceId') = +bill.id
    AND json_extract(deal.data, '$.stage') <> 'CANCELLED'
)`

/** The open bills of which a finance company pays all that is left. */
export const financed = ({ whole }: Shop): ReadonlySet<string> =>
  new Set(
    whole
      .rows<{ id: string }>(
        `SELECT id FROM records AS bill
         WHERE business_id = :business AND ${IS_FINANCED} AND ${NAMES_NO_LOAN}`,
      )
      .map(({ id }) => id),
  )

/** Whether a bill was one of them, also once nothing is left of it. */
export const wasFinanced = ({ whole }: Shop, id: string): boolean =>
  whole.row(
    `SELECT 1 FROM records AS bill
     WHERE business_id = :business AND id = :id AND ${BY_COMPANY} AND ${NAMES_NO_LOAN}`,
    { id },
  ) !== undefined

/**
 * All open bills that name a finance company, with what it is known by: its own transfer names no buyer. A field of a
 * trade is kept as it was sent, and a number has no name's letters.
 */
export const companiesOn = ({ whole }: Shop): ReadonlyMap<string, readonly (string | null)[]> =>
  new Map(
    whole
      .rows<{ id: string; financer: string; approvalNo: string | null }>(
        `SELECT id, CAST(json_extract(data, '$.tradeFields.emiFinancer') AS TEXT) AS financer,
           CAST(json_extract(data, '$.tradeFields.emiApprovalNo') AS TEXT) AS approvalNo
         FROM records WHERE business_id = :business AND ${IS_FINANCED}`,
      )
      .map(({ id, financer, approvalNo }) => [id, [financer, approvalNo]]),
  )

/** Whoever bought on finance has done their part, and an advance that waits for the bill is a part of that. */
function termsOf(shop: Shop, bills: readonly BillBalance[]): ReadonlyMap<string, BillTerms> {
  const terms = saidOf(shop, bills)
  const byCompany = financed(shop)
  for (const { id, balanceDuePaise } of byCompany.size > 0 ? bills : []) {
    if (!byCompany.has(id)) continue
    const { othersPaise = 0, ...said } = terms.get(id) ?? {}
    const restPaise = balanceDuePaise - sumOf(said.later ?? [], ({ amountPaise }) => amountPaise)
    terms.set(id, { ...said, parts: [], othersPaise: Math.max(othersPaise, restPaise) })
  }
  return terms
}

function splitAll<Balance extends BillBalance>(
  shop: Shop,
  bills: readonly Balance[],
  told: Rule = termsOf,
): (Balance & SplitBalance)[] {
  const today = indiaDay(shop.db.now())
  const terms = told(shop, bills)
  return bills.map((bill) => ({ ...bill, ...splitOf(bill, terms.get(bill.id) ?? {}, today) }))
}

/** Every bill on which anything is open, for whoever matches money with bills. */
export const unpaidBills = (shop: Shop, contactId?: string): (BillBalance & SplitBalance)[] =>
  splitAll(
    shop,
    seenOf(
      shop,
      shop.whole.rows<BillBalance>(
        `${WITH_OPEN_BILLS}
         SELECT id, invoiceNumber, contactId, day, dueDay, totalPaise, balanceDuePaise, isOld FROM bill
         WHERE balanceDuePaise > 0
         ORDER BY dueDay, day, invoiceNumber`,
        valuesOf({ ...ALL_DAYS, ...(contactId && { contactId }) }),
      ),
    ),
  )

/**
 * How much of a payment a bill can take. One transfer may pay two bills: what is left of it is for the other, and not for
 * a retention that nobody owes yet, nor for what old goods pay.
 */
export function openFor(
  { balanceDuePaise, handedInPaise, laterPaise }: SplitBalance & BillBalance,
  paidPaise: number,
): number {
  const openPaise = balanceDuePaise - handedInPaise
  return paidPaise === openPaise || laterPaise === openPaise ? openPaise : openPaise - laterPaise
}

function balanceOf(bill: Saved<Bill>): BillBalance {
  const { id, contactId, totalPaise, invoiceDate, dueDate } = bill
  return {
    id,
    contactId,
    totalPaise,
    balanceDuePaise: fitsOn(bill),
    invoiceNumber: bill.invoiceNumber ?? '',
    day: indiaDay(invoiceDate),
    dueDay: indiaDay(dueDate ?? invoiceDate),
    isOld: bill.status === 'OLD' ? 1 : 0,
  }
}

const splitBill = (shop: Shop, bill: Saved<Bill>, told?: Rule): SplitBalance | undefined =>
  fitsOn(bill) > 0 ? splitAll(shop, [balanceOf(bill)], told)[0] : undefined

const askedOf = (split: SplitBalance | undefined): number =>
  sumOf(split?.asked ?? [], ({ paise }) => paise)

/**
 * What phones have to know of these open bills: who pays which part of them, and when. Few have anything to say. The
 * money of an advance that waits for a bill is in the sum that its customer comes with: here stands which bill it pays.
 */
export function termsForPhones(
  shop: Shop,
  bills: readonly Saved<Bill>[],
): ReadonlyMap<string, BillTerms> {
  const balances = bills.map(balanceOf)
  const dueDays = new Map(balances.map(({ id, dueDay }) => [id, dueDay]))
  return new Map(
    [...termsOf(shop, balances)].flatMap(
      ([id, { dueDay, parts = [], othersPaise = 0, later }]): [string, BillTerms][] => {
        const parted = later?.filter((part) => part.amountPaise > 0) ?? []
        const isMoved = dueDay !== undefined && dueDay !== dueDays.get(id)
        const isPlain = parts.length === 0 && othersPaise === 0 && parted.length === 0
        if (isPlain && !isMoved) return []
        return [[id, { parts, othersPaise, later: parted, ...(isMoved && { dueDay }) }]]
      },
    ),
  )
}

/** What a bill asks of its customer today: on paper, in a reminder, by a payment link or a UPI code. */
export const toPayOn = (shop: Shop, bill: Saved<Bill>): number => askedOf(splitBill(shop, bill))

/** What a customer may pay down on a bill whose rest a finance company pays: nobody asks for it. Nothing on another one. */
export const toPayDownOn = (shop: Shop, bill: Saved<Bill>): number =>
  financed(shop).has(bill.id) ? askedOf(splitBill(shop, bill, saidOf)) : 0

/** The same as long as no advance is set against the bill. */
export const toPayWithoutAdvance = (shop: Shop, bill: Saved<Bill>): number =>
  toPayOn(shop, bill) + (splitBill(shop, bill)?.advancePaise ?? 0)

/**
 * What is the customer's own of a balance, now or later: their money pays nobody else's part. Beside a finance company
 * any part of the bill may be what they pay down. Below zero they have paid more than that.
 */
export const ownLeftOn = (shop: Shop, bill: Saved<Bill>): number =>
  fitsOn(bill) - (saidOf(shop, [balanceOf(bill)]).get(bill.id)?.othersPaise ?? 0)

export const ownPartOf = (shop: Shop, bill: Saved<Bill>): number =>
  Math.max(0, ownLeftOn(shop, bill))

/** What was handed in against a bill, such as old gold, and is not written down as its payment yet. */
export const handedInOn = (shop: Shop, bill: Saved<Bill>): number =>
  splitBill(shop, bill)?.handedInPaise ?? 0
