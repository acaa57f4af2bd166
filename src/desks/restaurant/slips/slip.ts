/** What a kitchen ticket says. */
export interface KotTicket {
  /** Its number and the tag of its phone, "12 M2"; 0 on a slip that cancels. */
  kot: string
  stationName: string | null
  /** "Table 4", as the caller has translated it. */
  where: string
  at: number
  by?: string | null
  /** What the kitchen has to know of the guests. */
  flag?: string | null
  /** Whose parcel it is, and where it goes. */
  bringTo?: string | null
  cancelled?: boolean
  items: { qty: string; name: string; note: string | null }[]
}

/** What the guests' bill says. Amounts are without GST, which stands by itself. */
export interface GuestBillSlip {
  shopName: string
  /** Not by a shop that may issue none. */
  promisesTaxInvoice: boolean
  where: string
  /** Whose parcel it is, and where it goes. */
  bringTo?: string | null
  at: number
  lines: { name: string; qty: string; amountPaise: number }[]
  subtotalPaise: number
  discountPaise: number
  serviceChargePaise: number
  taxPaise: number
  roundOffPaise: number
  totalPaise: number
}
