import { Words } from '#/ui/Words'
import { goodsOfRate } from '../goodsOfRate'
import type { GoodsAtRate } from '../rateBook'

/** Which goods of a code have which rate. */
export const SharedRates = ({ rates }: { rates: readonly GoodsAtRate[] }) =>
  rates.map((one) => <Words key={one.rateBps}>{goodsOfRate(one)}</Words>)
