import type { GstQuestion } from '#/billing/gstQuestions'
import type { PricedPreview } from '#/billing/pricedPreview'
import type { PieceClash } from '#/trade/rules/jewels/huidClash'
import type { Customer } from '#/store/records/Customer'
import type { TradeView } from '#/trade/rules/tradeView'
import type { BillRow, LineBatch } from '../draft/BillDraft'
import type { ChangeBill } from '../draft/changeBill'
import type { BillLineView } from '../estimate/Bill'
import type { BillModes } from '../estimate/billModes'
import type { BillSections } from '../rules/billLeaks'
import type { StockBatch } from '../rules/fefoPick'

/** What all lines of the bill share. It changes seldom, so that a key draws one line and not all. */
export interface LineSetting {
  readonly day: string
  readonly now: number
  readonly online: boolean
  readonly inclusiveDefault: boolean
  /** A customer goes on paying what was agreed with them. */
  readonly remembersPrices: boolean
  readonly modes: BillModes
  readonly sections: BillSections
  readonly trade: TradeView
  readonly customer: Customer | null
  readonly questions: readonly GstQuestion[]
  /** The rate board of ornaments has been read. */
  readonly hasRateBoard: boolean
  /** The most off the making charge that staff may give; null for no limit. */
  readonly makingCapBps: number | null
}

export type StockCheck = NonNullable<NonNullable<PricedPreview['checks']>['stock']>[number]

/** What every block of a line's card is given. */
export interface LineProps {
  readonly row: BillRow
  readonly view: BillLineView
  readonly setting: LineSetting
  /** Printed under the item; undefined while there is none. */
  readonly description: string | undefined
  readonly batches: readonly StockBatch[] | undefined
  readonly pickedBatch: LineBatch | undefined
  /** The line's HUID would stand for more than one piece. */
  readonly clash: PieceClash | undefined
  /** There is less on the shelf than the bill asks for. */
  readonly short: StockCheck | null
  readonly change: ChangeBill
}
