/*
 * Keeps lots of stored goods: the bags that came and went, what was lent on them, and their rent.
 * A lot holds its terms and status, while bags, principal, interest and open rent are worked out
 * from its entries and rent records whenever `sentLot` tells of it. Adding or voiding an entry
 * first tries the list as it would be afterwards, and stores it when that is possible. Rent
 * becomes a record, then a bill, and its `invoiceId` tells that it is billed. Loans and repayments
 * also go to the books as vouchers.
 */
import { indiaDay } from '#/billing/indiaDay'
import {
  byDay,
  type InterestRate,
  isTaxed,
  loanOn,
  loanProblem,
  type NewStorageEntry,
  type NewStorageLot,
  ratesOf,
  type RentBasis,
  rentUnbilledOf,
  type StorageLot,
  type StorageSummary,
  uncoveredPaise,
} from '#/desks/mandi/storage/rules/lot'
import { formatPaise } from '#/billing/units'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { checkMay } from '../../frame/rights'
import type { Shop } from '../../frame/shop'
import { RUPEE } from '../banking/debts'
import { checkYearOpen } from '../books/closedYears'
import { type Amount, amounts, isWithin, LAST_DAY, type Source } from '../books/voucher'
import { DeskBills } from '../deskBills/DeskBills'
import { onDraft } from '../deskBills/onDraft'
import { openDay } from '../expenses/openDay'
import { contacts } from '../parties/parties'
import { checkMayLend, checkMayLower } from '../payments/receivedMoney'
import { tellIfLost } from '../team/tellOwner'
import { paidOutHere, putBack } from '../till/shiftRecords'

interface Lot extends Omit<NewStorageLot, 'loanPerBagPaise'> {
  number: string
  status: StorageLot['status']
  /**
   * Null where no sum was agreed on: `openLot` turns a missing one into null.
   */
  loanPerBagPaise: number | null
  /** Once another one was agreed on; the last is `interestBps`. */
  interestRates?: readonly InterestRate[]
  /** The interest that was given up when it was closed. */
  forgiven?: { onDate: string; paise: number }
}

export const lots = (shop: Shop): Records<Lot> => shop.records<Lot>('storageLot', 'Lot')

interface Entry extends NewStorageEntry {
  lotId: string
  voidedAt: string | null
  voidReason: string | null
  /** The shift whose drawer lent the cash, or got it back. */
  paidFromShiftId?: string | null
  /** Where a bank's statement has told of it. */
  bankAccountId?: string | null
}

const entries = (shop: Shop): Records<Entry> => shop.records<Entry>('storageEntry', 'Entry')

/** What leaves the cash box as a loan; below zero, what comes back with its interest. */
function cashOut(entry: NewStorageEntry): number {
  // An entry that names no source counts as cash.
  const { kind, amountPaise = 0, interestPaise = 0, source = 'CASH' } = entry
  if (source !== 'CASH') return 0
  // A loan of 500000 paise gives 500000; paying it back with 20000 interest gives -520000. Bags
  // that come or go move no cash.
  return kind === 'LOAN' ? amountPaise : kind === 'REPAY' ? 0 - amountPaise - interestPaise : 0
}

/** The rent of so many bags: what is on a live bill is billed. */
interface Rent {
  lotId: string
  basis: RentBasis
  bags: number
  ratePaise: number
  /**
   * Null from `billLot` until the bill is made; `billedBags` leaves such rent out.
   */
  invoiceId: string | null
}

const rents = (shop: Shop): Records<Rent> => shop.records<Rent>('storageRent')

const rentBills = new DeskBills<Rent>({
  origin: 'STORAGE',
  records: rents,
  nameOf: ({ bags }) => `${bags} bags`,
  // Rate and bags come from the rent record, so a later change of the lot's rate leaves them as
  // they were. `billLot` hands over one rent at a time, hence the single line.
  write: (shop, [{ lotId, bags, ratePaise }]) => {
    const lot = lots(shop.whole).get(lotId)
    return {
      contactId: lot.depositorContactId,
      lines: [
        {
          description: `Storage rent, lot ${lot.number}, ${lot.commodity}, ${lot.season}`,
          quantity: String(bags),
          unitPricePaise: ratePaise,
          hsnCode: '996721',
          gstRateBps: isTaxed(lot) ? 1800 : 0,
        },
      ],
    }
  },
  // Rent that was free is billed as a record of its own.
  remade(shop, _bill, again) {
    // The bags may have been billed again meanwhile. With 100 bags in, 160 billed ones are
    // refused. Bags that left still count, as rent is owed for whatever came in.
    for (const { lotId } of again) {
      const { entries: all, rents: some } = ledgerOf(shop, lotId)
      if (billedBags(some) > bagsOf(standing(all)).bagsIn) {
        refuse(409, 'BILLED_ANEW', 'The rent of these bags is billed already.')
      }
    }
  },
})

