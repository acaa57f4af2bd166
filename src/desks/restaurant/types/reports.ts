import type { OrderType } from '../rules/statuses'

/** What was sold and what was thrown away, at menu prices: before discounts and GST. */
export interface RestaurantReport {
  bestSellers: { productId: string; name: string; quantity: string; valuePaise: number }[]
  byHour: { hour: number; orders: number; valuePaise: number }[]
  byOrderType: { orderType: OrderType; orders: number; valuePaise: number }[]
  /** Kept for the staff, by day and by who opened the table. None in an answer that a phone has kept from before. */
  tips?: { day: string; waiter: string; amountPaise: number }[]
  voids: {
    orderId: string
    name: string
    quantity: string
    reason: string
    /** Empty where it is not known. */
    voidedAt: string
  }[]
}

export interface FoodCostRow {
  productId: string
  name: string
  costPaise: number | null
  pricePaise: number | null
  foodCostBps: number | null
  complete: boolean
  /** Ingredients without a purchase price. */
  missing: string[]
}

export interface IngredientUse {
  productId: string
  name: string
  usedQuantity: string
  unit: string | null
  onHandQuantity: string | null
  low: boolean
}
