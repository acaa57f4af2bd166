import type { Lang } from '#/i18n/tr'
import type { TradeTaskKey, TradeTaskValues } from './tradeTask'

/** The server leaves out what was not said, or sends it empty. */
type Maybe<Fields> = { readonly [Name in keyof Fields]?: Fields[Name] | null }

export interface PartyRef {
  /** Its id on the server. */
  readonly contactId: string
  readonly name: string
}

/** An item that was said, as the shop has it. */
export interface ItemMatch extends Maybe<{
  unit: string
  sellingPricePaise: number
  purchasePricePaise: number
  hsnCode: string
  gstRateBps: number
}> {
  /** Of a service its own id. */
  readonly productId: string
  readonly name: string
  /** It is done or hired out, and lies on no shelf. */
  readonly isService?: boolean
}

/** A line of an issued bill whose goods come back. */
export interface ReturnMatch {
  readonly invoiceLineId: string
  readonly productId: string
  readonly name: string
  readonly billedQuantity: string
}

interface SaidLine<Match> {
  readonly quantity: string
  readonly spokenName: string
  /** Nothing where the shop has no such item. */
  readonly match?: Match | null
}

interface PricedLine extends SaidLine<ItemMatch>, Maybe<{ unit: string; pricePaise: number }> {}

/** A value that was said, beside what is usual in this shop. */
export interface ValueCheck {
  /** "qty" for a quantity; all others are money. */
  readonly field: string
  readonly label: string
  readonly value: string | number
  readonly typical: string | number | null
  /** What the user may have meant. */
  readonly suggestion: number | null
  readonly unusual: boolean
}

export type ContactFields = Maybe<{
  name: string
  phone: string
  gstin: string
  email: string
  address: string
  city: string
  pincode: string
  /** As it was said: "Tamil Nadu", "gujarat". */
  state: string
  creditLimitPaise: number
  creditDays: number
}>

export type ItemFields = Maybe<{
  name: string
  sellingPricePaise: number
  unit: string
  hsnCode: string
  purchasePricePaise: number
  mrpPaise: number
}>

export type DocType =
  | 'invoice'
  | 'estimate'
  | 'credit_note'
  | 'purchase_bill'
  | 'sales_order'
  | 'payment'

export interface DocumentRef extends Maybe<{ partyName: string; date: string }> {
  readonly id: string
  readonly number: string
  readonly totalPaise: number
}

export type BusinessFields = Maybe<
  Record<
    'tradeName' | 'phone' | 'email' | 'address' | 'city' | 'pincode' | 'state' | 'gstin',
    string
  >
>

interface Target {
  readonly id: string
  readonly name: string
}

export type PaidBy = 'CASH' | 'UPI' | 'BANK'

export type SaidPaid = Maybe<{ amountPaise: number; paidBy: PaidBy }>

type SpokenParty = Maybe<{ party: PartyRef; spokenParty: string }>
type SpokenTarget = Maybe<{ target: Target; spokenTarget: string }>
type SpokenDocument = Maybe<{
  target: DocumentRef & { readonly status: string }
  spokenNumber: string
  spokenParty: string
}> & { readonly docType: DocType }

