/** What the bill of a purchase order starts with when its goods have come. */
export interface OrderBillStart {
  purchaseOrderId: string
  orderNumber: string
  vendorName: string
  vendorGstin?: string | null | undefined
  contactId?: string | null | undefined
  contractProjectId: string | null
  lines: readonly {
    productId?: string | null | undefined
    description: string
    quantity: string
    unit?: string | null | undefined
    unitCostPaise: number
    hsnCode?: string | null | undefined
  }[]
}