/**
 * Drafts count too, since they have an `invoiceId`; otherwise the same bags could be billed twice
 * before the first bill is issued.
 */
const billedBags = (some: readonly Rent[]): number =>
  some.reduce((sum, { bags, invoiceId }) => sum + (invoiceId ? bags : 0), 0)

/**
 * The number follows from the count of all lots: after 41 comes SL-0042. Past 9999 it just grows
 * longer.
 */
export function openLot(shop: Shop, { loanPerBagPaise = null, ...sent }: StorageInput): Saved<Lot> {
  contacts(shop).get(sent.depositorContactId)
  return lots(shop).add({
    ...sent,
    loanPerBagPaise,
    // None is ever removed.
    number: `SL-${String(lots(shop.whole).count() + 1).padStart(4, '0')}`,
    status: 'OPEN',
  })
}

type StorageInput = Omit<NewStorageLot, 'loanPerBagPaise'> & {
  loanPerBagPaise?: number | null | undefined
}

/**
 * Sorts a copy, so the list that was handed in stays as it was.
 */
const inOrder = (all: readonly Saved<Entry>[]): Saved<Entry>[] => all.toSorted(byDay)

const entriesOf = (shop: Shop, lotId: string): Saved<Entry>[] =>
  inOrder(entries(shop.whole).list({ where: { lotId } }))

/** What there is of a lot beside its terms. */
interface Ledger {
  /**
   * Voided ones are among them: pass them through `standing` before adding anything up.
   */
  entries: readonly Saved<Entry>[]
  rents: readonly Saved<Rent>[]
  isDraft: (rent: Saved<Rent>) => boolean
}

const ledgerOf = (shop: Shop, lotId: string): Ledger => ({
  entries: entriesOf(shop, lotId),
  rents: rents(shop.whole).list({ where: { lotId } }),
  // Looks up the bill of each rent by itself, which is fine for one lot; `ledgers` is there for
  // many.
  isDraft: (rent) => rentBills.billOf(shop, rent)?.status === 'DRAFT',
})

/** Of all lots at once: a store that asked for each of its lots alone would stand still meanwhile. */
export function ledgers({ whole }: Shop): (lot: Saved<Lot>) => Ledger {
  // Both kinds of records are read once and grouped by lot. The function returned answers from
  // these maps, so it does not see what is written afterwards.
  const byLot = Map.groupBy(entries(whole).list(), ({ lotId }) => lotId)
  const billed = Map.groupBy(rents(whole).list(), ({ lotId }) => lotId)
  const drafts = onDraft(whole, 'storageRent')
  return ({ id }) => ({
    entries: inOrder(byLot.get(id) ?? []),
    rents: billed.get(id) ?? [],
    isDraft: (rent) => drafts.has(rent.id),
  })
}

const standing = (all: readonly Saved<Entry>[]): Saved<Entry>[] =>
  all.filter(({ voidedAt }) => voidedAt === null)

/**
 * Does not look at `voidedAt`, so callers pass standing entries. The balance may fall below zero
 * here, which is how `checkStanding` notices that too many bags went out.
 */
function bagsOf(all: readonly Entry[]) {
  const sum = (kind: Entry['kind']) =>
    all.reduce((total, entry) => total + (entry.kind === kind ? (entry.bags ?? 0) : 0), 0)
  const [bagsIn, bagsOut] = [sum('IN'), sum('OUT')]
  return { bagsIn, bagsOut, bagsBalance: bagsIn - bagsOut }
}

/**
 * Both figures take off the same billed bags, so they overlap and must not be added up. With 100
 * bags in, 40 out, 30 billed and 5000 paise a bag, 10 bags or 50000 paise are open for those
 * delivered, and 70 bags or 350000 paise for the season. Once all 100 are billed, 40 - 100 would
 * be below zero, so it stays at 0.
 */
function rentOf(
  { ratePerBagPaise }: Lot,
  some: readonly Rent[],
  { bagsIn, bagsOut }: ReturnType<typeof bagsOf>,
) {
  const billed = billedBags(some)
  const rent = (bags: number) => ({ bags, paise: bags * ratePerBagPaise })
  return {
    rentDelivered: rent(Math.max(0, bagsOut - billed)),
    rentSeasonEnd: rent(Math.max(0, bagsIn - billed)),
  }
}

