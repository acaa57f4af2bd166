import type { BillCharge } from '#/billing/billCharge'
import type { LineAmounts } from '#/billing/computeLine'
import type { LocalCredit } from '#/billing/localCredit'
import type { SlabMove } from '#/billing/slabMoves'
import type { JewelEstimate } from '#/trade/rules/jewels/jewelLine'
import type { LocalBillInput, LocalLine } from '#/store/writes/localBill'
import type { BillSections } from '../rules/billLeaks'
import type { FefoChoice } from '../rules/fefoPick'
import type { BatchFault } from './batchFaultsOf'
import type { BillModes } from './billModes'
import type { LineOffer } from './lineOffers'

/** What follows from one line. */
export interface BillLineView {
  /** The price of one unit as it is sold; null for none. */
  readonly pricePaise: number | null
  /** What the shop itself asks for one: of an ornament by its weight, whatever its item may say. */
  readonly cataloguePaise: number | null
  /** The price is that of the bill's price list. */
  readonly isListed: boolean
  /** The price includes GST. */
  readonly inclusive: boolean
  /** How many thousandths of the item's own unit the sold one holds. */
  readonly factorMillis: number
  /** Null while the line cannot be priced. */
  readonly amounts: LineAmounts | null
  /** The GST rate that counts for the line; null where none is known. */
  readonly rateBps: number | null
  readonly offer: LineOffer
  /** How the rate board prices an ornament; null for any other line. */
  readonly jewel: JewelEstimate | null
  /** What the goods cost the shop. */
  readonly costPaise: number | null
  /** What is left of the price, without GST; below zero the goods are sold at a loss. */
  readonly marginPaise: number | null
  /** Under the lowest price that the shop sells it at. */
  readonly isBelowMin: boolean
  /** The batch that the line sells from unless one is picked. */
  readonly batch: FefoChoice | null
  /** The one that it is sold from, picked or not. */
  readonly soldBatch: LocalLine['batch']
  /** The printed price of its pack, and how many thousandths of the item's own unit that holds. */
  readonly batchMrpPaise: number | null
  readonly batchPackMillis: number | null
  /** What is wrong with selling it from there. */
  readonly batchFault: BatchFault | null
}

export interface BillTotalsView {
  /** Everything taken off, without GST. */
  readonly offPaise: number
  /** What the discount on the whole bill takes off, GST included. */
  readonly billOffPaise: number
  /** The same as the lines count it. */
  readonly billOffInLinesPaise: number
  /** The part of it that coupon and points give. */
  readonly offersPaise: number
  readonly subtotalPaise: number
  readonly taxPaise: number
  readonly cessPaise: number
  /** Land, or what a used item cost. */
  readonly landPaise: number
  /** Paid to somebody else for the customer. */
  readonly agentPaise: number
  readonly liquorPaise: number
  readonly roundOffPaise: number
  readonly tcsPaise: number
  readonly totalPaise: number
  /** Null where the cost of an item is not known. */
  readonly marginPaise: number | null
}

interface BillCredit extends LocalCredit {
  /** What of `onAccountPaise` had come by the day of a bill that is dated back. */
  paidByThenPaise?: number
}

/** Everything that follows from what is typed. */
export interface Bill {
  /** The bill's day in India. */
  readonly day: string
  readonly modes: BillModes
  readonly sections: BillSections
  /** In the order of the draft's rows. */
  readonly views: readonly BillLineView[]
  /** The bill as it is priced and saved. */
  readonly lines: readonly LocalLine[]
  readonly input: LocalBillInput
  readonly charges: readonly { charge: BillCharge; amounts: LineAmounts }[]
  readonly totals: BillTotalsView
  /** What of it the customer pays in money. */
  readonly toPayPaise: number
  /** What a coupon is reckoned on. */
  readonly couponBasePaise: number
  /** By the draft's rows. */
  readonly slabMoves: readonly SlabMove[]
  readonly credit: BillCredit | null
  /** By the entries of what is paid now. */
  readonly wrongPaid: readonly boolean[]
  /** The first thing that keeps the bill from being saved. */
  readonly problem: string | null
  readonly canSave: boolean
}
