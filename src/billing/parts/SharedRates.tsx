import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import type { GoodsAtRate } from '../rateBook'

/** Which goods of a code have which rate. */
export const SharedRates = ({ rates }: { rates: readonly GoodsAtRate[] }) =>
  rates.map(({ rateBps, goods }) => (
    <Words key={rateBps}>{`${rateBps / 100}%: ${goods.map((name) => tr(name)).join(', ')}`}</Words>
  ))
