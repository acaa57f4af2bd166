/** A bill as the server prices it. */
export interface PricedPreview {
  interState: boolean
  placeOfSupplyStateCode: string
  /** Items first, then charges; `index` is the place in the body that was sent. */
  lines: {
    index: number
    quantity: string
    /** Without the tax in it. */
    unitPricePaise: number
    /** With it, where the line is priced so. */
    inclusivePricePaise?: number | null
    /** All that was taken off it, before tax. */
    discountPaise?: number
    lineTotalPaise: number
  }[]
  totals: {
    taxableAmountPaise: number
    cgstPaise: number
    sgstPaise: number
    utgstPaise: number
    igstPaise: number
    cessPaise: number
    roundOffPaise: number
    totalPaise: number
  }
  checks?: {
    /** By the item's server id; quantities are decimal texts. */
    stock?: {
      productId: string
      short: boolean
      onHandQuantity: string
      reservedQuantity: string
    }[]
  }
}