/** What is asked for on drafts: until they are issued nobody owes it. */
function draftedRent({ rents: some, isDraft }: Ledger): Pick<StorageLot, 'rentDraft'> {
  const drafted = some.filter(isDraft)
  const invoiceId = drafted[0]?.invoiceId
  // Without a draft, `rentDraft` is missing altogether rather than zero.
  if (!invoiceId) return {}
  const paise = drafted.reduce((sum, { bags, ratePaise }) => sum + bags * ratePaise, 0)
  return { rentDraft: { paise, invoiceId } }
}

interface Seen {
  /** The day up to which interest is told, if not today. */
  asOn?: string | undefined
  /**
   * Handed in when many lots are told of at once; otherwise it is read for this lot alone.
   */
  ledger?: Ledger
}

export function sentLot(
  shop: Shop,
  lot: Saved<Lot>,
  { asOn = indiaDay(shop.db.now()), ledger = ledgerOf(shop, lot.id) }: Seen = {},
): StorageLot {
  // Voided entries are still sent in the list below, but count in no sum.
  const counted = standing(ledger.entries)
  const bags = bagsOf(counted)
  const { principalPaise, interestDuePaise } = loanOn(counted, ratesOf(lot), asOn)
  const { forgiven, ...terms } = lot
  // Interest given up on the 10th is still due when asked for as on the 9th, and gone from the
  // 10th on.
  const forgivenPaise = forgiven && forgiven.onDate <= asOn ? forgiven.paise : 0
  return {
    ...terms,
    ...bags,
    principalPaise,
    interestDuePaise: Math.max(0, interestDuePaise - forgivenPaise),
    ...rentOf(lot, ledger.rents, bags),
    ...draftedRent(ledger),
    asOn,
    depositorName: contacts(shop).find(lot.depositorContactId)?.displayName ?? '',
    gstReview: isTaxed(lot),
    gstExempt: !isTaxed(lot),
    entries: ledger.entries.map((entry) => {
      // Which shift, and where a statement told of it, stay on the server.
      const { lotId: _lot, paidFromShiftId: _shift, bankAccountId: _place, ...sent } = entry
      return sent
    }),
  }
}

const checkOpen = ({ status, number }: Lot): void => {
  if (status !== 'OPEN') refuse(409, 'LOT_CLOSED', `Lot ${number} is closed.`)
}

export function changeLot(shop: Shop, id: string, changes: Partial<Lot>): Saved<Lot> {
  const lot = lots(shop).get(id)
  checkOpen(lot)
  // Changes that don't mention the interest keep the old rate and leave the list of rates alone.
  const { interestBps: bps = lot.interestBps } = changes
  if (bps === lot.interestBps) return lots(shop).change(id, changes)
  // What has run up until today was agreed on at the old rate.
  const since = indiaDay(shop.madeAt())
  // A second change on the same day replaces the first: from 1200 to 1500 to 1800 in one day, only
  // 1800 is kept for that day.
  const before = ratesOf(lot).filter((rate) => rate.since !== since)
  return lots(shop).change(id, { ...changes, interestRates: [...before, { since, bps }] })
}

/** What the lot would be with these entries has to be possible. */
function checkStanding(lot: Saved<Lot>, all: readonly Entry[]): void {
  // Adds up all entries whatever their day, so bags may be written down as gone before those that
  // came in.
  const { bagsBalance } = bagsOf(all)
  if (bagsBalance < 0) refuse(409, 'MORE_THAN_INSIDE', 'So many bags are not inside.')
  // Only the principal matters here, so no rates are given.
  if (loanOn(all, [], LAST_DAY).principalPaise < 0) {
    refuse(409, 'MORE_THAN_LENT', 'That is more than was lent.')
  }
  // Of a loan that runs on, too: what is paid too much today would be lost among the interest of next year.
  const lastPaidOn = all.reduce(
    (last, { onDate, interestPaise = 0 }) => (interestPaise > 0 && onDate > last ? onDate : last),
    '',
  )
  // Interest is measured on the last day any was paid. If 123450 paise were due and 123500 were
  // paid, -50 is left and passes; with 123600 paid, -150 is refused. Where none was paid there is
  // nothing to check.
  const leftPaise = lastPaidOn ? loanOn(all, ratesOf(lot), lastPaidOn).interestDuePaise : 0
  // People bring whole rupees, and what that is more was earned.
  if (leftPaise <= -RUPEE) {
    refuse(409, 'MORE_THAN_DUE', 'That is more interest than is due.')
  }
}

