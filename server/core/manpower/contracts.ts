import { randomUUID } from 'node:crypto'
import { isDeepStrictEqual } from 'node:util'
import { indiaDay } from '#/billing/indiaDay'
import {
  daysIn,
  type ManpowerContract,
  type ManpowerContractBody,
  type ManpowerMonth,
  type ManpowerPost,
  type MonthBody,
  type MonthRates,
  monthLines,
  type Terms,
} from '#/desks/manpower/rules/contract'
import { monthLabel } from '#/billing/upcomingRate'
import { shiftMonth } from '#/trade/rules/months'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { DeskBills } from '../deskBills/DeskBills'
import { onDraft } from '../deskBills/onDraft'
import { checkSeen } from '../changes/edits'
import { contacts } from '../parties/parties'

interface Post extends ManpowerPost {
  id: string
}

/** What the months before a change are billed by. */
interface FormerRates {
  /** "YYYY-MM": the month in which it changed. */
  until: string
  terms: Terms
  /** For each head, by post. */
  rates: Record<string, number>
}

interface Contract extends Omit<ManpowerContractBody, 'posts'> {
  posts: Post[]
  formerRates?: FormerRates[]
  /** Posts that are no longer manned: a month that is not billed yet may still have their days. */
  formerPosts: Post[]
  active: boolean
  /** Only where it is the contract of one month. */
  monthDays?: number
}

interface Month {
  contractId: string
  /** "YYYY-MM". */
  month: string
  /** By post. */
  days: Record<string, number>
  /** Of two phones the one that counted last is right, whichever arrives first. */
  countedAt?: number
  invoiceId: string | null
  /** The contract as it was billed; it says nothing once that bill is cancelled. */
  billedAs: Contract | null
}

const contracts = (shop: Shop): Records<Contract> =>
  shop.records<Contract>('manpowerContract', 'Contract')
const months = (shop: Shop): Records<Month> => shop.records<Month>('manpowerMonth')

const withIds = (posts: readonly ManpowerPost[], known: readonly Post[]): Post[] =>
  posts.map((post) => ({
    ...post,
    id: known.find(({ id }) => id === post.id)?.id ?? randomUUID(),
  }))

export function makeContract(shop: Shop, sent: ManpowerContractBody): Saved<Contract> {
  contacts(shop).get(sent.contactId)
  const posts = withIds(sent.posts, [])
  return contracts(shop).add({ ...sent, posts, formerPosts: [], active: true })
}

const termsOf = ({ workingDays, pfBps, esiBps, bonusBps, serviceChargeBps }: Contract): Terms => ({
  workingDays,
  pfBps,
  esiBps,
  bonusBps,
  serviceChargeBps,
})

const ratesOf = ({ posts, formerPosts }: Contract): FormerRates['rates'] =>
  Object.fromEntries(
    [...posts, ...formerPosts].map(({ id, rateMonthPaise }) => [id, rateMonthPaise]),
  )

/** Whether all that was agreed on still holds; posts may have come since. */
const holdsIn = (now: Contract, then: Contract): boolean => {
  const rates = ratesOf(now)
  return (
    isDeepStrictEqual(termsOf(now), termsOf(then)) &&
    Object.entries(ratesOf(then)).every(([id, paise]) => rates[id] === paise)
  )
}

/**
 * Rates by which a month was billed were agreed, and no slip: those of April say nothing of the guards of March. A slip
 * is often seen on the first draft.
 */
const isAgreed = (shop: Shop, contract: Saved<Contract>): boolean =>
  months(shop)
    .list({ where: { contractId: contract.id } })
    .some(
      (one) =>
        one.billedAs &&
        holdsIn(contract, one.billedAs) &&
        monthBills.billOf(shop, one)?.status === 'ISSUED',
    )

/** The rates that changed in a month or after it, by which it may have to be billed. */
const changedSince = ({ formerRates = [] }: Contract, month: string): FormerRates | undefined =>
  formerRates.find(({ until }) => until > month) ??
  formerRates.findLast(({ until }) => until === month)

const usualRates = ({ until }: FormerRates, month: string): MonthRates =>
  until > month ? 'BEFORE' : 'NEW'

