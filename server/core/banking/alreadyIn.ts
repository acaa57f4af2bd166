import type { BookEntry, LineDraft } from '#/books/banking/client'
import { MOVEMENT_WORDS } from '#/books/banking/rules/movementWords'
import { addDays } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { VoucherType } from '../books/voucher'
import { joined } from '../search/wholeWords'
import { countedOn, moneyAccounts } from './accounts'
import { CHEQUE, isOfMachine, modeOf } from './lineWords'
import type { Movement } from './places'
import { besideLine, bookEntry, statusOf } from './reconcile'
import type { StatementRow } from './statementLines'
import { suggester } from './suggest'

type Line = Saved<StatementRow>

/** So far apart are what the shop wrote down and what its bank did. */
const NEAR_DAYS = 5
/** Whoever types a zero too many, or too few, is wrong by ten. */
const MOST_TIMES = 12
const MOST_SHOWN = 4

/** What goes a line's way, came about its days, and is not what another line is for. */
function unseenBeside(shop: Shop, line: Line, partyName: string | undefined): Movement[] {
  const { lines, left } = besideLine(shop, line)
  const within = (days: number) => {
    const [from, to] = [-days, days].map((some) => addDays(line.txnDate, some) ?? '')
    return (day: string): boolean => from! <= day && day <= to!
  }
  // What came before the account was counted is in what it opened with.
  const counted = countedOn(moneyAccounts(shop).get(line.accountId))
  const isNear = within(NEAR_DAYS)
  const isIn = line.creditPaise > 0
  const free = new Set(
    left.filter(
      ({ day, mode, paise }) =>
        paise > 0 === isIn && (mode === 'CHEQUE' || (counted <= day && isNear(day))),
    ),
  )
  const others = lines.filter(
    (other) =>
      other.id !== line.id && other.creditPaise > 0 === isIn && statusOf(other) === 'UNMATCHED',
  )
  const suggest = suggester(shop, [...free], others)
  const isTheirs = ({ paise, voucher }: Movement): boolean =>
    Boolean(partyName) &&
    paise === line.creditPaise - line.debitPaise &&
    joined(voucher.partyName) === joined(partyName)
  // The bank pays the UPI of the last of these days later.
  const mayHaveOne = within(2 * NEAR_DAYS)
  for (const other of others.filter(({ txnDate }) => mayHaveOne(txnDate))) {
    const { confidence, entries = [] } = suggest(other) ?? {}
    for (const entry of entries) {
      // Of several lines of one amount each has its own.
      const own = free.has(entry) ? entry : [...free].find(({ paise }) => paise === entry.paise)
      // What a party paid is not another's line because that has the same round sum.
      const isGuess = confidence !== 'high' || own !== entry
      if (own && !(isGuess && isTheirs(own))) free.delete(own)
    }
  }
  return [...free]
}

/** Which entries of the books a line may be by its words. */
interface Whose {
  partyName: string | undefined
  /** A supplier's bill is paid under his name; an expense often has none. */
  isDebt: boolean
  types: readonly VoucherType[] | undefined
}

/**
 * What the books have already that a line may be, though its amount is another: somebody has typed it wrongly, or in
 * parts, or the bank has kept a fee. As a new entry the same money would come, or go, a second time.
 */
export function alreadyIn(
  shop: Shop,
  line: Line,
  { partyName, isDebt, types }: Whose,
): LineDraft['known'] {
  const wanted = line.creditPaise + line.debitPaise
  // Whoever is known here pays at the counter without a name, too, and not after the bank has it.
  const isCounters = ({ voucher, mode, day }: Movement): boolean =>
    voucher.type === 'payment' &&
    (mode === 'UPI' || mode === 'CARD') &&
    (!partyName || (!voucher.partyName && mode === modeOf(line) && day <= line.txnDate))
  const isCheque = CHEQUE.test(line.narration)
  const isWhose = (one: Movement): boolean => {
    const { type, partyName: name } = one.voucher
    const isSame = Math.abs(one.paise) === wanted
    const isTheirs = joined(name) === joined(partyName)
    // What was sent to the bank may have been typed as a cheque.
    if (one.mode === 'CHEQUE' && !isCheque) return isSame && isTheirs && Boolean(partyName)
    const isUnnamed = !name && !isDebt && (type !== 'payment' || one.mode === 'BANK')
    return !partyName || isTheirs || isUnnamed || isCounters(one) || isSame
  }
  const unseen = unseenBeside(shop, line, partyName).filter(
    (one) =>
      (!types || types.includes(one.voucher.type)) &&
      isWhose(one) &&
      (one.mode !== 'CARD' || isOfMachine(line)),
  )
  // A line may be all that came there on a day, or one of its sum.
  const atOnce = Map.groupBy(unseen, (one) =>
    !partyName && isCounters(one) && one.paise !== wanted ? one.day : one.voucher.id,
  )
  const apart = ({ inPaise, outPaise }: BookEntry): number => Math.abs(inPaise + outPaise - wanted)
  const known = [...atOnce.values()]
    .map((entries): BookEntry => {
      const inPaise = sumOf(entries, ({ paise }) => Math.max(paise, 0))
      const outPaise = sumOf(entries, ({ paise }) => Math.max(-paise, 0))
      const isAlone = entries.length === 1
      const several = { partyName: null, reference: null, description: MOVEMENT_WORDS['payment']! }
      return { ...bookEntry(entries[0]!), ...(!isAlone && several), inPaise, outPaise }
    })
    .filter(({ inPaise, outPaise }) => {
      const times = (inPaise + outPaise) / wanted
      return times <= MOST_TIMES && times >= 1 / MOST_TIMES
    })
    .toSorted((a, b) => apart(a) - apart(b))
  return known.length > 0 ? known.slice(0, MOST_SHOWN) : null
}
