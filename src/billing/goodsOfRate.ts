/*
 * Puts a rate and its goods into words: 1800 gives "18%".
 */
import { tr } from '../i18n/tr'
import type { GoodsAtRate } from './rateBook'

export const goodsOfRate = ({ rateBps, goods }: GoodsAtRate): string =>
  `${rateBps / 100}%: ${goods.map((name) => tr(name)).join(', ')}`
