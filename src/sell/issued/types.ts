import type { ZeroRated } from '#/billing/zeroRated'
import type { Keyed } from '#/net/requestHeaders'
import type { KeptBack } from './render/keptBack'

/**
 * A bill on its way to paper. The phone's renderings, the receipt printer and the server's documents
 * share these; nothing here has a value, so that each may need the other.
 */

/** A caption with what stands beside it. */
export type LabelledText = readonly [label: string, value: string]

export interface PaidPart {
  /** "CASH", "UPI", "BANK", "CARD", "CHEQUE" or "OTHER"; of that what `paidSource` tells apart. */
  source: string
  amountPaise: number
}

export interface BillSeller {
  tradeName: string | null
  legalName: string | null
  gstin: string | null
  /** Two digits. */
  stateCode: string | null
  /** One line. */
  address: string | null
  /** As it is today, also on an old bill: whoever reads it wants to call. */
  phone?: string | null | undefined
  /** Such as the food or drug licence. */
  registrations?: readonly LabelledText[] | undefined
}

export interface BillBuyer {
  name: string
  gstin: string | null
  /** One line. */
  address: string | null
  phone: string | null
  /** Where the goods go, if elsewhere, and what the shop's own boxes say. */
  facts?: readonly LabelledText[] | undefined
}

export interface LocalBillLine {
  name: string
  /** HSN or SAC code, possibly empty. */
  hsnCode: string
  /** Decimal text. */
  qty: string
  unit: string
  unitPricePaise: number
  gstRateBps: number
  taxablePaise: number
  taxPaise: number
  totalPaise: number
  discountPaise: number
  /** Freight and the like, without quantity or rate. */
  isCharge: boolean
  mrpPaise: number | null
  freeQty: string | null
  priceIncludesTax: boolean
  isLiquor: boolean
  /** Printed under the line. */
  notes: readonly string[]
}

/** A code that a UPI application reads, and what stands beside it. */
export interface PayBox {
  /** The path fills a square of that many units. */
  qr: { size: number; path: string }
  lines: readonly string[]
}

/** How a customer stands with the shop beside a bill: another phone may have taken their money. */
export interface Standing {
  /** What they still owe from before it. */
  oldBalancePaise?: number | undefined
  /** What notes have taken off the bill since, and put on it. */
  creditedPaise?: number | undefined
  debitedPaise?: number | undefined
  /** What they had paid ahead: nobody asks for that part. */
  onAccountPaise?: number | undefined
  /** What colleagues took for the bill: a phone whose user sees only their own payments lacks those. */
  toColleaguesPaise?: number | undefined
  /** Of an advance for this very bill, what only has to be set against it. */
  advancePaise?: number | undefined
  /** What a client keeps back, an insurer pays, or is due on a later day. */
  laterPaise?: number | undefined
  /** What was handed in is worth more than the bill: what of the rest they have not got yet. */
  toCustomerPaise?: number | undefined
}

/** What only the server knows of a bill's paper. */
export interface PrintFurniture extends Standing {
  totalInWords: string | null
  /** The lines to print. */
  bank: readonly string[] | null
  signatory: { name: string; designation?: string | null } | null
}

/** What only the server's own paper bears. Pictures are data addresses. */
export interface PaperExtras {
  upiBox: PayBox | null
  logo?: string | null
  stamp?: string | null
  signature?: string | null
  reviewBox?: PayBox | null
  /** Of a bill that the government knows: its code and number there, without which it is no valid invoice. */
  irnBox?: PayBox | null
  salesperson?: string | null
  showMrp?: boolean
  /** Null leaves it to the layout. */
  hsnSummary?: boolean | null
}

/** A bill as the phone itself puts it on paper. */
export interface LocalBill extends ZeroRated, Standing {
  /** The server's number, else the one that this device gave. */
  number: string
  dateMs: number
  /** "TAX_INVOICE" or "BILL_OF_SUPPLY". */
  documentType: string
  sellerRegistrationType: string | null
  seller: BillSeller
  buyer: BillBuyer
  /** Two-digit state code. */
  placeOfSupply: string | null
  reverseCharge: boolean
  /** Set where an app pays the tax, and not the buyer. */
  ecoGstin?: string | undefined
  lines: readonly LocalBillLine[]
  tradePairs: readonly LabelledText[]
  /** The taxable value of the whole bill, liquor included. */
  subtotalPaise: number
  /** Untaxed: the land under a flat, or what a used item or vehicle had cost. */
  landPaise: number
  /** Some item is sold under the margin scheme. */
  onMargin: boolean
  /** Every one of those is a used item, none a vehicle. */
  onMarginGoods: boolean
  /** Paid to others on the customer's behalf. */
  pureAgentPaise: number
  cessPaise: number
  roundOffPaise: number
  tcsPaise: number
  totalPaise: number
  /** As typed. */
  terms: string | null
  paidBy: readonly PaidPart[]
  /** Set on a builder's bill, also where its client keeps nothing. */
  keptBack?: readonly KeptBack[] | undefined
  /** Its paper must not pass for a bill that stands. */
  cancelled?: boolean | undefined
  /** On the server's paper alone. */
  furniture?: (PrintFurniture & PaperExtras) | undefined
  /** What it is called where it is no bill: a sample of another document. */
  heading?: string | undefined
}

/** The names of a seller or buyer as the bill was issued. */
export interface PartySnapshot {
  tradeName?: string | null | undefined
  legalName?: string | null | undefined
  displayName?: string | null | undefined
  /** One line, or its parts; a tax invoice names where its seller is. */
  address?: unknown
  phone?: string | null | undefined
  gstin?: string | null | undefined
}

export interface LabelledField {
  label: string
  value: string
}

