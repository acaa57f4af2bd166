import { millisToQty } from '#/desks/restaurant/rules/quantities'
import { products } from '../core/items/items'
import { savePreferences } from '../core/settings/preferences'
import { saveRecipe } from '../core/restaurant/recipes'
import type { Shop } from '../frame/shop'
import { addItem } from './stockShelves'

/** What the kitchen buys, with what a kilo or a litre costs in rupees. */
const LARDER = { Paneer: 320, Dal: 120, Rice: 70, Flour: 42, Butter: 560, Curd: 80 }
type Ingredient = keyof typeof LARDER

/** Grams, or millilitres, for one dish. */
const RECIPES: Readonly<Record<string, Partial<Record<Ingredient, number>>>> = {
  'Paneer tikka plate': { Paneer: 150, Curd: 40 },
  'Gujarati thali 1 pc': { Dal: 60, Rice: 80, Flour: 120, Butter: 15, Curd: 60 },
  'Dal fry bowl': { Dal: 80, Butter: 10 },
  'Paneer butter masala bowl': { Paneer: 120, Butter: 30 },
  'Jeera rice plate': { Rice: 120, Butter: 8 },
  'Butter roti 1 pc': { Flour: 40, Butter: 5 },
  'Sweet lassi glass': { Curd: 200 },
}

/** A larder, and what most dishes are cooked of. */
export function seedKitchen(shop: Shop): void {
  savePreferences(shop, { tradePrefs: { 'stock.recipes': true, 'order.aggregators': true } })
  for (const [name, rupees] of Object.entries(LARDER)) {
    const paise = rupees * 100
    // A phone takes no item without a price.
    const prices = { purchasePricePaise: paise, sellingPricePaise: paise, notForSale: true }
    addItem(shop, { name, hsnCode: '2106', defaultGstRateBps: 500, unit: 'KGS', ...prices })
  }
  const idOf = (name: string): string => products(shop).first({ name })?.id ?? ''
  for (const [dish, takes] of Object.entries(RECIPES)) {
    const lines = Object.entries(takes).map(([name, grams]) => ({
      ingredientProductId: idOf(name),
      quantity: millisToQty(grams),
    }))
    saveRecipe(shop, idOf(dish), { lines })
  }
}
