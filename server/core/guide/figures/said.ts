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
  const of = (only?: 'goods') =>
    mentionsIn(said, names, only)
      .filter(isGoods)
      .flatMap(({ found }) => found)
  const found = of()
  return found.length > 0 ? found : of('goods')
}

/** What the shop sells, each with its price. */
export const pricesIn = (shop: Asked['shop']): string[] =>
  products(shop)
    .list({ where: { isActive: true } })
    .map(({ name, sellingPricePaise }) => `${name}: ₹${rupeeDigits(sellingPricePaise ?? 0)}`)
