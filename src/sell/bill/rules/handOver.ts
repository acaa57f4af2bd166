import type { LineForm } from './lineForm'

/** A customer and lines to start from: another bill that is made once more. */
export interface BillCart {
  customerId: string | null
  lines: readonly LineForm[]
  /** The harvest by which this customer pays, where that is still to come. */
  harvestOn?: string | undefined
}

/** Something that was said and that the shop's items do not have yet. */
export interface SpokenItem {
  name: string
  qty: string
  unit: string | null
}

/** A bill as it was dictated. */
export interface VoiceHandoff extends BillCart {
  spokenCustomerName: string
  tradeFields?: Readonly<Record<string, unknown>>
  unmatched: readonly SpokenItem[]
}

/** Old gold that a customer gives back against a new ornament. */
export interface ExchangeStart {
  /** The customer's id on the server. */
  contactId: string
  oldGold: { oldMetal: string; oldPurity: string; oldWt: string }
  note: string
}
