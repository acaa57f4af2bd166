import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { withGst } from '../../bring-in/rules/withTax'
import { type ImportField, importFieldName } from './importFields'

interface Coming {
  /** What most lists have, and this one would leave out. */
  missing: readonly ImportField[]
}

interface ComingItem {
  name: string
  pricePaise: number
  rateBps: number | null
  /** Null where no GST is charged. */
  isWithTax: boolean | null
  /** Null for none. */
  costPaise: number | null
  /** With its unit; null for none. */
  stock: string | null
}

export interface ComingItems extends Coming {
  /** The first few. */
  items: readonly ComingItem[]
  stockedCount: number
  /** What the stock of all items has cost. */
  stockPaise: number
}

const MOST_SHOWN = 3

/** The first few. A list that has GST in some prices alone shows one of the others, too. */
export function examplesOf(items: readonly ComingItem[]): readonly ComingItem[] {
  const isTaxOnTop = ({ isWithTax, rateBps }: ComingItem) => isWithTax === false && !!rateBps
  const first = items.slice(0, MOST_SHOWN)
  const other = first.some(isTaxOnTop) ? undefined : items.find(isTaxOnTop)
  return other ? [...first.slice(0, -1), other] : first
}

export interface ComingParties extends Coming {
  /** Those with the largest balances, which a shop knows by heart. Below zero, the shop owes them. */
  parties: readonly { name: string; owedPaise: number }[]
  /** What all parties owe the shop, and it owes them. */
  receivePaise: number
  payPaise: number
  /** What may be a title among them: "Station Road", or "Page 2". */
  namesAlone?: readonly string[]
}

/** What the good rows of a file would put into the books. */
export type ComingIn = ComingItems | ComingParties

interface ComingText {
  examples: { name: string; about: string }[]
  total: string
  odd: string
  missing: string
}

function priceText({ pricePaise, rateBps, isWithTax }: ComingItem): string {
  const price = formatPaise(pricePaise)
  if (isWithTax === null || !rateBps) return price
  if (isWithTax) return `${price} ${tr('incl. GST')}`
  return `${price} ${tr('+ GST')} = ${formatPaise(withGst(pricePaise, rateBps))}`
}

const aboutItem = (item: ComingItem): string =>
  [
    trf('Sells at {0}', priceText(item)),
    item.costPaise && trf('bought at {0}', formatPaise(item.costPaise)),
    item.stock && trf('{0} in stock', item.stock),
  ]
    .filter(Boolean)
    .join(' · ')

function itemsText({ items, stockedCount, stockPaise }: ComingItems) {
  return {
    examples: items.map((item) => ({ name: item.name, about: aboutItem(item) })),
    total:
      stockPaise > 0
        ? trf('Items with stock: {0}, bought for {1}.', stockedCount, formatPaise(stockPaise))
        : stockedCount > 0
          ? trf('Items with stock: {0}.', stockedCount)
          : '',
    odd: '',
  }
}

const partiesText = ({ parties, receivePaise, payPaise, namesAlone = [] }: ComingParties) => ({
  examples: parties.map(({ name, owedPaise }) => ({
    name,
    about:
      owedPaise < 0
        ? trf('You owe them {0}', formatPaise(-owedPaise))
        : trf('They owe you {0}', formatPaise(owedPaise)),
  })),
  total:
    parties.length > 0
      ? trf(
          'All together they owe you {0}, and you owe {1}.',
          formatPaise(receivePaise),
          formatPaise(payPaise),
        )
      : '',
  odd:
    namesAlone.length > 0
      ? trf(
          'These rows have only a name: {0}. If one is no customer or supplier, take it out of the file first.',
          namesAlone.slice(0, MOST_SHOWN).join(', ') +
            (namesAlone.length > MOST_SHOWN ? `… (${namesAlone.length})` : ''),
        )
      : '',
})

/** "Stock on hand", without what helps to choose its column. */
const plainName = (field: ImportField): string => importFieldName(field).replace(/ [(—].*$/, '')

/**
 * Nobody knows every list. In the figures that a shop knows, it sees a cost taken for a price, a supplier for a customer,
 * or a balance that stays behind, before any of it is in the books.
 */
export const comingInText = (coming: ComingIn): ComingText => ({
  ...('items' in coming ? itemsText(coming) : partiesText(coming)),
  missing:
    coming.missing.length > 0
      ? trf('Does not come in: {0}', coming.missing.map(plainName).join(', '))
      : '',
})
