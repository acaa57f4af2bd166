/*
 * Lists the recipes, each with its batch size and materials, and opens RecipeForm for a new one or
 * to change one. The path in writes is the one that form saves to, so the two have to be changed
 * together.
 */
import { Entry } from '#/desks/kit/Entry'
import { Register } from '#/desks/kit/Register'
import { tr, trf } from '#/i18n/tr'
import { KV } from '#/ui/doc/KV'
import { type Bom, type BomLine, listBoms } from '../../client'
import { withUnit } from '#/desks/kit/rules/withUnit'
import { RecipeForm } from './RecipeForm'

const quantityWords = ({ quantity, unit, wastageBps }: BomLine): string => {
  const words = withUnit(quantity, unit)
  // Wastage is in hundredths of a percent: 250 is shown as (+2.5%). With 0 the brackets are left
  // off.
  return wastageBps ? `${words} (+${wastageBps / 100}%)` : words
}

/** What each item is made of. */
export const Recipes = () => (
  <Register
    read={listBoms}
    writes={['PUT /manufacturing/boms']}
    add={{ label: tr('New recipe'), form: <RecipeForm recipe={null} /> }}
    empty={{
      title: tr('No recipes yet.'),
      body: tr(
        'Raw material that goes into one batch. Wastage is the extra expected to be lost, as a percent.',
      ),
    }}
    renderEntry={(recipe) => <Recipe key={recipe.id} recipe={recipe} />}
  />
)

/**
 * The form gets the full recipe, so it opens filled in. Materials are keyed by item, which counts
 * on a material standing once in a recipe.
 */
function Recipe({ recipe }: { recipe: Bom }) {
  const { productName, outputQty, unit, lines } = recipe
  return (
    <Entry
      item={recipe}
      name={productName}
      what={trf('one batch makes {0}', withUnit(outputQty, unit))}
      label={tr('Change the recipe')}
      form={<RecipeForm recipe={recipe} />}
    >
      {lines.map((line) => (
        <KV key={line.productId} label={line.name} value={quantityWords(line)} />
      ))}
    </Entry>
  )
}
