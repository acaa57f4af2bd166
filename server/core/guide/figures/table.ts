import { BASIC_FIGURES } from './basic'
import { DESK_FIGURES } from './desks'
import { GOODS_FIGURES } from './goods'
import { MONEY_FIGURES } from './money'
import type { Figure } from './told'
import { YARD_FIGURES } from './yards'

/** All that the guide tells at once, by the name under which it is weighed. */
export const FIGURES: ReadonlyMap<string, Figure> = new Map(
  Object.entries<Figure>({
    ...BASIC_FIGURES,
    ...MONEY_FIGURES,
    ...GOODS_FIGURES,
    ...DESK_FIGURES,
    ...YARD_FIGURES,
  }),
)