export interface SlipLine {
  sourceName: string
  description?: string | null | undefined
  /** Decimal text. */
  quantity: string
  freeQuantity?: string | null | undefined
  unit?: string | null | undefined
  isCharge?: boolean | undefined
  isLiquor?: boolean | undefined
  unitPricePaise: number
  /** The price with its tax, when the shop prices that way. */
  inclusivePricePaise?: number | null | undefined
  taxPaise?: number | undefined
  cessPaise?: number | undefined
  gstRateBps: number
  hsnCode?: string | null | undefined
  sacCode?: string | null | undefined
  lineTotalPaise: number
  mrpPaise?: number | null | undefined
  customFields?: readonly LabelledField[] | undefined
}

/** What a receipt printer prints: from the server's preview, or made on the phone. */
export interface SlipDocument {
  /** "INVOICE", "BILL_OF_SUPPLY", "CREDIT_NOTE", "ESTIMATE" … */
  documentType: string
  documentNumber: string
  /** An ISO day or time. */
  documentDate: string
  billedAt?: string | null | undefined
  status?: string | null | undefined
  sellerSnapshot: PartySnapshot
  buyerSnapshot: PartySnapshot
  partyCustomFields?: readonly LabelledField[] | undefined
  poNumber?: string | null | undefined
  deliveryDate?: string | null | undefined
  dispatchNumber?: string | null | undefined
  vehicleNumber?: string | null | undefined
  transporterName?: string | null | undefined
  ewayBillNumber?: string | null | undefined
  salesperson?: string | null | undefined
  lines: readonly SlipLine[]
  discountPaise?: number | undefined
  billDiscountPaise?: number | undefined
  taxableAmountPaise: number
  /** Set when the bill leaves the state without any tax, which its heads cannot tell. */
  interState?: true | undefined
  cgstPaise: number
  /** 0 where the state's share is UTGST. */
  sgstPaise: number
  utgstPaise?: number | undefined
  igstPaise: number
  cessPaise?: number | undefined
  landDeductionPaise?: number | undefined
  landLabel?: string | undefined
  pureAgentPaise?: number | undefined
  reverseCharge?: boolean | undefined
  ecoGstin?: string | undefined
  roundOffPaise?: number | undefined
  /** Income tax collected at source. */
  tcsPaise?: number | undefined
  totalPaise: number
  paidBy?: readonly PaidPart[] | undefined
  /** Applications of before open the cash drawer by it when they print. */
  paidInCash?: boolean | undefined
  terms?: string | null | undefined
}

/** What a shop wants on its receipts besides the bill. */
export interface SlipExtras {
  title?: string | undefined
  /** Unless given, every document but a bill of supply shows its GST. */
  showGst?: boolean | undefined
  numberLabel?: string | undefined
  registrations?: readonly LabelledText[] | undefined
  showSalesperson?: boolean | undefined
  tradePairs?: readonly LabelledText[] | undefined
  showMrp?: boolean | undefined
  /** By the place of the document's line. */
  lines?: readonly ({ notes?: readonly string[] | undefined } | null)[] | undefined
  /** Before what was paid, ending with what a client then has to pay. */
  kept?: readonly (readonly [label: string, paise: number])[] | undefined
  /** After what was paid. */
  balance?: readonly (readonly [label: string, paise: number])[] | undefined
  stillToPayPaise?: number | undefined
  oldBalance?: string | undefined
  pharmacist?: string | null | undefined
  declaration?: string | null | undefined
  upiUri?: string | null | undefined
  upiId?: string | null | undefined
  payLink?: string | null | undefined
  reviewUrl?: string | null | undefined
  poweredBy?: string | null | undefined
}

/** Where a file that the server renders is fetched, and with which headers. */
export interface DownloadSource {
  url: string
  headers: Readonly<Record<string, string>>
}

/** How handing on a file ended; whoever asked finds the words. */
export type FileResult =
  | { ok: true }
  | {
      ok: false
      /** "shared": there is no print service, so the user picks a printer's application instead. */
      reason: 'unavailable' | 'failed' | 'shared'
      detail?: string | undefined
    }

export type DocKind =
  | 'INVOICE'
  | 'ESTIMATE'
  | 'SALES_ORDER'
  | 'DELIVERY_CHALLAN'
  | 'CREDIT_NOTE'
  | 'SALES_DEBIT_NOTE'
  | 'PURCHASE_BILL'
  | 'PURCHASE_ORDER'
  | 'DEBIT_NOTE'
  | 'RECEIPT'

/** One document as a screen hands it to whatever prints or shares it. */
export interface SharedLine {
  name: string
  quantity: string
  unit?: string | null | undefined
  /** None, or 0, where no rate was agreed. */
  ratePaise?: number | null | undefined
  hasGstInRate?: boolean | undefined
}

export interface DocRef {
  kind: DocKind
  /** The server's id; none while the document is on this phone alone. */
  id: string | null
  number: string | null
  /** Null where the document shows no total. */
  totalPaise: number | null
  partyName?: string | undefined
  /** What is on it, for a kind that goes out as a message alone. */
  lines?: readonly SharedLine[] | undefined
  /** What else such a message says, below the goods. */
  facts?: readonly string[] | undefined
  contactId?: string | undefined
  /** With both given, even as null, nobody looks the party up. */
  phone?: string | null | undefined
  email?: string | null | undefined
  /** What is said while the document has no server id. */
  hold?: string | undefined
  /** Where its PDF is, for a kind that the server's delivery does not render. */
  file?: (() => Promise<DownloadSource>) | undefined
  emailTo?: ((email: string, keyed: Keyed) => Promise<void>) | undefined
  /** May answer with a sentence for the user. */
  whatsapp?: (() => Promise<string | void>) | undefined
}