export function addEntry(
  shop: Shop,
  lotId: string,
  typed: NewStorageEntry,
  isCounted = typed.onDate === indiaDay(shop.madeAt()),
): StorageLot {
  const lot = lots(shop).get(lotId)
  // From here on the day is the one `openDay` gives back, for the books and for the drawer alike.
  const sent = { ...typed, onDate: openDay(shop, typed.onDate) }
  if (sent.kind === 'LOAN') checkMayLend(shop)
  if (sent.kind === 'REPAY') checkMay(shop, 'payments.write')
  // On another day, no drawer would miss what somebody keeps.
  if (cashOut(typed) < 0 && !isCounted) checkMayLower(shop)
  checkOpen(lot)
  // The new entry is tried together with the standing ones before anything is written, so a
  // refusal leaves the lot untouched.
  const before = standing(entriesOf(shop, lotId))
  const entry: Entry = { ...sent, lotId, voidedAt: null, voidReason: null }
  const after = [...before, entry]
  checkStanding(lot, after)
  // Two phones may have lent on the same bags: in no books, nobody would ask for it back.
  if (sent.kind === 'LOAN' && !shop.hasWaited) {
    // `after` holds the new loan already, so principal and bags are those the lot would have with
    // it.
    const { principalPaise } = loanOn(after, [], LAST_DAY)
    const problem = loanProblem({ ...lot, ...bagsOf(after), principalPaise }, 0)
    if (problem) refuse(409, 'LOAN_TOO_HIGH', problem)
  }
  // The shift is kept with the entry so that `voidEntry` can undo the cash in the same drawer.
  // Entries that move no cash name none.
  entries(shop).add({
    ...entry,
    ...(cashOut(sent) !== 0 && {
      paidFromShiftId: paidOutHere(shop, cashOut(sent), sent.onDate),
    }),
  })
  if (sent.kind === 'LOAN') {
    tellIfLost(shop, 'billing.refund', {
      amountPaise: sent.amountPaise ?? 0,
      contactId: lot.depositorContactId,
      reason: `Lent on lot ${lot.number}`,
    })
  }
  // Reads the entries again, so the answer has the new one in it.
  return sentLot(shop, lot)
}

/** Bags that never came can't be lent on, and bear no rent. */
function checkNothingRests(shop: Shop, lot: Saved<Lot>, others: readonly Entry[]): void {
  // `others` lacks the entry to be voided. If 60 and 40 bags came in and the rent of 100 is
  // billed, voiding the 40 leaves 100 billed against 60, and is refused.
  const { bagsIn, bagsBalance } = bagsOf(others)
  const { principalPaise } = loanOn(others, [], LAST_DAY)
  if (uncoveredPaise({ ...lot, bagsBalance, principalPaise }, 0) > 0) {
    refuse(
      409,
      'BAGS_LENT_ON',
      `${formatPaise(principalPaise)} is lent on these bags. Write down its repayment first, or the bags that really came.`,
    )
  }
  if (billedBags(ledgerOf(shop, lot.id).rents) > bagsIn) {
    refuse(
      409,
      'BAGS_BILLED',
      'The rent of these bags is billed. Cancel its bill first, or write down the bags that really came.',
    )
  }
}

export function voidEntry(shop: Shop, id: string, voidReason: string): StorageLot {
  const entry = entries(shop).get(id)
  const lot = lots(shop).get(entry.lotId)
  // Asked twice, it must not put the cash back twice. This comes before the check for a closed
  // lot, so a repeated request is answered there, too.
  if (entry.voidedAt) return sentLot(shop, lot)
  checkOpen(lot)
  checkYearOpen(shop, entry.onDate)
  const others = standing(entriesOf(shop, lot.id)).filter((one) => one.id !== id)
  // Taking an entry away can break what came later: without a loan of 500000, its repayment of
  // 200000 would leave -200000 lent.
  checkStanding(lot, others)
  if (entry.kind === 'IN') checkNothingRests(shop, lot, others)
  putBack(shop, entry.paidFromShiftId, cashOut(entry))
  entries(shop).change(id, { voidedAt: new Date(shop.madeAt()).toISOString(), voidReason })
  return sentLot(shop, lot)
}

