/*
 * Keeps the recipes of a shop and works out from them what a given quantity takes, costs and
 * lacks. Input passes through recipeInput, which turns quantities into thousandths, and saveRecipe
 * stores the result. planOf is the centre of the calculations: costToMake prices its lines for one
 * batch, while sentPlan shows them for a chosen quantity together with what shortagesOf finds
 * missing. Quantities stay in thousandths until they are sent out as text.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type { Bom, BomPlan, PlanKind } from '#/desks/factory/client'
import { bps } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { keepTerms } from '../changes/formerTerms'
import { costsOf } from '../figures/costs'
import { products } from '../items/items'
import { onHandOf } from '../stock/stock'
import { someMillis, threeDecimals } from './quantities'

/** What one batch of an item is made of. */
export interface Recipe {
  productId: string
  /**
   * The batch size that the quantities in lines refer to; planOf divides by it, so it has to be
   * above zero, which recipeInput sees to.
   */
  outputMillis: number
  notes: string | null
  lines: readonly { productId: string; millis: number; wastageBps: number }[]
}

export const recipeInput = z
  .object({
    productId: z.string(),
    outputQty: someMillis,
    notes: z.string().trim().max(240).nullish(),
    lines: z
      .array(z.object({ productId: z.string(), quantity: someMillis, wastageBps: bps.default(0) }))
      .min(1, 'Add at least one raw material')
      .max(200),
  })
  .refine(({ productId, lines }) => lines.every((line) => line.productId !== productId), {
    error: 'An item cannot be made from itself',
  })
  .refine(({ lines }) => new Set(lines.map((line) => line.productId)).size === lines.length, {
    error: 'A material is listed twice',
  })

export const recipes = (shop: Shop): Records<Recipe> => shop.records<Recipe>('bom', 'Recipe')

export const recipeFor = (shop: Shop, productId: string): Saved<Recipe> | null =>
  recipes(shop).first({ productId })

/** An item has one recipe: saving another replaces it. */
export function saveRecipe(shop: Shop, sent: z.output<typeof recipeInput>): Saved<Recipe> {
  const { productId, outputQty: outputMillis, notes } = sent
  for (const one of [productId, ...sent.lines.map((line) => line.productId)]) {
    // The result is dropped: the lookup runs before any write, so an id that get rejects stops the
    // save.
    products(shop).get(one)
  }
  const recipe = {
    productId,
    outputMillis,
    notes: notes || null,
    lines: sent.lines.map(({ quantity: millis, ...line }) => ({ ...line, millis })),
  }
  const before = recipeFor(shop, productId)
  // Gets the old and the new recipe before the replacement, with the two fields that decide what a
  // batch takes; notes are not among them.
  if (before) keepTerms(shop, before, recipe, ['outputMillis', 'lines'])
  return before ? recipes(shop).replace(before.id, recipe) : recipes(shop).add(recipe)
}

export const nameAndUnit = (shop: Shop, productId: string) => {
  // An item that is not found gives an empty name and unit, so its recipe or plan can still be
  // shown.
  const { name = '', unit = null } = products(shop).find(productId) ?? {}
  return { name, unit: unit ?? '' }
}

export function sentRecipe(shop: Shop, recipe: Saved<Recipe>): Bom {
  const { name: productName, unit } = nameAndUnit(shop, recipe.productId)
  return {
    id: recipe.id,
    updatedAt: recipe.updatedAt,
    productId: recipe.productId,
    productName,
    unit,
    outputQty: threeDecimals(recipe.outputMillis),
    notes: recipe.notes,
    lines: recipe.lines.map(({ productId, millis, wastageBps }) => ({
      productId,
      ...nameAndUnit(shop, productId),
      quantity: threeDecimals(millis),
      wastageBps,
    })),
  }
}

export interface PlannedLine {
  kind: PlanKind
  productId: string
  millis: number
}

/** What so much of an item takes, and what is expected to be lost on top of that. */
export const planOf = ({ outputMillis, lines }: Recipe, made: number): PlannedLine[] =>
  lines.flatMap(({ productId, millis, wastageBps }): PlannedLine[] => {
    // For a batch of 10000 that takes 4000, making 25000 uses 25000 × 4000 / 10000 = 10000. With a
    // wastage of 250 basis points, 10000 × 250 / 10000 = 250 more is lost.
    const used = timesOver(made, millis, outputMillis)
    const lost = timesOver(used, wastageBps, 10_000)
    // Amounts that come to zero are dropped, so a material without wastage has one line and a very
    // small quantity may leave none.
    return [
      { kind: 'CONSUME' as const, productId, millis: used },
      { kind: 'WASTAGE' as const, productId, millis: lost },
    ].filter((line) => line.millis > 0)
  })

/** What the materials of one of it cost today, lost ones too; null where one of them has no cost. */
export function costToMake(shop: Shop, recipe: Recipe): number | null {
  const { outputMillis } = recipe
  const [costOf, today] = [costsOf(shop), indiaDay(shop.db.now())]
  // Planning exactly one batch takes the quantities as the recipe gives them. Once a cost is null
  // the sum stays null, so a partial cost is never passed off as the whole.
  const paise = planOf(recipe, outputMillis).reduce<number | null>((sum, line) => {
    const cost = costOf(line.productId, today, line.millis)
    return sum === null || cost === null ? null : sum + cost
  }, 0)
  // Paise for a batch become paise for one whole unit: 50000 paise for 4000 thousandths is 50000 ×
  // 1000 / 4000 = 12500.
  return paise === null ? null : timesOver(paise, 1000, outputMillis)
}

/** Which materials these lines ask more of than there is. */
export function shortagesOf(shop: Shop, lines: readonly PlannedLine[]): BomPlan['shortages'] {
  // Use and wastage of the same material are added up before the comparison, as each alone might
  // fit into the stock while both together do not.
  return [...Map.groupBy(lines, ({ productId }) => productId)].flatMap(([productId, own]) => {
    const wanted = own.reduce((sum, { millis }) => sum + millis, 0)
    // Stock below zero counts as none: with -2000 on hand and 5000 wanted, 5000 is short and not
    // 7000.
    const short = wanted - Math.max(0, onHandOf(shop, productId))
    return short > 0 ? { ...nameAndUnit(shop, productId), short: threeDecimals(short) } : []
  })
}

export function sentPlan(shop: Shop, id: string, made: number): BomPlan {
  const lines = planOf(recipes(shop).get(id), made)
  if (lines.length === 0) {
    refuse(422, 'TOO_LITTLE', 'That is too little to need any material of its recipe.')
  }
  return {
    lines: lines.map(({ kind, productId, millis }) => ({
      kind,
      productId,
      ...nameAndUnit(shop, productId),
      quantity: threeDecimals(millis),
    })),
    shortages: shortagesOf(shop, lines),
  }
}
