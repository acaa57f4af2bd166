/*
 * Posts what was made. Picking an item finds its recipe; with a quantity typed, the recipe is
 * turned into a plan by the server, and PlanView lets the planned amounts be changed. On saving,
 * the changed lines go along with the entry and the result is told to the parent in words. The
 * recipe, the quantity and the typed lines belong together, so a change of item or quantity clears
 * the lines.
 */
import { todayIso } from '#/billing/calendarDay'
import { AddHere } from '#/desks/kit/AddHere'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useNews } from '#/desks/kit/news'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { milliOf } from '#/billing/typedFields'
import { plainAmount } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { Words } from '#/ui/Words'
import { bomPlan, createProduction, listBoms, type ProductionSaved } from '../../client'
import { actualLines } from '../../rules/actualLines'
import { PRODUCTION } from '../../rules/boxes'
import { withUnit } from '#/desks/kit/rules/withUnit'
import { ItemPick } from '#/desks/kit/ItemPick'
import { RecipeForm } from '../recipes/RecipeForm'
import { ForOrder } from './ForOrder'
import { PlanView } from './PlanView'
import { ScrapBox } from './ScrapBox'

/** "PE/26-27/0007: 200 PCS made. Material was short: 1." */
function doneWords({ number, quantity, unit, warnings }: ProductionSaved): string {
  const made = `${number}: ${trf('{0} made.', withUnit(quantity, unit))}`
  // Counts the materials that were short, not how much was missing: one short by 5 and another by
  // 3 give "Material was short: 2."
  const short = warnings.shortages.length
  return short > 0 ? `${made} ${trf('Material was short: {0}.', short)}` : made
}

/** A day brings many entries: the form stays open, with the item and the day of the last one. */
export function NewProduction({ onDone }: { onDone: (words: string) => void }) {
  const recipes = useLoad(listBoms)
  // A recipe can be added from inside this form; the list must then be read again, or the item
  // would still count as having none.
  useNews(recipes.reload)
  const recipeFor = (productId: string | null) =>
    recipes.data?.items.find((one) => one.productId === productId)
  // False while the list is loading, so an item is not said to lack a recipe before that is known.
  const lacksRecipe = (productId: string | null) =>
    productId !== null && recipes.data !== undefined && !recipeFor(productId)

  // The send function below reads plan, which is declared further down. This works because it runs
  // on saving, after the render has set plan.
  const form = useDeskForm({
    sends: 'POST /manufacturing/production',
    record: 'new',
    fields: PRODUCTION,
    start: { producedOn: todayIso() },
    keeps: ['productId', 'producedOn'],
    doing: tr('post production'),
    // The same words stand under the item picker; here they stop the save.
    check: ({ productId }) =>
      lacksRecipe(productId) ? tr('This item has no recipe yet. Add one in Recipes first.') : null,
    // When actualLines gives nothing back, the lines key is left out of the request altogether.
    // With no plan at hand, it gets an empty plan and whatever was typed.
    send: ({ lines: typed = [], ...entry }, keyed) => {
      const lines = actualLines(plan?.lines ?? [], typed)
      return createProduction({ ...entry, ...(lines && { lines }) }, keyed)
    },
    tell: (saved) => doneWords(saved),
    // Production shows these words above the list.
    onSaved: (saved) => onDone(doneWords(saved)),
  })

  const { productId } = form.values
  const made = form.of('productId')
  const quantity = form.of('quantity')
  const order = form.of('workOrderId')
  const typed = form.of('lines')
  const recipeId = recipeFor(productId)?.id
  const wanted = plainAmount(quantity.value)
  // Lags behind the typing, so the server is not asked for a plan at every key. After 20 is
  // changed to 200, asked is still 20 for a moment; the two differ and the old plan is hidden
  // until they agree.
  const asked = usePaused(wanted)
  // No plan is asked for without a recipe, or for a quantity that milliOf cannot read.
  const canPlan = recipeId !== undefined && milliOf(asked) !== null
  const planned = useLoad(canPlan ? () => bomPlan(recipeId, asked) : null, [recipeId, asked])
  // A plan for another quantity says nothing of this one.
  const plan = asked === wanted ? planned.data : undefined

  return (
    <>
      <ItemPick
        {...made}
        onChange={(picked) => {
          // The order and the typed lines were chosen for the former item, so both are dropped
          // with it.
          made.onChange(picked)
          order.onChange(null)
          typed.onChange([])
        }}
      />
      {lacksRecipe(productId) && (
        <>
          <Words>{tr('This item has no recipe yet. Add one in Recipes first.')}</Words>
          <AddHere label={tr('New recipe')}>
            <RecipeForm recipe={null} makes={productId} />
          </AddHere>
        </>
      )}
      <ForOrder productId={productId} value={order.value} onChange={order.onChange} />
      <TextBox
        {...quantity}
        onChange={(text) => {
          // Typed amounts were meant for the former quantity; kept, they would override the new
          // plan.
          quantity.onChange(text)
          typed.onChange([])
        }}
      />
      {plan && (
        <PlanView
          plan={plan}
          typed={typed.value}
          onChange={typed.onChange}
          problem={typed.problem}
        />
      )}
      <Boxes of={form} names={['producedOn', 'batchNo', 'expDate', 'notes']} />
      <ScrapBox {...form.of('scrap')} />
      <Words>
        {tr(
          'Posting takes the raw material and its expected wastage out of stock and brings the goods in. A wrong entry is cancelled, not edited.',
        )}
      </Words>
      <FormFoot form={form} label={tr('Post production')} />
    </>
  )
}