export function billLot(shop: Shop, id: string, basis: RentBasis): string {
  const lot = lots(shop).get(id)
  const { rentDelivered, rentSeasonEnd } = sentLot(shop, lot)
  const { bags } = basis === 'DELIVERED' ? rentDelivered : rentSeasonEnd
  if (bags === 0) refuse(409, 'NO_RENT', 'The rent of these bags is billed already.')
  // The rent is stored unbilled first, because the bill is made from its id. The rate is copied as
  // it is today.
  const rent = rents(shop).add({
    lotId: id,
    basis,
    bags,
    ratePaise: lot.ratePerBagPaise,
    invoiceId: null,
  })
  return rentBills.make(shop, [rent.id]).id
}

/** @param forgivenPaise the last interest, as whoever gives it up has read it */
export function closeLot(shop: Shop, id: string, forgivenPaise = 0): StorageLot {
  const lot = lots(shop).get(id)
  // Closing a closed lot changes nothing, and keeps what was forgiven the first time.
  if (lot.status === 'CLOSED') return sentLot(shop, lot)
  const { bagsBalance, principalPaise, interestDuePaise } = sentLot(shop, lot)
  if (bagsBalance > 0) refuse(409, 'BAGS_INSIDE', `${bagsBalance} bags are still inside.`)
  // Interest may have grown since it was read: 1200 due with 1000 given up is refused.
  if (principalPaise > 0 || interestDuePaise > forgivenPaise) {
    refuse(409, 'LOAN_OUT', 'The loan on this lot is not paid back yet.')
  }
  if (interestDuePaise <= 0) return sentLot(shop, lots(shop).change(id, { status: 'CLOSED' }))
  checkMay(shop, 'billing.refund')
  // Keeps what is really due, which may be less than what was offered.
  const forgiven = { onDate: indiaDay(shop.madeAt()), paise: interestDuePaise }
  return sentLot(shop, lots(shop).change(id, { status: 'CLOSED', forgiven }))
}

export function summaryOf(shop: Shop): StorageSummary {
  const ledger = ledgers(shop)
  const all = lots(shop)
    .list()
    .map((lot) => sentLot(shop, lot, { ledger: ledger(lot) }))
  const open = all.filter(({ status }) => status === 'OPEN')
  // Rent is summed over closed lots as well, since `closeLot` does not ask whether it was billed.
  const sum = (paise: (lot: StorageLot) => number, some = open) =>
    some.reduce((total, lot) => total + paise(lot), 0)
  return {
    openLots: open.length,
    bagsInside: sum(({ bagsBalance }) => bagsBalance),
    loanPaise: sum(({ principalPaise }) => principalPaise),
    interestDuePaise: sum(({ interestDuePaise }) => interestDuePaise),
    rentUnbilledPaise: sum(rentUnbilledOf, all),
  }
}

/** A loan is owed to the store until it is back. */
export const storageLoanSource: Source = {
  type: 'storage-loan',

  received: {
    kind: 'storageEntry',
    // Principal and interest come in as one sum; a loan brings nothing in.
    paiseIn: ({ kind, voidedAt, amountPaise = 0, interestPaise = 0 }: Entry) =>
      kind === 'REPAY' && !voidedAt ? amountPaise + interestPaise : 0,
  },

  place: (shop, id, bankAccountId) => void entries(shop).change(id, { bankAccountId }),

  vouchers: (shop, asked) =>
    entries(shop.whole)
      .list({ where: { voidedAt: null } })
      .filter(
        ({ kind, onDate }) => (kind === 'LOAN' || kind === 'REPAY') && isWithin(onDate, asked),
      )
      .flatMap(({ id, lotId, kind, onDate: day, source: mode = 'CASH', ...money }) => {
        const { amountPaise = 0, interestPaise = 0, bankAccountId = null } = money
        const { number, depositorContactId } = lots(shop.whole).get(lotId)
        // These vouchers bear no contact, so whoever asks for those of one contact gets none.
        if (asked.contactId) return []
        const lent = kind === 'LOAN' ? amountPaise : 0 - amountPaise
        // The postings add up to zero. A repayment of 500000 with 20000 interest posts -500000 to
        // the advances, -20000 to the income and 520000 to the money.
        const posted: Amount[] = amounts(
          { account: 'advancesGiven', paise: lent },
          { account: 'otherIncome', paise: 0 - interestPaise },
          { account: 'money', mode, paise: interestPaise - lent, bankAccountId },
        )
        return {
          type: 'storage-loan' as const,
          id,
          number,
          day,
          contactId: null,
          partyName: contacts(shop).find(depositorContactId)?.displayName ?? null,
          narration: kind === 'LOAN' ? 'Lent on stored goods' : 'Loan on stored goods repaid',
          amountPaise: amountPaise + interestPaise,
          postings: posted.map((amount) => ({ ...amount, day, contactId: null })),
        }
      }),
}
