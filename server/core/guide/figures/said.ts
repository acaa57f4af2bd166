import { rupeeDigits } from '#/assistant/rules/rupees'
import { products } from '../../items/items'
import { contacts } from '../../parties/parties'
import type { Asked } from '../Asked'
import type { KnownItem } from '../names/shopNames'
import { isGoods, mentionsIn } from '../read/mentions'

export const partyName = ({ shop }: Pick<Asked, 'shop'>, id: string | null | undefined): string =>
  (id && contacts(shop).find(id)?.displayName) || '—'

/** Goods and services that a question names, all that are called so. */
export const itemsIn = ({ said, names }: Asked): readonly KnownItem[] => {
  const all = mentionsIn(said, names)
  // "Besan" may be short for Besan Mill; "Besan Mill" is no flour.
  const isVague = all.every((one) => !isGoods(one) && one.end === one.at + 1)
  const goods = isVague ? mentionsIn(said, names, 'goods') : all
  return goods.filter(isGoods).flatMap(({ found }) => found)
}

/** What the shop sells, each with its price. */
export const pricesIn = (shop: Asked['shop']): string[] =>
  products(shop)
    .list({ where: { isActive: true } })
    .map(({ name, sellingPricePaise }) => `${name}: ₹${rupeeDigits(sellingPricePaise ?? 0)}`)
