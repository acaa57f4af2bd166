import { trf } from '#/i18n/tr'
import { shortText } from '#/sell/bill/rules/shortText'
import type { AlreadyBilled, PaperOfGoods } from '../client'
import { trimQty } from './savedLine'

/** A question that lists a year of bills is read by nobody. */
const MOST = 3

const goodsText = ({ goods }: PaperOfGoods): string =>
  goods
    .map(({ name, quantity, unit }) => [trimQty(quantity), unit, name].filter(Boolean).join(' '))
    .join(', ')

function onBill(bill: PaperOfGoods): string {
  const [first, ...others] = bill.goods
  const isOne = others.length === 0 && Number(first?.quantity) <= 1
  return isOne
    ? trf('{0} is on {1} already.', goodsText(bill), bill.number)
    : trf('{0} are on {1} already.', goodsText(bill), bill.number)
}

/** What whoever is about to bill something should know first, a sentence each. */
export function alreadyWords({ billed, sent, short = [] }: AlreadyBilled): string[] {
  const named = billed.length > MOST ? billed.slice(0, MOST - 1) : billed
  return [
    ...named.map(onBill),
    ...(billed.length > named.length
      ? [trf('{0} more bills have such goods, too.', billed.length - named.length)]
      : []),
    ...sent
      .slice(0, MOST)
      .map((challan) =>
        trf('{0}: out on challan {1}, which has no bill yet.', goodsText(challan), challan.number),
      ),
    ...short.map(({ name, onHandQuantity }) => `${name}: ${shortText({ onHandQuantity })}`),
  ]
}