/**
 * The contract with the rates of a month, and its length.
 * @param chosen by whoever bills it: a raise that is typed in May may hold since April, or from June on
 */
function asIn<Of extends Contract>(contract: Of, month: string, chosen?: MonthRates): Of {
  const former = changedSince(contract, month)
  const monthDays = daysIn(month)
  if (!former || (chosen ?? usualRates(former, month)) === 'NEW') return { ...contract, monthDays }
  const { terms, rates } = former
  const then = (post: Post): Post => ({
    ...post,
    rateMonthPaise: rates[post.id] ?? post.rateMonthPaise,
  })
  const [posts, formerPosts] = [contract.posts.map(then), contract.formerPosts.map(then)]
  return { ...contract, ...terms, posts, formerPosts, monthDays }
}

export function changeContract(
  shop: Shop,
  id: string,
  { contactId: _same, ...sent }: ManpowerContractBody,
  began: string | undefined,
): Saved<Contract> {
  checkSeen(shop, contracts(shop), id, began)
  const before = contracts(shop).get(id)
  const known = [...before.posts, ...before.formerPosts]
  const posts = withIds(sent.posts, known)
  const formerPosts = known.filter((one) => !posts.some((post) => post.id === one.id))
  const after = { ...before, ...sent, posts, formerPosts }
  const until = indiaDay(shop.madeAt()).slice(0, 7)
  return contracts(shop).change(id, {
    ...sent,
    posts,
    formerPosts,
    ...(!holdsIn(after, before) &&
      isAgreed(shop, before) && {
        formerRates: [
          ...(before.formerRates ?? []),
          { until, terms: termsOf(before), rates: ratesOf(before) },
        ],
      }),
  })
}

export const setActive = (shop: Shop, id: string, active: boolean): Saved<Contract> =>
  contracts(shop).change(id, { active })

/** Until then a contract that is written down in these days may still owe its bill of the month before. */
const ENTERED_LATE = '10'

/**
 * The last month that isn't billed: the one before, until it has its bill. One whose bill was made and never issued
 * comes first, the oldest of them: nobody owes it.
 */
function monthToBill(
  shop: Shop,
  { id, createdAt }: Saved<Contract>,
  onDrafts: readonly Month[],
): string {
  const today = indiaDay(shop.db.now())
  const now = today.slice(0, 7)
  const last = shiftMonth(now, -1)
  const [unissued] = onDrafts
    .filter(({ contractId, month }) => contractId === id && month < now)
    .map(({ month }) => month)
    .toSorted()
  if (unissued) return unissued
  const workedBefore = () =>
    months(shop)
      .list({ where: { contractId: id } })
      .some(({ month, days }) => month < now && Object.values(days).some((count) => count > 0))
  const isNew =
    today > `${now}-${ENTERED_LATE}` &&
    indiaDay(createdAt) > `${last}-${ENTERED_LATE}` &&
    !workedBefore()
  return isNew || monthRecord(shop, id, last)?.invoiceId ? now : last
}

export function sentContract(
  shop: Shop,
  { formerPosts: _former, formerRates: _rates, ...contract }: Saved<Contract>,
): ManpowerContract {
  const clientName = contacts(shop).find(contract.contactId)?.displayName ?? null
  return { ...contract, clientName }
}

export function listed(shop: Shop): ManpowerContract[] {
  const onDrafts = [...onDraft(shop, 'manpowerMonth')].map((id) => months(shop).get(id))
  return contracts(shop)
    .list({ newestFirst: true })
    .map((contract) => ({
      ...sentContract(shop, contract),
      toBill: monthToBill(shop, contract, onDrafts),
    }))
}

/** The posts of a month: those of the contract, and former ones that were still manned. */
const postsIn = ({ posts, formerPosts }: Contract, days: Month['days']): Post[] => [
  ...posts,
  ...formerPosts.filter(({ id }) => (days[id] ?? 0) > 0),
]

const linesOf = (contract: Contract, days: Month['days']) =>
  monthLines(
    contract,
    postsIn(contract, days).map((post) => ({ ...post, days: days[post.id] ?? 0 })),
  )

const SACS = { MANPOWER: '998514', SECURITY: '998525', HOUSEKEEPING: '998533' } as const
const RATE_BPS = 1800

