/*
 * Answers the requests for recipes: the list sorted by product name, the plan for a given
 * quantity, saving and removing. Saving goes by product, not by recipe id, so a PUT may meet a
 * recipe that is already there.
 */
import { checkSeen } from '#server/core/changes/edits'
import { someMillis } from '#server/core/factory/quantities'
import {
  recipeFor,
  recipeInput,
  recipes,
  saveRecipe,
  sentPlan,
  sentRecipe,
} from '#server/core/factory/recipes'
import { area } from '#server/frame/area'
import { readInput } from '#server/frame/input'
import { evenLater, may } from '#server/frame/rights'

export const answers = area({
  answers: {
    'GET /manufacturing/boms': may('inventory.read', ({ shop }) => ({
      items: recipes(shop)
        .list()
        .map((recipe) => sentRecipe(shop, recipe))
        .toSorted((a, b) => a.productName.localeCompare(b.productName)),
    })),

    'GET /manufacturing/boms/{id}/plan': may('inventory.read', ({ shop, params, query }) =>
      sentPlan(shop, params.id, readInput(someMillis, query.quantity)),
    ),

    'PUT /manufacturing/boms': evenLater('inventory.write', ({ shop, body, header }) => {
      const sent = body(recipeInput)
      const before = recipeFor(shop, sent.productId)
      // Only an existing recipe can have been changed by somebody else in the meantime, so a first
      // one needs no version. The check comes before saveRecipe, since afterwards the earlier
      // state would no longer be there to compare.
      if (before) checkSeen(shop, recipes(shop), before.id, header('X-Base-Version'))
      return sentRecipe(shop, saveRecipe(shop, sent))
    }),

    'DELETE /manufacturing/boms/{id}': may('inventory.write', ({ shop, params }) => {
      recipes(shop).get(params.id)
      recipes(shop).remove(params.id)
      return { ok: true }
    }),
  },

  deeds: {
    'saved a recipe': ['PUT /manufacturing/boms'],
    'removed a recipe': ['DELETE /manufacturing/boms/{id}'],
  },
})
