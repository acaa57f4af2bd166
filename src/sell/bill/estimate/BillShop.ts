import type { GstQuestion } from '#/billing/gstQuestions'
import type { PaidMap } from '#/billing/paymentState'
import type { ServiceItem } from '#/billing/serviceItem'
import type { SellerProfile } from '#/billing/sellerProfile'
import type { HeldRate, RateBoard } from '#/trade/rules/jewels/jewelLine'
import type { CustomerPoints } from '#/desks/retail/client'
import type { OffersCache } from '#/desks/retail/rules/offers'
import type { GodownChoice } from '#/masters/stock/useGodownChoice'
import type { BillingPrefs } from '#/settings/business/rules/billingPrefs'
import type { Unit } from '#/settings/business/rules/units'
import type { Invoice } from '#/store/records/Invoice'
import type { ScreenTemplate } from '#/trade/rules/screenTemplate'
import type { TradeView } from '#/trade/rules/tradeView'
import type { StockMap } from '#/sell/till/shelf/shelfStock'
import type { StockBatch } from '../rules/fefoPick'
import type { ListPrices } from './listPrices'

/** What a typed coupon takes off; `valid` is null until the server has looked at it. */
export interface CouponState {
  valid: boolean | null
  reason: string | null
  discountPaise: number
}

/** What the customer owes on the bills of this phone. */
export interface CustomerDebts {
  bills: readonly Invoice[]
  paid: PaidMap
  /** What is left of the balance from before the shop kept its books here. */
  openingPaise: number
  /** What is left of the money on account after that. */
  aheadPaise: number
  /** What no bill of then had used of it, on the day of one that is dated back: what came later paid nothing then. */
  aheadThenPaise?: number
  cashTodayPaise: number
}

/** Everything that a bill depends on and nobody types on it. */
export interface BillShop {
  /** When the bill is made, unless it was made before and is being changed. */
  readonly now: number
  /** The account that is signed in may make bills. */
  readonly mayBill: boolean
  /** Whoever may not refund could keep the cash of today, and say that it came on another day. */
  readonly mayDateBack: boolean
  /** Why nothing may be billed before the phone's date is put right. */
  readonly clockStop: string | null
  readonly online: boolean
  /** Undefined while the phone's copy is being read. */
  readonly seller: SellerProfile | undefined
  readonly roundOff: boolean | undefined
  readonly prefs: BillingPrefs | undefined
  readonly trade: TradeView
  readonly template: ScreenTemplate
  readonly seesCost: boolean
  readonly isOwner: boolean
  /** What whoever stands at a till may take off alone, in basis points; null for no limit. */
  readonly mostOffBps: number | null
  /** Whoever stands at a till may type another price than the item's. */
  readonly mayReprice: boolean
  /** Null when this phone has never read them. */
  readonly services: readonly ServiceItem[] | null | undefined
  /** What the codes of some items leave open about their GST rate. */
  readonly questions: readonly GstQuestion[]
  /** Those that the shop has set up, as this phone last read them. */
  readonly units: readonly Unit[]
  readonly offers: OffersCache | null
  readonly rateBoard: RateBoard | null
  /** What a jeweller has promised to the customer; null while nobody can tell. */
  readonly heldRates: readonly HeldRate[] | null
  /** Nobody can tell now whether a rate is held for the customer. */
  readonly isHeldUnchecked: boolean
  /** By the item's id on this phone. */
  readonly batches: ReadonlyMap<string, readonly StockBatch[]>
  /** By the items' ids on the server; null until the server has looked at a bill. */
  readonly stock: StockMap | null
  readonly debts: CustomerDebts | null
  readonly coupon: CouponState | null
  /** Null until the server has priced a bill with a price list. */
  readonly listPrices: ListPrices | null
  /** What the customer has earned; undefined while it is read, null where nobody can tell. */
  readonly points: CustomerPoints | null | undefined
  /** Where the goods leave from. */
  readonly godown: GodownChoice
}
