import { inItemsUnit, packSaid } from '#/assistant/rules/inItemsUnit'
import type { ValueCheck } from '#/assistant/rules/preparedAction'
import { averageOn, worthOf } from '../../figures/averages'
import { type Asked, itemMatch, partyRef, propose, say, type Work } from '../Asked'
import { moneyCheck, oddPrice } from '../checks'
import { soundsIn } from '../names/NameBook'
import { asListed } from '../read/asListed'
import { heard } from '../read/heard'
import { knows } from '../read/known'
import { type CostOf, linesOf, type SaidLine } from '../read/lines'
import { isGoods, mentionsIn } from '../read/mentions'
import { partyOf, type SaidParty, spokenOf, theParty } from '../read/party'
import { among, openParty } from '../read/byName'
import { paidAtOnce } from '../read/paidBy'
import { pricesLess, type TakenOff, takenOff } from '../read/takenOff'
import { unitWord } from '../words/units'

interface Trade {
  who: SaidParty
  lines: readonly SaidLine[]
}

type Side = 'customer' | 'supplier'

/** "10 hair colour" from a supplier are tubes, whatever the shop does with them. */
function asGoods(line: SaidLine, { items }: Asked['names']): SaidLine {
  if (
    !line.match?.isService ||
    !knows('what is bought is goods, and not what the shop does with them')
  )
    return line
  const [item = null, ...others] = items.find(soundsIn(line.spoken))
  return item && others.length === 0 ? { ...line, match: item } : line
}

/** A bill may be for nobody; whoever sends goods or asks for a price has a name. */
function tradeOf(asked: Asked, side: Side, isNeeded = side === 'supplier'): Trade {
  const { said, names } = asked
  const who = partyOf(said, names, side, undefined, isNeeded)
  const isBought = side === 'supplier' && asked.can('reports.read')
  const costOf: CostOf = ({ id }) => worthOf(averageOn(asked.shop, id, asked.today), 1000)
  const lines = linesOf(said, names, who, isBought ? costOf : null)
  return { who, lines: side === 'supplier' ? lines.map((line) => asGoods(line, names)) : lines }
}

/** Goods that were counted, or that the shop sells. */
export const goodsIn = (asked: Asked): readonly SaidLine[] =>
  tradeOf(asked, 'customer').lines.filter(
    ({ unit, match, options }) => unit !== null || match !== null || options.length > 0,
  )

/** "Paneer khatta ho gaya" is sour. */
export const isOnCredit = heard(
  'udhar|udhari|(khata|khate|khatama)(?! (ho|thai))|credit(?! card)|(paise|paisa|payment|pay) (baad|pachi|later|baki)',
)
/** "4 diary udhaar likh do": whoever owes that has a name. */
const isOwedByNobody = ({ said }: Asked, { spoken }: SaidParty): boolean =>
  spoken === null && isOnCredit(said)

/** What to say of it: who or what still has to be picked, and what looks odd. */
function toldOf(
  asked: Asked,
  { who, lines }: Trade,
  checks: readonly ValueCheck[],
  key: 'billFor' | 'quotationFor' | 'boughtFrom' = 'billFor',
): string {
  const party = theParty(who)
  const open = openParty(asked, who)
  const missing = lines.find(({ match }) => !match)
  // A supplier is owed the sum, whatever it was for.
  const isSum =
    key === 'boughtFrom' && lines.length === 1 && !missing?.spoken && lines[0]!.pricePaise !== null
  const sentences = [
    open ?? (party && `${say(asked, key, party.party.displayName)} ${say(asked, 'check')}`),
    isOwedByNobody(asked, who) && say(asked, 'whoseKhata'),
    (lines.length === 0 || missing) &&
      !isSum &&
      among(asked, 'Item', missing?.spoken, missing?.options).ask,
    oddPrice(asked, checks),
  ]
  return sentences.filter(Boolean).join(' ') || say(asked, 'check')
}

function checksOf(lines: readonly SaidLine[], isBought: boolean): ValueCheck[] {
  return lines.flatMap(({ match, pricePaise }) => {
    if (!match) return []
    const { item, name } = match
    const usual = isBought ? item.purchasePricePaise : item.sellingPricePaise
    return moneyCheck('price', name, pricePaise, usual)
  })
}

/** In the item's own unit, as far as what was said can be told in it. */
function pricedLine(asked: Asked, line: SaidLine) {
  const { match, quantity, unit, pricePaise, spoken, options } = line
  const own = match ? inItemsUnit(quantity, unit, match.item) : null
  return {
    quantity: own ?? quantity,
    unit: own ? (match?.unit ?? null) : unit,
    isInUnit: unit !== null,
    spokenName: asListed(spoken, options) ?? spoken,
    pricePaise,
    match: itemMatch(asked, match),
  }
}

/** A box has a price of its own, which is less than that of its pieces; a customer's list counts before it. */
function atPackPrice(line: SaidLine, { who }: Trade): SaidLine {
  const item = line.match?.item
  const code = item && line.unit ? packSaid(item, line.unit)?.unit : undefined
  const pack = item?.unitRates?.find(({ unit }) => unit.trim().toUpperCase() === code)
  if (line.pricePaise !== null || !pack?.ratePaise || theParty(who)?.party.priceListId) return line
  return { ...line, pricePaise: Math.round(pack.ratePaise / Number(pack.factor)) }
}

