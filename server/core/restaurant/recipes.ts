/*
 * Keeps what one of each dish takes from stock, and which dishes a combo holds. Both are lists of
 * product ids with thousandths, stored under the dish's own id in two separate kinds of record.
 * Saving a combo also writes a flat recipe for it, summed from the recipes of its dishes, so
 * recipeOf answers for a combo as for any dish. Saving a dish's recipe does not touch the combos
 * that hold it: they take up the change when they are saved again.
 */
import { z } from 'zod'
import { millisToQty, qtyMillis } from '#/desks/restaurant/rules/quantities'
import { recipeProblem } from '#/desks/restaurant/rules/recipeProblem'
import type { ComboParts, DishRecipe } from '#/desks/restaurant/types/stock'
import { text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { products } from '../items/items'
import { preferencesOf } from '../settings/preferences'

/** So much of an ingredient, in thousandths of its own unit. */
export interface Ingredient {
  productId: string
  /**
   * A quantity of 1.5 is 1500 here. In a combo's parts it is thousandths of a dish.
   */
  millis: number
}

/** By the dishes' ids: what one of each takes. */
const recipes = (shop: Shop) => shop.records<{ lines: Ingredient[] }>('recipe')
/** By the combos' ids: the dishes that one of each holds. */
const combos = (shop: Shop) => shop.records<{ parts: Ingredient[] }>('combo')

/** Whether the shop cooks by recipes at all. */
export const usesRecipes = (shop: Shop): boolean =>
  businessOf(shop).industryType === 'restaurant' &&
  preferencesOf(shop).tradePrefs?.['stock.recipes'] === true

/**
 * No recipe and an unknown dish both give an empty list, which togetherOf takes as a reason to
 * refuse.
 */
export const recipeOf = (shop: Shop, dishId: string): readonly Ingredient[] =>
  recipes(shop).find(dishId)?.lines ?? []

export const allRecipes = (shop: Shop) => recipes(shop).list()

const nameOf = (shop: Shop, productId: string): string => products(shop).find(productId)?.name ?? ''

export const sentRecipe = (shop: Shop, dishId: string): DishRecipe => ({
  lines: recipeOf(shop, dishId).map(({ productId, millis }) => ({
    ingredientProductId: productId,
    name: nameOf(shop, productId),
    quantity: millisToQty(millis),
  })),
})

/**
 * Quantities pass as any string at this point. saveRecipe has recipeProblem look at the rows, so
 * that the answer is one of the sentences in PROBLEMS.
 */
export const recipeInput = z.object({
  lines: z.array(z.object({ ingredientProductId: text(60), quantity: z.string() })),
})

const PROBLEMS = {
  many: 'A recipe has at most 50 ingredients.',
  pick: 'Pick an ingredient on every row.',
  quantity: 'Type how much of each ingredient one dish uses (up to 3 decimals).',
  twice: 'An ingredient is on two rows.',
} as const

/**
 * An empty list removes the record, so a recipe written here has at least one line.
 */
function keep(shop: Shop, dishId: string, lines: Ingredient[]): void {
  if (lines.length === 0) recipes(shop).remove(dishId)
  else recipes(shop).put(dishId, { lines }, { lines })
}

export function saveRecipe(
  shop: Shop,
  dishId: string,
  { lines }: z.output<typeof recipeInput>,
): DishRecipe {
  products(shop).get(dishId)
  const problem = recipeProblem(lines)
  if (problem) refuse(422, 'BAD_RECIPE', PROBLEMS[problem])
  // Every ingredient is checked before anything is written, so a refused row leaves the old recipe
  // as it was.
  for (const { ingredientProductId: id } of lines) {
    const { name, tracksBatches, tracksSerials } = products(shop).get(id)
    if (id === dishId) refuse(422, 'OWN_INGREDIENT', `"${name}" cannot be in its own recipe.`)
    if (tracksBatches || tracksSerials) {
      refuse(422, 'TRACKED', `"${name}" is kept by batch or piece, and cannot be in a recipe.`)
    }
  }
  keep(
    shop,
    dishId,
    lines.map(({ ingredientProductId: productId, quantity }) => ({
      productId,
      millis: qtyMillis(quantity),
    })),
  )
  return sentRecipe(shop, dishId)
}

export const sentCombo = (shop: Shop, dishId: string): ComboParts => ({
  parts: (combos(shop).find(dishId)?.parts ?? []).map(({ productId, millis }) => ({
    dishProductId: productId,
    name: nameOf(shop, productId),
    quantity: millisToQty(millis),
  })),
})

const MOST_PARTS = 20

/**
 * The pattern wants a digit other than 0 somewhere, so 0 and 0.000 fail and 0.001 is the least
 * that passes. An empty list is allowed: it ends the combo.
 */
export const comboInput = z.object({
  parts: z
    .array(
      z.object({
        dishProductId: text(60),
        quantity: z
          .string()
          .regex(
            /^(?=.*[1-9])\d{1,7}(\.\d{1,3})?$/,
            'Type the quantity as a number, like 2 or 2.5.',
          ),
      }),
    )
    .max(MOST_PARTS, `A combo holds at most ${MOST_PARTS} dishes.`),
})

/** What all dishes of a combo take together. Less than a thousandth is a thousandth. */
function togetherOf(shop: Shop, parts: readonly Ingredient[]): Ingredient[] {
  // Sums stay fractions until all parts are in, so that rounding happens once for each ingredient.
  // Two of a dish that takes 150 add 150 * 2000 / 1000 = 300, and one of another that takes 50
  // makes it 350.
  const sums = new Map<string, number>()
  for (const part of parts) {
    const lines = recipeOf(shop, part.productId)
    if (lines.length === 0) {
      refuse(
        422,
        'NO_RECIPE',
        `"${nameOf(shop, part.productId)}" has no recipe yet. Give it one first.`,
      )
    }
    for (const { productId, millis } of lines) {
      sums.set(productId, (sums.get(productId) ?? 0) + (millis * part.millis) / 1000)
    }
  }
  // A sum of 0.4 would round to 0 and drop out of stock keeping, so it becomes 1.
  return [...sums].map(([productId, millis]) => ({
    productId,
    millis: Math.max(1, Math.round(millis)),
  }))
}

/** The combo's recipe is that of its dishes as they are now. One that is no combo any more keeps the last. */
export function saveCombo(
  shop: Shop,
  dishId: string,
  { parts: sent }: z.output<typeof comboInput>,
): void {
  const { name } = products(shop).get(dishId)
  const parts = sent.map(({ dishProductId: productId, quantity }) => ({
    productId: products(shop).get(productId).id,
    millis: qtyMillis(quantity),
  }))
  if (parts.some(({ productId }) => productId === dishId)) {
    refuse(422, 'OWN_INGREDIENT', `"${name}" cannot be in its own recipe.`)
  }
  if (new Set(parts.map(({ productId }) => productId)).size < parts.length) {
    refuse(422, 'DISH_TWICE', 'A dish is on two rows.')
  }
  // Leaves before keep is reached, which would delete the recipe on an empty list.
  if (parts.length === 0) return combos(shop).remove(dishId)
  // togetherOf can refuse a dish without a recipe, so it runs before the parts are stored.
  keep(shop, dishId, togetherOf(shop, parts))
  combos(shop).put(dishId, { parts }, { parts })
}