const monthBills = new DeskBills<Month>({
  origin: 'MANPOWER',
  records: months,
  nameOf: ({ month }) => monthLabel(month),
  write: (shop, [{ contractId, month, days, billedAs }]) => {
    const contract = billedAs ?? asIn(contracts(shop).get(contractId), month)
    const { contactId, siteName, kind, reverseCharge } = contract
    return {
      contactId,
      reverseCharge,
      notes: `${siteName}, ${monthLabel(month)}`,
      lines: linesOf(contract, days).map(({ label, paise }) => ({
        description: label,
        quantity: '1',
        unitPricePaise: paise,
        priceIncludesTax: false,
        hsnCode: SACS[kind],
        gstRateBps: RATE_BPS,
      })),
    }
  },
})

const monthRecord = (shop: Shop, contractId: string, month: string): Saved<Month> | undefined =>
  months(shop).first({ contractId, month }) ?? undefined

function problemOf(shop: Shop, { contactId, reverseCharge }: Contract, isWorked: boolean) {
  if (!isWorked) return 'Type the man-days first.'
  return reverseCharge && !contacts(shop).get(contactId).gstin
    ? 'Under reverse charge the client needs a GSTIN. Add it to the customer.'
    : null
}

export function monthOf(
  shop: Shop,
  contractId: string,
  month: string,
  chosen?: MonthRates,
): ManpowerMonth {
  const own = contracts(shop).get(contractId)
  const now = asIn(own, month, chosen)
  const {
    days = {},
    invoiceId = null,
    billedAs = null,
  } = monthRecord(shop, contractId, month) ?? {}
  // Older bills say nothing of the month's length: that of today is not theirs.
  const contract = invoiceId && billedAs ? { ...own, ...billedAs } : now
  const posts = postsIn(contract, days)
  const lines = linesOf(contract, days)
  const problem = invoiceId ? null : problemOf(shop, contract, lines.length > 0)
  const former = invoiceId ? undefined : changedSince(own, month)
  return {
    contract: { ...sentContract(shop, contract), posts },
    mandays: posts.map(({ id }) => days[id] ?? 0),
    invoiceId,
    problem,
    changed: former ? { month: former.until, rates: chosen ?? usualRates(former, month) } : null,
    bill: problem ? null : { lines, totalPaise: lines.reduce((sum, { paise }) => sum + paise, 0) },
  }
}

export function saveMonth(
  shop: Shop,
  contractId: string,
  { month, mandays, posts }: MonthBody,
): ManpowerMonth {
  const contract = contracts(shop).get(contractId)
  const known = [...contract.posts, ...contract.formerPosts]
  const before = monthRecord(shop, contractId, month)
  if (before && monthBills.billOf(shop, before)) {
    refuse(409, 'MONTH_BILLED', `${monthLabel(month)} is on a bill already. Cancel the bill first.`)
  }
  const sent = posts.flatMap((id, at) =>
    known.some((post) => post.id === id) ? [[id, mandays[at] ?? 0] as const] : [],
  )
  const [counted, countedAt] = [Object.fromEntries(sent), shop.madeAt()]
  if (!before) {
    months(shop).add({
      contractId,
      month,
      days: counted,
      countedAt,
      invoiceId: null,
      billedAs: null,
    })
  } else if ((before.countedAt ?? 0) > countedAt) {
    months(shop).change(before.id, { days: { ...counted, ...before.days } })
  } else months(shop).change(before.id, { days: { ...before.days, ...counted }, countedAt })
  return monthOf(shop, contractId, month)
}

export function billMonth(
  shop: Shop,
  contractId: string,
  month: string,
  chosen?: MonthRates,
): string {
  const { formerRates: _rates, ...contract } = asIn(contracts(shop).get(contractId), month, chosen)
  const record = monthRecord(shop, contractId, month)
  const { problem } = monthOf(shop, contractId, month)
  if (problem || !record)
    return refuse(422, 'NOTHING_TO_BILL', problem ?? 'Type the man-days first.')
  if (!monthBills.billOf(shop, record)) {
    months(shop).change(record.id, { billedAs: contract })
  }
  return monthBills.make(shop, [record.id]).id
}
