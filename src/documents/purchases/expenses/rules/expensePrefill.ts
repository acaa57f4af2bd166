/** What was read from a receipt. */
export interface ExpensePrefill {
  party: string
  /** "YYYY-MM-DD", or empty. */
  date: string
  amountPaise: number | null
  gstRateBps: number | null
  /** The amount is the printed total, with the GST in it. */
  amountIsPrintedTotal: boolean
}
