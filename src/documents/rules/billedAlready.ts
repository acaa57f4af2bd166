/*
 * Turns earlier papers and stock notes into sentences in a fixed order: bills, challans without a
 * bill, goods coming back, then items short of stock. Up to three bills or challans get a sentence
 * each; beyond that their goods are added up per item into one. The two kinds are counted apart,
 * so bills can be totalled while challans are still listed. An empty list adds no sentence.
 */
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { shortText } from '#/sell/bill/rules/shortText'
import type { AlreadyBilled, PaperOfGoods } from '../client'
import { trimQty } from './savedLine'

/** A question that lists a year of bills is read by nobody. */
const MOST = 3

const goodsText = (goods: PaperOfGoods['goods']): string =>
  goods
    .map(({ name, quantity, unit }) => [trimQty(quantity), unit, name].filter(Boolean).join(' '))
    .join(', ')

/** Of each item, what all of them have. */
function goodsOnAll(papers: readonly PaperOfGoods[]): PaperOfGoods['goods'] {
  const all = new Map<string, { name: string; unit: string | null; millis: number }>()
  for (const { name, unit, quantity } of papers.flatMap(({ goods }) => goods)) {
    // Amounts in different units cannot be added, so the unit is part of the key; as JSON, a null
    // unit stays apart from any text.
    const key = JSON.stringify([name, unit])
    // Summed in thousandths, so that decimals do not drift: 6.5 four times is 26000, written as
    // 26. A null from qtyToMillis adds 0, and the item stays listed.
    const millis = (all.get(key)?.millis ?? 0) + (qtyToMillis(quantity) ?? 0)
    all.set(key, { name, unit, millis })
  }
  return [...all.values()].map(({ millis, ...item }) => ({
    ...item,
    quantity: millisToQtyString(millis),
  }))
}

function onBill({ goods, number }: PaperOfGoods): string {
  const [first, ...others] = goods
  // A single item of 1 or less takes "is"; 16 PCS or two items take "are", as do empty goods,
  // where the number is NaN.
  const isOne = others.length === 0 && Number(first?.quantity) <= 1
  return isOne
    ? trf('{0} is on {1} already.', goodsText(goods), number)
    : trf('{0} are on {1} already.', goodsText(goods), number)
}

const onChallan = ({ goods, number }: PaperOfGoods): string =>
  trf('{0}: out on challan {1}, which has no bill yet.', goodsText(goods), number)

/** Of many, the last ones tell little of what is on all of them. */
const eachOrAll = (
  papers: readonly PaperOfGoods[],
  each: (paper: PaperOfGoods) => string,
  all: (goods: string, count: number) => string,
): string[] =>
  papers.length > MOST
    ? [all(goodsText(goodsOnAll(papers)), papers.length)]
    : papers.map((paper) => each(paper))

/** What whoever is about to bill something should know first, a sentence each. */
export const alreadyWords = ({ billed, sent, short = [], back = [] }: AlreadyBilled): string[] => [
  ...eachOrAll(billed, onBill, (goods, count) =>
    trf('{0} are on {1} bills already.', goods, count),
  ),
  ...eachOrAll(sent, onChallan, (goods, count) =>
    trf('{0}: out on {1} challans, which have no bill yet.', goods, count),
  ),
  ...(back.length > 0
    ? [
        trf(
          'On the challan, but not on this bill: {0}. They come back into your stock. If the customer keeps them, put them on this bill or on a new challan.',
          goodsText(back),
        ),
      ]
    : []),
  ...short.map(({ name, onHandQuantity }) => `${name}: ${shortText({ onHandQuantity })}`),
]
