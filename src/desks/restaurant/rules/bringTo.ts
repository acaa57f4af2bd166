interface Parcel {
  orderType: string
  customerName: string | null
  customerPhone: string | null
  deliveryAddress: string | null
}

/** Whose parcel it is and where it goes, for whoever packs and carries it; null for guests at a table. */
export const bringTo = (order: Parcel): string | null =>
  order.orderType === 'DINE_IN'
    ? null
    : [order.customerName, order.customerPhone, order.deliveryAddress].filter(Boolean).join(', ') ||
      null
