import type { StatementLine } from '#/books/banking/client'
import { MATCH_REASONS } from '#/books/banking/rules/matchReasons'
import { addDays, daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { whileUnchanged } from '../../frame/whileUnchanged'
import { billsAsked } from '../figures/owedInAll'
import { type BillBalance, unpaidBills } from '../figures/terms'
import { contacts } from '../parties/parties'
import { joined, namedIn } from '../search/wholeWords'
import { moneyAccounts } from './accounts'
import { CASH_BROUGHT, CHEQUE, isOfMachine, namedOn, RETURNED } from './lineWords'
import type { Movement } from './places'
import type { BankLine } from './statementFile'
import { CLOSE_DAYS, FURTHEST_DAYS, isAtCounter, paysDay, STRIKE_OUTS, wayOf } from './strikeOuts'

/** A shop's card machine pays a day's sales at once, some days later. */
const BATCH_DAYS = 4
/** Shorter words stand in every other line. */
const SHORTEST_WORD = 4

type Named = ReadonlySet<string>

const isNamedIn = (named: Named, name: string | null | undefined): boolean =>
  joined(name).length >= SHORTEST_WORD && named.has(joined(name))

/** Whether a line has an entry's own number: what an expense was for, such as “Rent”, stands on many others. */
const isNumberedIn = (named: Named, { voucher }: Movement): boolean =>
  /\d/.test(voucher.narration ?? '') && isNamedIn(named, voucher.narration)

/** Of several that a line names the one with the longest name: "Asha Traders" is not Asha. */
export const longestIn = <One>(
  named: Named,
  all: readonly One[],
  nameOf: (one: One) => string | null | undefined,
): One | undefined =>
  all
    .filter((one) => isNamedIn(named, nameOf(one)))
    .toSorted((a, b) => joined(nameOf(b)).length - joined(nameOf(a)).length)[0]

type Confidence = NonNullable<StatementLine['suggestion']>['confidence']

export interface Suggested {
  confidence: Confidence
  reasons: string[]
  entries: Movement[]
}

const paiseOf = ({ creditPaise, debitPaise }: BankLine): number => creditPaise - debitPaise

/**
 * Whether there are lines enough that name a party, or its cheques, for all that it paid of an amount: another line of
 * the same round sum is somebody else's.
 */
function hasNamedLines(
  lines: readonly BankLine[],
  byAmount: ReadonlyMap<number, readonly Movement[]>,
  namedOf: (line: BankLine) => Named,
): (entry: Movement) => boolean {
  const waiting = Map.groupBy(lines, paiseOf)
  const known = new Map<string, boolean>()
  return ({ paise, voucher: { partyName, type } }) => {
    const party = joined(partyName)
    // Money of the shop's own has no party.
    if (!party || type === 'transfer') return false
    const key = `${paise} ${party}`
    let has = known.get(key)
    if (has === undefined) {
      const all = (byAmount.get(paise) ?? []).filter(
        ({ voucher }) => joined(voucher.partyName) === party,
      )
      const own = (waiting.get(paise) ?? []).filter((line) => {
        const named = namedOf(line)
        return isNamedIn(named, partyName) || all.some((entry) => isNumberedIn(named, entry))
      })
      has = own.length >= all.length
      known.set(key, has)
    }
    return has
  }
}

const contactNames = whileUnchanged(
  'contact',
  (shop) =>
    new Set(
      contacts(shop)
        .list()
        .map(({ displayName }) => joined(displayName)),
    ),
)

/** Two initials may be anybody's. */
const SHORTEST_CUT = 6

const plain = (name: string): string => name.toLowerCase().replace(/\s+/g, ' ').trim()

/**
 * Banks cut names short: "SHIV SHA" is Shiv Shakti, unless somebody else is called so, or begins so, too. A first word
 * alone may be anybody's.
 */
const cutNames = whileUnchanged('contact', (shop) => {
  const all = contacts(shop).list()
  const names = new Map<string, string | null>()
  for (const name of new Set(all.map(({ displayName }) => plain(displayName)))) {
    const first = name.indexOf(' ')
    const shortest = first < 0 ? name.length : Math.max(first + 2, SHORTEST_CUT)
    for (let end = shortest; end <= name.length; end++) {
      const cut = name.slice(0, end)
      names.set(cut, names.has(cut) ? null : joined(name))
    }
  }
  return names
})

/** All that a line names, also whom it names in part. */
function namedBy(shop: Shop): (line: BankLine) => Named {
  const names = cutNames(shop)
  return (line) => {
    const fields = line.narration.split(/[^\p{L}\p{M}\p{N}\s.&]+/u)
    return namedOn(line).union(new Set(fields.flatMap((field) => names.get(plain(field)) ?? [])))
  }
}

/** Whom a line may name: also who has nothing left in the books, and staff or landlords, who are no contacts. */
function namesIn(shop: Shop, left: readonly Movement[]): Named {
  const others = new Set(left.map(({ voucher }) => voucher.partyName))
  const names = new Set([...contactNames(shop), ...[...others].map(joined)])
  // Many shops have a customer "Cash", whom no line means.
  names.delete('cash')
  return names
}

/**
 * Says for a line of the bank's which of these entries it most likely is.
 * @param lines all that are still to do
 */
export function suggester(
  shop: Shop,
  left: readonly Movement[],
  lines: readonly BankLine[],
  strikeOuts = STRIKE_OUTS,
): (line: BankLine) => Suggested | null {
  const namedOf = namedBy(shop)
  const { withLine, cameOneByOne } = byThemselves(left, lines, namedOf)
  const batches = batchesIn(left, withLine)
  // What a machine or an app pays at once is no other line's.
  const atOnce = new Map(lines.filter(isOfMachine).map((line) => [line, batchFor(batches, line)]))
  const paid = new Set([...atOnce.values()].flatMap((batch) => batch?.entries ?? []))
  const others = left.filter((entry) => !paid.has(entry))
  const byAmount = Map.groupBy(others, ({ paise }) => paise)
  const hasNamedLine = hasNamedLines(lines, byAmount, namedOf)
  const together = togetherIn(others)
  const names = namesIn(shop, left)
  const drawers = new Set(
    moneyAccounts(shop)
      .list({ where: { type: 'CASH' } })
      .map(({ id }) => id),
  )

  return (line) => {
    const named = namedOf(line)
    const namesParty = [...named].some((run) => run.length >= SHORTEST_WORD && names.has(run))
    const way = wayOf(line)
    const paise = paiseOf(line)
    const from = addDays(line.txnDate, -FURTHEST_DAYS) ?? line.txnDate
    const to = addDays(line.txnDate, FURTHEST_DAYS) ?? line.txnDate
    const judged = (byAmount.get(paise) ?? []).flatMap((entry) => {
      const { narration, partyName } = entry.voucher
      const isNear = from <= entry.day && entry.day <= to
      // A busy counter has hundreds of one amount in a year.
      if (!isNear && !narration) return []
      const apart = Math.abs(daysBetween(entry.day, line.txnDate) ?? FURTHEST_DAYS + 1)
      const number = /\d{5,}/.exec(narration ?? '')?.[0]
      const isReferred = isNumberedIn(named, entry) || isNamedIn(named, number)
      const isNamed = isNamedIn(named, partyName)
      const pair = {
        ...way,
        entry,
        apart,
        namesParty,
        isNamed,
        hasLineOfDay: withLine.has(entry),
        cameOneByOne: () => cameOneByOne(entry),
        hasNamedLine: () => hasNamedLine(entry),
        isOfDrawer: () =>
          entry.voucher.postings.some(({ bankAccountId }) => drawers.has(bankAccountId ?? '')),
      }
      if (!isReferred && strikeOuts.some(({ strikes }) => strikes(pair))) return []
      // The card machine pays a day's cards at once: one of them is no line that says UPI.
      const isCard = entry.mode === 'CARD' && /\bupi\b/i.test(line.narration)
      // Of several that a line names it means the longest: "Asha Traders" is not Asha.
      const nameLength = isNamed ? joined(partyName).length : 0
      const points =
        (isReferred ? 200 : 0) + (isNamed ? 50 : 0) + nameLength - (isCard ? 50 : 0) - apart
      return { entry, apart, isReferred, isNamed, isCard, points }
    })
    const [best, next] = judged.toSorted((a, b) => b.points - a.points)
    const several = severalFor(together, line, named, namesParty)
    if (!best?.isReferred && !best?.isNamed) {
      const batch = atOnce.get(line)
      if (batch) return batch
      if (several?.confidence === 'high') return several
    }
    if (!best) return several ?? (namesParty ? null : batchFor(batches, line))
    const { entry, apart, isReferred, isNamed, isCard } = best
    // Banks know many a party by another name, and others pay the same round sum.
    const isUnnamed = Boolean(entry.voucher.partyName) && entry.voucher.type !== 'transfer'
    const isAlone = next === undefined || next.points < best.points
    const confidence: Confidence =
      isReferred || (isNamed && apart <= CLOSE_DAYS)
        ? 'high'
        : isAlone && !isCard && !isUnnamed && apart <= CLOSE_DAYS
          ? 'medium'
          : 'low'
    const reasons = [
      MATCH_REASONS.amount,
      ...(isReferred ? [MATCH_REASONS.reference] : []),
      ...(isNamed ? [MATCH_REASONS.party] : []),
      ...(apart === 0 ? [MATCH_REASONS.day] : apart <= CLOSE_DAYS ? [MATCH_REASONS.close] : []),
      ...(isUnnamed && !isNamed && !isReferred ? [MATCH_REASONS.unnamed] : []),
    ]
    return { confidence, reasons, entries: [entry] }
  }
}

interface Batch {
  paise: number
  entries: Movement[]
}

interface ByThemselves {
  /** What has a line of its sum on its day. */
  withLine: ReadonlySet<Movement>
  /** Whether an app has nothing to pay for that day, and no line of that sum is for something else. */
  cameOneByOne: (entry: Movement) => boolean
}

const placeOf = (day: string, paise: number): string => `${day} ${paise}`

/**
 * What came to the bank by itself: it has a line of its sum on its day. All else that a counter took came by the app,
 * or the machine, which pays a day at once.
 */
function byThemselves(
  left: readonly Movement[],
  lines: readonly BankLine[],
  namedOf: (line: BankLine) => Named,
): ByThemselves {
  const linesOf = Map.groupBy(lines, (line) => placeOf(line.txnDate, paiseOf(line)))
  const withLine = new Set<Movement>()
  const unsure = new Set<string>()
  for (const [place, entries] of Map.groupBy(left, ({ day, paise }) => placeOf(day, paise))) {
    const own = linesOf.get(place) ?? []
    const upi = entries.filter(({ mode, voucher }) => mode === 'UPI' && !voucher.partyName)
    if (own.length !== upi.length) unsure.add(own.length < upi.length ? upi[0]!.day : place)
    // Of two who paid as much it is the one whom a line names.
    const isShort = own.length < entries.length
    const named = entries.filter(
      ({ voucher }) => isShort && own.some((line) => isNamedIn(namedOf(line), voucher.partyName)),
    )
    for (const one of [...new Set([...named, ...entries])].slice(0, own.length)) withLine.add(one)
  }
  const cameOneByOne = ({ day, paise }: Movement): boolean =>
    !unsure.has(day) && !unsure.has(placeOf(day, paise))
  return { withLine, cameOneByOne }
}

/** The payments of one day that a line may pay at once, by their day. */
function batchesIn(
  left: readonly Movement[],
  withLine: ReadonlySet<Movement>,
): ReadonlyMap<string, Batch[]> {
  // What several people send by themselves comes to the bank in as many lines.
  const taken = left.filter(
    ({ paise, mode, voucher }) =>
      paise > 0 && mode !== 'CASH' && mode !== 'BANK' && voucher.type === 'payment',
  )
  const batches = new Map<string, Batch[]>()
  for (const [day, ofDay] of Map.groupBy(taken, (one) => one.day)) {
    // Some machines pay cards and UPI at once.
    const all = [...Map.groupBy(ofDay, ({ mode }) => mode).values(), ofDay.filter(isAtCounter)]
    const others = all.map((entries) => entries.filter((one) => !withLine.has(one)))
    batches.set(
      day,
      [...all, ...others].map((entries) => ({
        paise: sumOf(entries, ({ paise }) => paise),
        entries,
      })),
    )
  }
  return batches
}

/** Of the days before a line, the nearest first, the payments that come to just as much. */
function batchFor(batches: ReadonlyMap<string, Batch[]>, line: BankLine): Suggested | null {
  const { narration } = line
  if (CASH_BROUGHT.test(narration) || RETURNED.test(narration)) return null
  const isCheque = CHEQUE.test(narration)
  const fewest = paysDay(line) ? 1 : 2
  const mayBe = ({ paise, entries }: Batch): boolean =>
    paise === paiseOf(line) &&
    entries.length >= fewest &&
    (entries[0]?.mode === 'CHEQUE') === isCheque
  for (let ago = 0; ago <= BATCH_DAYS; ago++) {
    const found = batches.get(addDays(line.txnDate, -ago) ?? '')?.find(mayBe)
    if (found) {
      return { confidence: 'medium', reasons: [MATCH_REASONS.batch], entries: found.entries }
    }
  }
  return null
}

/**
 * What one party paid, or was paid, in more than one entry: several bills go with one transfer of a day, or with one
 * cheque.
 */
function togetherIn(left: readonly Movement[]): ReadonlyMap<number, Movement[][]> {
  const keyOf = ({ day, mode, paise, voucher: { partyName, narration } }: Movement) => {
    if (mode === 'CASH' || !partyName) return null
    const one = mode === 'CHEQUE' ? joined(narration) : day
    // On some of a supplier's bills nobody may have been picked: the name tells who it is.
    return one && `${paise > 0} ${one} ${joined(partyName)}`
  }
  const found = [...Map.groupBy(left, keyOf)].flatMap(([key, entries]) =>
    key && entries.length > 1 ? [entries] : [],
  )
  return Map.groupBy(found, (entries) => sumOf(entries, ({ paise }) => paise))
}

function severalFor(
  together: ReadonlyMap<number, Movement[][]>,
  { txnDate, creditPaise, debitPaise }: BankLine,
  named: Named,
  namesParty: boolean,
): Suggested | null {
  const judged = (together.get(creditPaise - debitPaise) ?? []).flatMap((entries) => {
    const { day, mode, voucher } = entries[0]!
    const apart = Math.abs(daysBetween(day, txnDate) ?? FURTHEST_DAYS)
    const isReferred = isNumberedIn(named, entries[0]!)
    const isNamed = isNamedIn(named, voucher.partyName)
    const most = mode === 'CHEQUE' ? FURTHEST_DAYS : CLOSE_DAYS
    // What came after a line that names nobody is not it.
    const isLater = day > txnDate && !isNamed
    const isAnothers = namesParty && !isNamed
    return (apart > most || isLater || isAnothers) && !isReferred
      ? []
      : { entries, apart, isReferred, isNamed }
  })
  const pointsOf = ({ apart, isReferred, isNamed }: (typeof judged)[number]): number =>
    (isReferred ? 100 : 0) + (isNamed ? 50 : 0) - apart
  const [best] = judged.toSorted((a, b) => pointsOf(b) - pointsOf(a))
  if (!best) return null
  const { entries, isNamed, isReferred } = best
  return {
    confidence: isNamed || isReferred ? 'high' : 'medium',
    reasons: [
      MATCH_REASONS.batch,
      ...(isReferred ? [MATCH_REASONS.reference] : []),
      ...(isNamed ? [MATCH_REASONS.party] : isReferred ? [] : [MATCH_REASONS.unnamed]),
    ],
    entries,
  }
}

/**
 * What a line that names a bill may pay on it: what its customer is asked for, or else what a company or a retention still
 * brings. Nothing where money on account has paid it. Read once for all lines, and only if one names a bill.
 */
function toComeOn({ whole }: Shop): (bill: ReturnType<typeof unpaidBills>[number]) => number {
  let asked: ReadonlyMap<string, number> | undefined
  return ({ id, othersPaise, laterPaise, advancePaise }) => {
    asked ??= new Map(billsAsked(whole).map((bill) => [bill.id, bill.balanceDuePaise]))
    return asked.get(id) ?? othersPaise + laterPaise - advancePaise
  }
}

/**
 * Finds the unpaid bill that a line names by its number; of several, that of the customer who is named, too. One that is
 * paid on account still tells whose money it is.
 */
export function billNamedIn(shop: Shop): (line: BankLine) => BillBalance | undefined {
  // Made plain once: a shop that sells on credit has thousands, and a statement hundreds of lines.
  const unpaid = Map.groupBy(unpaidBills(shop), ({ invoiceNumber }) => joined(invoiceNumber))
  const leftOn = toComeOn(shop)
  return ({ narration, reference, creditPaise }) => {
    if (creditPaise === 0) return undefined
    const named = namedIn(narration, reference)
    const found = [...named].flatMap((run) => unpaid.get(run) ?? [])
    const own = found.filter(({ contactId }) =>
      isNamedIn(named, contacts(shop).find(contactId)?.displayName),
    )
    const bill = longestIn(named, own.length > 0 ? own : found, (one) => one.invoiceNumber)
    return bill && { ...bill, balanceDuePaise: leftOn(bill) }
  }
}
