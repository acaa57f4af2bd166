/*
 * Shapes for the restaurant's recipes, combos, wastage, supplier challans and consumption. Product
 * ids and quantities go in one direction, and names are added to what is read back. Quantities are
 * text throughout, so they must be parsed before any sum.
 */
import type { WastageKind } from '../rules/wastage'

export interface RecipeLineBody {
  ingredientProductId: string
  /** Of one dish, in the ingredient's own unit. */
  quantity: string
}

export interface DishRecipe {
  lines: (RecipeLineBody & { name: string })[]
}

export interface ComboPartBody {
  dishProductId: string
  quantity: string
}

export interface ComboParts {
  parts: (ComboPartBody & { name: string })[]
}

export interface StockLineBody {
  productId: string
  quantity: string
}

/**
 * Has a name but no product id, so entries built on it can be displayed but not traced to a
 * product by id.
 */
interface StockLine {
  name: string
  quantity: string
}

export interface WastageBody {
  kind: WastageKind
  lines: StockLineBody[]
  note: string | null
}

export interface WastageEntry {
  items: StockLine[]
  /** Credit on the goods has to be given back. */
  itcReview: boolean
}

export interface ChallanBody {
  challanNumber: string
  supplierId: string
  lines: StockLineBody[]
}

export interface ReceivedChallan {
  challanNumber: string
  items: StockLine[]
}

export interface ChallanOfDay {
  entryId: string
  label: string
  items: StockLine[]
}

export interface ConsumptionRow {
  productId: string
  name: string
  unit: string | null
  opening: string
  received: string
  used: string
  wasted: string
  otherOut: string
  closing: string
}
