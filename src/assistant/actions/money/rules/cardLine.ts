import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { shownName } from '#/masters/parties/rules/partyName'
import type { Product } from '#/store/records/Product'
import { amountText } from './amountText'

/** By their ids on the server, as everything on a card that books money. */
export interface CardParty {
  id: string
  name: string
}

/** A line of a bill while it stands on the card. */
export interface CardLine {
  key: string
  productId: string | null
  isService?: boolean | undefined
  name: string
  /** As typed; null as long as it is what was said, in the unit of whatever item the line has. */
  quantity: string | null
  said: { quantity: string; unit: string | null }
  /** In rupees, as typed; empty for the item's own price. */
  price: string
}

export type BillAction = PreparedOf<'sale' | 'quotation' | 'purchase'>

export const emptyLine = (key: string): CardLine => ({
  key,
  productId: null,
  name: '',
  quantity: '1',
  said: { quantity: '1', unit: null },
  price: '',
})

/** What was said, in one shape for all kinds of bills. */
function saidLines(p: BillAction) {
  return p.action === 'sale'
    ? p.draft.lines.map(({ spokenItemName, spokenUnit, ...line }, at) => ({
        ...line,
        spokenName: spokenItemName,
        unit: spokenUnit,
        pricePaise: p.prices[at],
      }))
    : p.lines
}

export const startLines = (p: BillAction): CardLine[] =>
  saidLines(p).map(({ match, spokenName, quantity, unit, pricePaise }, at) => ({
    key: `said-${at}`,
    productId: match?.productId ?? null,
    isService: match?.isService,
    name: match?.name ?? spokenName,
    quantity: null,
    said: { quantity, unit: unit ?? null },
    price: amountText(pricePaise),
  }))

/** Whoever bought without a name; the server knows them once the bill is saved. */
export const WALK_IN = ''

/** "2 soap 70 cash": all of it is paid, so that nobody has to be known for it. */
function isForAnybody(p: BillAction): boolean {
  if (p.action !== 'sale' || !p.paid || p.need.includes('party') || p.draft.customer.spokenName)
    return false
  const { amountPaise } = p.paid
  const sumPaise = p.draft.lines.reduce(
    (sum, { quantity, match }, at) =>
      sum + Number(quantity) * (p.prices[at] ?? match?.sellingPricePaise ?? Infinity),
    0,
  )
  return amountPaise == null || amountPaise >= Math.round(sumPaise)
}

export function startParty(p: BillAction): CardParty | null {
  if (p.action === 'sale') {
    const match = p.draft.customer.match
    if (match) return { id: match.contactId, name: match.displayName }
    return isForAnybody(p) ? { id: WALK_IN, name: shownName('Walk-in customer') } : null
  }
  const party = p.action === 'purchase' ? p.supplier : p.party
  return party ? { id: party.contactId, name: party.name } : null
}

export const spokenPartyOf = (p: BillAction): string =>
  (p.action === 'sale'
    ? p.draft.customer.spokenName
    : p.action === 'purchase'
      ? p.spokenSupplier
      : p.spokenParty) ?? ''

/** What this phone knows of the items that a card may name. */
export type LocalItem = Pick<
  Product,
  | 'serverId'
  | 'name'
  | 'unit'
  | 'unitRates'
  | 'gstRateBps'
  | 'gstRateSlabs'
  | 'purchasePricePaise'
  | 'sellingPricePaise'
  | 'hsnCode'
  | 'tracksSerials'
> &
  Partial<Pick<Product, 'tradeFields'>>

export const itemOfLine = (
  { productId }: Pick<CardLine, 'productId'>,
  items: readonly LocalItem[] | undefined,
): LocalItem | undefined =>
  productId ? items?.find(({ serverId }) => serverId === productId) : undefined

/** The unit of its item, where the answer named it and this phone does not have the item yet. */
const unitSaidFor = (p: BillAction, productId: string): string | null =>
  saidLines(p).find(({ match }) => match?.productId === productId)?.match?.unit ?? null

/** The quantity as the box shows it: empty where what was said does not go into the item's unit. */
export function quantityOf(
  line: CardLine,
  p: BillAction,
  items: readonly LocalItem[] | undefined,
): string {
  if (line.quantity !== null) return line.quantity
  const { quantity, unit } = line.said
  if (!line.productId) return quantity
  const item = itemOfLine(line, items) ?? { unit: unitSaidFor(p, line.productId) }
  return inItemsUnit(quantity, item.unit ? unit : null, item) ?? ''
}