/** What each action carries beside what it misses and what looks odd in it. */
interface Actions {
  sale: {
    readonly draft: {
      readonly customer: Maybe<{
        match: { readonly contactId: string; readonly displayName: string }
        spokenName: string
      }>
      readonly lines: readonly {
        readonly quantity: string
        readonly spokenItemName: string
        readonly spokenUnit?: string | null
        readonly match?: ItemMatch | null
      }[]
      readonly tradeFields?: Readonly<Record<string, unknown>> | null
    }
    /** One for each line, where a price was said for it. */
    readonly prices: readonly (number | null)[]
    /** What was said to be paid for it at once; without a sum all of it. */
    readonly paid?: SaidPaid | null
  }
  quotation: SpokenParty & { readonly lines: readonly PricedLine[] }
  purchase: Maybe<{ supplier: PartyRef; spokenSupplier: string; paid: SaidPaid }> & {
    readonly lines: readonly PricedLine[]
  }
  payment: SpokenParty & Maybe<{ amountPaise: number; balancePaise: number; paidBy: PaidBy }>
  pay_supplier: SpokenParty &
    Maybe<{
      amountPaise: number
      paidBy: PaidBy
      /** It was said to be one. */
      isAdvance: boolean
      /** Of a farmer, who is paid on them and not on bills. */
      unpaidPattis: readonly string[]
    }>
  expense: {
    readonly expense: Maybe<{
      amountPaise: number
      what: string
      party: { readonly name: string }
      spokenParty: string
      paidBy: PaidBy
      vehicleNo: string
      /** Of the project that it is charged to. */
      siteId: string
    }>
  }
  credit_note: SpokenParty &
    Maybe<{ invoice: DocumentRef; reason: string }> & {
      readonly lines: readonly SaidLine<ReturnMatch>[]
    }
  customer: { readonly contact: ContactFields & { readonly name: string } } & Maybe<{
    existing: { readonly name: string }
  }>
  supplier: Actions['customer']
  item: { readonly item: ItemFields & { readonly name: string } } & Maybe<{
    existing: { readonly name: string }
  }>
  edit_party: SpokenTarget & { readonly changes: ContactFields } & Maybe<{ before: ContactFields }>
  edit_item: SpokenTarget & {
    readonly changes: ItemFields
    readonly isService?: boolean
  } & Maybe<{ before: ItemFields }>
  edit_doc: SpokenDocument
  cancel_doc: SpokenDocument & Maybe<{ reason: string }>
  stock: Maybe<{
    item: { readonly productId: string; readonly name: string; readonly unit?: string | null }
    spokenItem: string
    quantity: string
    /** Why goods go out. */
    reason: string
    onHand: string
  }> & { readonly direction: 'in' | 'out' }
  delete_record: SpokenTarget & { readonly recordType: string } & Maybe<{
      inUse: { readonly bills: number }
    }>
  edit_business: { readonly changes: BusinessFields } & Maybe<{ before: BusinessFields }>
  edit_numbering: {
    readonly docType: string
    readonly changes: Maybe<{ prefix: string; next: number }>
  } & Maybe<{ before: Maybe<{ prefix: string; next: number }> }>
  staff: {
    /** Anything but these two changes what somebody may do. */
    readonly op: 'invite' | 'remove' | (string & {})
  } & Maybe<{
    invite: Maybe<{ name: string; email: string; phone: string }>
    preset: string
    target: { readonly membershipId: string; readonly name: string; readonly role: string }
  }>
  share: Maybe<{
    party: PartyRef & { readonly phone?: string | null; readonly lang?: Lang }
    spokenParty: string
    balancePaise: number
    what: string
    invoice: { readonly id: string }
  }>
  remind: {
    readonly parties: readonly (PartyRef & {
      readonly phone?: string | null
      readonly lang?: Lang
      readonly balancePaise: number
      readonly bills: number
    })[]
    readonly totalPaise: number
  }
  login_phone: object
}

interface Common {
  /** What still has to be said before it can be saved; "party" when the party is not in the books. */
  readonly need: readonly string[]
  readonly checks: readonly ValueCheck[]
  /** Of money and goods: the words that it was read from, for whoever puts it right. */
  readonly said?: string
}

/** Work of a trade desk, as the guide understood it. */
export interface PreparedTask<Task extends TradeTaskKey> extends Common, SpokenParty {
  readonly action: 'trade_task'
  readonly task: Task
  /** The record it is about: the job, the booking, the enrolment, the stay. */
  readonly target?: { readonly id: string; readonly label: string } | null
  readonly values: TradeTaskValues<Task>
  readonly lines?: readonly SaidLine<ItemMatch>[] | null
}

export type TradeTaskAction = { [Task in TradeTaskKey]: PreparedTask<Task> }[TradeTaskKey]

/**
 * Work on the shop's records that the server proposes in an answer of the guide. It stands on a card, and
 * nothing is written before somebody presses Save there.
 */
export type PreparedAction =
  | { [Name in keyof Actions]: Common & Actions[Name] & { readonly action: Name } }[keyof Actions]
  | TradeTaskAction

/** One kind of it, such as `PreparedOf<'payment'>`. */
export type PreparedOf<Name extends PreparedAction['action']> = Extract<
  PreparedAction,
  { readonly action: Name }
>
