import type { BillOptions } from '#/billing/billOptions'
import type { ServiceItem } from '#/billing/serviceItem'
import type { StockSerial } from '#/masters/stock/client'
import type { PackMrp } from '#/masters/items/rules/unitRates'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import type { Product } from '#/store/records/Product'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { SpokenItem } from '../rules/handOver'
import type { ItemTax } from './itemTaxes'

/** How a line stood when its bill was saved. It keeps all of this until somebody changes the line. */
export interface StoredTerms {
  pricePaise: number
  schemeId: string | null
  /** What the offer gave, not what somebody typed. */
  free: string
  discountPaise: number
}

/** One line of the bill, every number as it was typed. */
export interface BillRow {
  /** Stays with the line wherever it moves: answers that come late find it by this. */
  readonly rowId: string
  /** A line has an item or a service. */
  readonly product: Product | null
  readonly service: ServiceItem | null
  readonly qty: string
  /** Empty for the price in the catalogue. */
  readonly price: string
  readonly discount: string
  readonly pct: string
  /** The price includes GST. */
  readonly inclusive: boolean
  readonly free: string
  readonly showFree: boolean
  /** The unit sold in; null for the item's own. */
  readonly unit: string | null
  /** How many of its own units that holds, for an item that has dropped the unit since. */
  readonly unitFactor: string | null
  readonly serials: readonly string[]
  /** What the stock knows of the vehicles among them. */
  readonly vehicles: readonly StockSerial[]
  /** A reminder after so many days. */
  readonly refill: number | null
  readonly tradeFields: TradeValues | null
  /** Of a drink that was served with a meal: the rate of the meal. */
  readonly tableService: { readonly gstRateBps: number } | null
  /** "Sugar for fifty rupees". */
  readonly byAmount: string
  /** The price is what this customer paid last and goes when the customer does; here is what was before. */
  readonly remembered: { readonly inclusive: boolean } | null
  /** Its price and discount are the shop's own, as a school kit or a scale's sticker has them: nobody typed them. */
  readonly isSettled: boolean
  readonly stored: StoredTerms | null
}

/** One extra charge as it was typed. */
export interface ChargeRow {
  readonly name: string
  readonly amount: string
  readonly rate: string
  readonly sac: string
  /** Paid to somebody else for the customer, and left out of the bill's value. */
  readonly pureAgent?: boolean
  readonly receiptNo?: string
  readonly receiptAmount?: string
}

export interface ShipToForm {
  readonly name: string
  readonly line1: string
  readonly line2: string
  readonly city: string
  readonly stateCode: string
  readonly pincode: string
}

export type PaymentSource = 'CASH' | 'UPI' | 'CARD' | 'BANK'

export interface PaidEntry {
  readonly source: PaymentSource
  /** Rupees as typed; blank stands for the whole bill when it is the only entry. */
  readonly amount: string
}

/** What was filled in from the customer, so that it can be told from what somebody typed. */
export interface PatientFill {
  readonly name: string
  readonly age: string
  readonly doctor: string
  readonly uhid: string
}

export interface LineBatch {
  readonly batchId: string
  /** Why a batch is sold after its expiry. */
  readonly reason?: string | null
}

/** Everything that is typed on a bill, and nothing that follows from it. */
export interface BillDraft {
  /** The bill that is being changed; null for a new one. */
  readonly bill: Invoice | null
  /** The id that a new bill gets when it is saved. Copies of one bill are known by it. */
  readonly newId: string
  readonly customer: Customer | null
  readonly rows: readonly BillRow[]
  readonly options: BillOptions
  /** Somebody chose which prices the bill has; else they are those of the customer's list. */
  readonly isListChosen: boolean
  /** By the item's id on this phone, or the service's key. */
  readonly descriptions: Readonly<Record<string, string>>
  readonly batches: Readonly<Record<string, LineBatch>>
  /** What is printed on the packs that are sold, by the item's id on this phone. */
  readonly packMrps: Readonly<Record<string, PackMrp>>
  /** By the item's id: what this bill alone knows of an item's GST. */
  readonly itemTaxes: Readonly<Record<string, ItemTax>>
  readonly billPct: string
  readonly billOff: string
  readonly charges: readonly ChargeRow[]
  /** Null when the goods go to the customer's own address. */
  readonly shipTo: ShipToForm | null
  /**
   * "YYYY-MM-DD", where somebody chose it; empty for the day on which a new bill is saved, or that of one that is
   * changed.
   */
  readonly billDay: string
  /** A picked day wins over a number of days, of which 0 is on receipt; neither leaves it to the customer's terms. */
  readonly dueDays: number | null
  readonly dueDay: string
  readonly notes: string
  readonly terms: string
  readonly reverseCharge: boolean
  readonly coupon: string
  readonly points: string
  readonly isPaidNow: boolean
  readonly paid: readonly PaidEntry[]
  /** The prescription, as a data address. */
  readonly photo: string | null
  /** Which moves of a price slab the user has seen and accepted. */
  readonly slabsSeen: string
  /** The prices and discounts that a manager has let through. */
  readonly termsAllowed: string
  readonly patient: PatientFill
  /** What was said for this bill and is not among the shop's items. */
  readonly leftovers: readonly SpokenItem[]
  /** The customer who was said and not found. */
  readonly spokenName: string
}

/** Only a registered buyer can pay the tax of a bill to the government; for its orders a delivery app does. */
export const isReverseCharged = ({
  reverseCharge,
  customer,
  options,
}: Pick<BillDraft, 'reverseCharge' | 'customer' | 'options'>): boolean =>
  reverseCharge && Boolean(customer?.gstin || options.ecoGstin)

export const EMPTY_DRAFT: BillDraft = {
  bill: null,
  newId: '',
  customer: null,
  rows: [],
  options: {},
  isListChosen: false,
  descriptions: {},
  batches: {},
  packMrps: {},
  itemTaxes: {},
  billPct: '',
  billOff: '',
  charges: [],
  shipTo: null,
  billDay: '',
  dueDays: null,
  dueDay: '',
  notes: '',
  terms: '',
  reverseCharge: false,
  coupon: '',
  points: '',
  isPaidNow: false,
  paid: [{ source: 'CASH', amount: '' }],
  photo: null,
  slabsSeen: '',
  termsAllowed: '',
  patient: { name: '', age: '', doctor: '', uhid: '' },
  leftovers: [],
  spokenName: '',
}
