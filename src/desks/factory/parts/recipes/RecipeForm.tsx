/*
 * Edits a recipe or makes a new one: the item, how much one batch makes, and the materials with
 * their wastage. Both are saved through the same call, and an item holds one recipe, so saving for
 * an item that already has another asks first. An existing recipe can also be removed here.
 */
import { qtyText } from '#/billing/units'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Rows } from '#/desks/kit/Rows'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { confirm } from '#/ui/doc/confirm'
import { useLoad } from '#/ui/page/useLoad'
import { type Bom, deleteBom, listBoms, saveBom } from '../../client'
import { RECIPE, recipeFormProblem } from '../../rules/boxes'
import { ItemPick } from '#/desks/kit/ItemPick'

/**
 * Turns a saved recipe into what the boxes hold, with quantities as text. A wastage of 0 is left
 * out so that its box starts empty; send puts the 0 back.
 */
const startOf = ({ productId, outputQty, notes, lines }: Bom) => ({
  productId,
  outputQty: qtyText(outputQty),
  notes,
  lines: lines.map(({ productId: material, quantity, wastageBps }) => ({
    productId: material,
    quantity: qtyText(quantity),
    ...(wastageBps > 0 && { wastageBps }),
  })),
})

interface RecipeFormProps {
  /**
   * Null for a new recipe. Then there is nothing to remove.
   */
  recipe: Bom | null
  /** The item that a new one makes. */
  makes?: string | null
}

export function RecipeForm({ recipe, makes = null }: RecipeFormProps) {
  // Read for one purpose: to find out whether the chosen item already has a recipe.
  const recipes = useLoad(listBoms)
  const { online } = useConnection()
  // A recipe being changed goes under its item's id and starts from its saved values; a new one
  // starts with the item in makes, if given, and a batch of 1.
  const form = useDeskForm({
    sends: 'PUT /manufacturing/boms',
    record: recipe?.productId ?? 'new',
    fields: RECIPE,
    start: recipe ? startOf(recipe) : { productId: makes, outputQty: '1' },
    began: recipe?.updatedAt,
    doing: tr('change recipes'),
    // recipeFormProblem gives its words untranslated, so they pass through tr here.
    check: (typed) => {
      const problem = recipeFormProblem(typed)
      return problem && tr(problem)
    },
    // The server is sent a wastage for every line, 0 where the box was left empty.
    send: (typed, keyed) =>
      saveBom(
        {
          ...typed,
          lines: typed.lines.map((line) => ({ ...line, wastageBps: line.wastageBps ?? 0 })),
        },
        keyed,
      ),
    tell: ({ productName }) => productName,
  })
  const { productId } = form.values
  const lines = form.of('lines')

  /** An item has one recipe: saving another for it wipes the one that it has. */
  const save = () => {
    // The recipe's own item does not count. Changing the recipe of A and saving it for A asks
    // nothing; moving it to B, which has one, does. For a new recipe there is no own item, so a
    // recipe already held by the chosen item is found.
    const other = recipes.data?.items.find(
      (one) => one.productId === productId && one.productId !== recipe?.productId,
    )
    // With nothing to replace, it saves without a question.
    if (!other) return form.save()
    confirm(
      tr('Replace the recipe?'),
      trf('{0} has a recipe already. Saving this one takes its place.', other.productName),
      tr('Replace'),
      () => form.save(),
      true,
    )
  }
  // FormFoot gets a copy of the form whose save is the one above, so its button passes through the
  // question. That function calls form.save on the original, so it does not call itself.
  return (
    <>
      <ItemPick {...form.of('productId')} />
      <Boxes of={form} names={['outputQty', 'notes']} />
      <Rows
        {...lines}
        addLabel={tr('Add a material')}
        note={tr(
          'Raw material that goes into one batch. Wastage is the extra expected to be lost, as a percent.',
        )}
        disabled={form.busy}
      >
        {(row) => (
          <>
            <ItemPick {...row.of('productId')} isMaterial />
            <Boxes of={row} names={['quantity', 'wastageBps']} />
          </>
        )}
      </Rows>
      <FormFoot form={{ ...form, save }} label={tr('Save recipe')}>
        {recipe && online && (
          <DeedButton
            kind="danger"
            label={tr('Remove')}
            asks={tr('Remove this recipe? Past production entries keep their figures.')}
            sends={`DELETE /manufacturing/boms/${recipe.id}`}
            doing={tr('change recipes')}
            send={(keyed) => deleteBom(recipe.id, keyed)}
          />
        )}
      </FormFoot>
    </>
  )
}
