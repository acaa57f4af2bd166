/** What a trade's screens call things, in English: whoever shows a word passes it to `tr`. */
export interface TradeWords {
  readonly items: string
  readonly stock: string
  readonly item: string
  readonly addItem: string
  readonly editItem: string
  readonly saveItem: string
  readonly importItems: string
  readonly searchItems: string
  readonly totalItems: string
  readonly emptyItems: string
  readonly emptyItemsBody: string
  readonly addFirstItem: string
  readonly itemsSubtitle: string
  readonly itemExample: string
  readonly aliasExample: string
  readonly aliasHelp: string
  readonly creditNote: string
  readonly returnForm: string
  readonly returnTile: string
  readonly returnsAbout: string
  readonly noReturns: string
  readonly noReturnsBody: string
  readonly newReturn: string
  readonly salesOrders: string
  readonly newSalesOrder: string
  readonly noSalesOrders: string
  readonly salesOrderNo: string
  readonly salesOrderExample: string
  readonly challans: string
  readonly newChallan: string
  readonly estimateAbout: string
  readonly estimateExample: string
  readonly quotationExample: string
  readonly serviceItemsEmpty: string
  readonly customers: string
  readonly suppliers: string
  readonly collection: string
  readonly partyAdd: string
  readonly partyNone: string
  readonly partyFirst: string
  readonly partyOne: string
  readonly partyNameLabel: string
}

/** What the memberships screens call their members. */
export interface EnrolWords {
  readonly list: string
  readonly one: string
  readonly enrol: string
  readonly plans: string
  readonly newPlan: string
  readonly empty: string
  readonly emptyBody: string
  readonly search: string
}

/** A section that a shop of a trade may choose. */
export interface SectionChoice {
  readonly code: string
  readonly label: string
  readonly sub: string
  readonly offered: boolean
  /** Added to every choice; cannot be switched off. */
  readonly always?: boolean
  /** On for a shop that has chosen nothing. */
  readonly byDefault?: boolean
  /** Ticked in advance for a new shop. */
  readonly preTicked?: boolean
}
