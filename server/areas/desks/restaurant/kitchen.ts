/*
 * Answers the requests about recipes, combos, wastage, challans and the kitchen's reports, and
 * ties the cooking of dishes to the billing core. Loading the module hands four functions of the
 * recipe stock to that core, so bills and credit notes reach the ingredients without a route here
 * calling them. Each route names the right it needs, then passes the shop and the parsed input on
 * to a core function, and lists go out wrapped in `items`. The deeds below repeat the keys of the
 * writing routes word for word, so a renamed path has to change in both places.
 */
import { isIsoDate } from '#/billing/calendarDay'
import { shopDay } from '#/desks/restaurant/rules/shopClock'
import { followBills, followCreditNotes, makeWhenSold } from '#server/core/bills/followers'
import { daysAsked } from '#server/core/figures/periods'
import { costAsMade } from '#server/core/figures/profit'
import { consumptionOn, ingredientsUsed } from '#server/core/restaurant/consumption'
import { foodCosts } from '#server/core/restaurant/foodCost'
import {
  challanInput,
  challansOn,
  receiveChallan,
  recordWastage,
  takeBackChallan,
  wastageInput,
} from '#server/core/restaurant/kitchenStock'
import {
  comboInput,
  recipeInput,
  saveCombo,
  saveRecipe,
  sentCombo,
  sentRecipe,
} from '#server/core/restaurant/recipes'
import {
  bringIngredients,
  cookedOf,
  isCooked,
  takeIngredients,
} from '#server/core/restaurant/recipeStock'
import { area, type Call } from '#server/frame/area'
import { may } from '#server/frame/rights'

// These calls run once, as a side effect of the first import. A bill or note that was handled
// before this module is loaded would find no followers from the kitchen.
makeWhenSold(isCooked)
followBills(takeIngredients)
followCreditNotes(bringIngredients)
costAsMade(cookedOf)

/**
 * A day that is missing, empty or no ISO date becomes today by the shop's own clock and gives no
 * error, so a mistyped day shows the figures of today.
 */
const dayIn = ({ shop, query }: Pick<Call, 'shop' | 'query'>): string =>
  query.day && isIsoDate(query.day) ? query.day : shopDay(shop.db.now())

/** What dishes are cooked of, and the stock of the kitchen. */
export const answers = area({
  answers: {
    'GET /restaurant/recipes/{dish}': may('catalog.read', ({ shop, params }) =>
      sentRecipe(shop, params.dish),
    ),
    'PUT /restaurant/recipes/{dish}': may('catalog.write', ({ shop, params, body }) =>
      saveRecipe(shop, params.dish, body(recipeInput)),
    ),
    'GET /restaurant/combos/{dish}': may('catalog.read', ({ shop, params }) =>
      sentCombo(shop, params.dish),
    ),
    'PUT /restaurant/combos/{dish}': may('catalog.write', ({ shop, params, body }) =>
      saveCombo(shop, params.dish, body(comboInput)),
    ),

    'POST /restaurant/wastage': may('inventory.write', ({ shop, body }) =>
      recordWastage(shop, body(wastageInput)),
    ),
    'POST /restaurant/challans': may('inventory.write', ({ shop, body }) =>
      receiveChallan(shop, body(challanInput)),
    ),
    'DELETE /restaurant/challans/{entry}': may('inventory.write', ({ shop, params }) =>
      takeBackChallan(shop, params.entry),
    ),
    'GET /restaurant/challans': may('inventory.read', (call) => ({
      items: challansOn(call.shop, dayIn(call)),
    })),
    'GET /restaurant/reports/consumption': may('inventory.read', (call) => ({
      items: consumptionOn(call.shop, dayIn(call)),
    })),
    'GET /restaurant/reports/ingredients': may('inventory.read', ({ shop, query }) => ({
      items: ingredientsUsed(shop, daysAsked(query, shop.db.now())),
    })),
    'GET /restaurant/reports/food-cost': may('reports.read', ({ shop }) => ({
      items: foodCosts(shop),
    })),
  },

  deeds: {
    'changed a recipe': ['PUT /restaurant/recipes/{dish}', 'PUT /restaurant/combos/{dish}'],
    'wrote down wastage': ['POST /restaurant/wastage'],
    'took in goods by challan': ['POST /restaurant/challans'],
    'took back a challan': ['DELETE /restaurant/challans/{entry}'],
  },
})