/** "2 shirt 10% discount", "facial aur threading, 50 kam": what they cost then; a customer's own list counts before it. */
function withDiscount(asked: Asked, off: TakenOff, trade: Trade): Trade {
  const { lines, who } = trade
  const usual = lines.map(({ match }) => itemMatch(asked, match)?.sellingPricePaise ?? 0)
  const isOpen = lines.some(({ pricePaise }) => pricePaise !== null)
  const areSingle = lines.every(({ quantity, unit }) => quantity === '1' && unit === null)
  const prices =
    isOpen || theParty(who)?.party.priceListId ? null : pricesLess(off, usual, areSingle)
  return prices
    ? { who, lines: lines.map((line, at) => ({ ...line, pricePaise: prices[at]! })) }
    : trade
}

/** What a bill, a quotation and goods that were bought have in common. */
function readTrade(asked: Asked, side: Side, isNeeded?: boolean) {
  const off = side === 'customer' ? takenOff(asked.said) : null
  const told = tradeOf(off ? { ...asked, said: off.rest } : asked, side, isNeeded)
  const trade = off ? withDiscount(asked, off, told) : told
  const isBought = side === 'supplier'
  const priced = isBought ? trade.lines : trade.lines.map((line) => atPackPrice(line, trade))
  const checks = checksOf(!isBought || asked.can('reports.read') ? trade.lines : [], isBought)
  // Which of several is meant, and who owes it, has to be said before it is saved.
  const need = [
    ...(trade.lines.some(({ options }) => options.length > 0) ? ['item'] : []),
    ...(isOwedByNobody(asked, trade.who) ? ['party'] : []),
  ]
  return {
    party: partyRef(theParty(trade.who)),
    spoken: spokenOf(trade.who),
    lines: priced.map((line) => pricedLine(asked, line)),
    common: { need, checks },
    say: (key?: Parameters<typeof toldOf>[3]) => toldOf(asked, trade, checks, key),
  }
}

/** The job, plan, stay or farmer's lot that a bill may be part of: made beside it, it is charged twice. */
function atDesk({ nameable }: Asked, whose = '', goods: readonly (string | undefined)[]) {
  const all = nameable('bill').filter((one) => (one.contactId ?? whose) === whose)
  const ofGoods = all.find(({ productId }) => productId && goods.includes(productId))
  // Of a plan or a round it is known what it brings: whoever has one buys other things, too.
  return (ofGoods ?? all.find(({ contactId, productId }) => contactId && !productId))?.label
}

/** What the goods come to, as far as their prices are known. */
const sumOf = (lines: readonly ReturnType<typeof pricedLine>[]): number =>
  lines.reduce(
    (sum, { quantity, pricePaise, match }) =>
      sum + Math.round(Number(quantity) * (pricePaise ?? match?.sellingPricePaise ?? 0)),
    0,
  )

/** What was paid for the goods at once. */
const paidFor = ({ said, names }: Asked, sumPaise?: number) =>
  paidAtOnce(said, mentionsIn(said, names).filter(isGoods), sumPaise)

export const sale: Work = {
  action: 'sale',
  boxes: ['billing.write'],
  prepare: (asked) => {
    const { party, spoken, lines, common, say: told } = readTrade(asked, 'customer')
    const match = party && { contactId: party.contactId, displayName: party.name }
    const goods = lines.map((line) => line.match?.productId)
    const desk = atDesk(asked, party?.contactId, goods)
    const paid = paidFor(asked, sumOf(lines))
    return propose(asked, desk ? `${told()} ${say(asked, 'atDesk', desk)}` : told(), {
      action: 'sale',
      ...common,
      draft: {
        customer: { match, spokenName: spoken },
        lines: lines.map(({ spokenName, unit, quantity, match: item, isInUnit }) => ({
          quantity,
          spokenItemName: spokenName,
          spokenUnit: isInUnit ? unit && unitWord(unit) : null,
          match: item,
        })),
        tradeFields: null,
      },
      prices: lines.map(({ pricePaise }) => pricePaise),
      ...(paid && { paid }),
    })
  },
}

export const quotation: Work = {
  action: 'quotation',
  boxes: ['billing.write'],
  prepare: (asked) => {
    const { party, spoken, lines, common, say: told } = readTrade(asked, 'customer', true)
    const card = { ...common, party, spokenParty: spoken, lines }
    return propose(asked, told('quotationFor'), { action: 'quotation', ...card })
  },
}

export const purchase: Work = {
  action: 'purchase',
  boxes: ['purchases.write'],
  prepare: (asked) => {
    const { party, spoken, lines, common, say: told } = readTrade(asked, 'supplier')
    // One piece has its GST in what was paid, so that the bill comes to that. On others it is added: no more was given for it.
    const isOne = lines.length === 1 && lines[0]?.quantity === '1'
    const paid = paidFor(asked, isOne ? undefined : sumOf(lines))
    const card = {
      ...common,
      supplier: party,
      spokenSupplier: spoken,
      lines,
      ...(paid && { paid }),
    }
    return propose(asked, told('boughtFrom'), { action: 'purchase', ...card })
  },
}
