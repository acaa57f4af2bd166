/*
 * Edits the ingredients of one dish and saves them as a whole list. The desk form holds that list
 * as its single field, and typing a quantity, removing a row or adding an ingredient each hands it
 * a new array. Rows are told apart by ingredient id, so the search below the rows leaves out what
 * is already listed. After a save the answer goes to the parent first, and then the note appears.
 */
import { useState } from 'react'
import { FormFoot } from '#/desks/kit/FormFoot'
import { other } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { matchesName } from '#/store/catalogue'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { saveDishRecipe } from '../client'
import { recipeProblem } from '../rules/recipeProblem'
import type { DishRecipe } from '../types/stock'
import { QuantityRow } from './QuantityRow'
import { useKnownItems } from './useItems'
import { useSavedNote } from './useSavedNote'

type Line = DishRecipe['lines'][number]

const RECIPE = { lines: other<readonly Line[]>(trk('Recipe')) }
const MOST_FOUND = 8

/**
 * The keys are the codes that recipeProblem answers with; the words are translated only when a
 * check fails.
 */
const PROBLEMS = {
  many: trk('A recipe has at most 50 ingredients.'),
  pick: trk('Pick an ingredient on every row.'),
  quantity: trk('Type how much of each ingredient one dish uses (up to 3 decimals).'),
  twice: trk('An ingredient is on two rows.'),
}

interface RecipeFormProps {
  dishId: string
  recipe: DishRecipe
  onSaved: (recipe: DishRecipe) => void
}

export function RecipeForm({ dishId, recipe, onSaved }: RecipeFormProps) {
  const { note, tell } = useSavedNote(
    tr('Recipe saved. Bills issued from now take these ingredients out of stock.'),
  )
  const form = useDeskForm({
    sends: `PUT /restaurant/recipes/${dishId}`,
    fields: RECIPE,
    start: { lines: recipe.lines },
    doing: tr('change recipes'),
    check: ({ lines }) => {
      const problem = recipeProblem(lines ?? [])
      return problem && tr(PROBLEMS[problem])
    },
    // Only the id and the trimmed quantity are sent. The name in a line serves the label on the
    // screen, and the quantity stays text all the way.
    send: ({ lines }, keyed) =>
      saveDishRecipe(
        dishId,
        (lines ?? []).map(({ ingredientProductId, quantity }) => ({
          ingredientProductId,
          quantity: quantity.trim(),
        })),
        keyed,
      ),
    onSaved: (saved) => {
      onSaved(saved)
      tell()
    },
  })
  const { value, onChange } = form.of('lines')
  const lines = value ?? []
  // Changes every line with this id, which is one line as long as ids are not repeated.
  const put = (id: string, quantity: string) =>
    onChange(lines.map((line) => (line.ingredientProductId === id ? { ...line, quantity } : line)))
  // Taking out the last row does not yet remove the recipe: the empty list must still be saved. So
  // the button stays, with other words, while the recipe that was read has lines. With no rows and
  // no such lines there is nothing to save, and it is hidden.
  const isEmpty = lines.length === 0
  return (
    <>
      {lines.map(({ ingredientProductId: id, name, quantity }) => (
        <QuantityRow
          key={id}
          label={trf('{0} for one dish', name)}
          placeholder="0.150"
          value={quantity}
          onChange={(text) => put(id, text)}
          onRemove={() => onChange(lines.filter((line) => line.ingredientProductId !== id))}
        />
      ))}
      <AddIngredient
        besides={[dishId, ...lines.map((line) => line.ingredientProductId)]}
        onPick={(line) => onChange([...lines, line])}
      />
      {note}
      {(!isEmpty || recipe.lines.length > 0) && (
        <FormFoot form={form} label={isEmpty ? tr('Remove the recipe') : tr('Save recipe')} />
      )}
    </>
  )
}

interface AddIngredientProps {
  /** The dish itself, and what is in it already. */
  besides: readonly string[]
  onPick: (line: Line) => void
}

function AddIngredient({ besides, onPick }: AddIngredientProps) {
  const items = useKnownItems()
  const [search, setSearch] = useState('')
  const wanted = search.trim()
  // Nothing typed offers nothing, rather than the first eight items of the shop. Items tracked by
  // batch or serial number are not offered, nor is the dish itself.
  const found = wanted
    ? items.filter(
        ({ serverId, tracksBatches, tracksSerials, name, searchNames }) =>
          !tracksBatches &&
          !tracksSerials &&
          !besides.includes(serverId) &&
          matchesName(wanted, name, searchNames),
      )
    : []
  return (
    <>
      <Field
        label={tr('+ Add ingredient')}
        placeholder={tr('Pick an ingredient')}
        value={search}
        onChangeText={setSearch}
      />
      <Chips>
        {found.slice(0, MOST_FOUND).map(({ id, serverId, name, unit }) => (
          <Chip
            key={id}
            label={unit ? `${name} (${unit})` : name}
            onPress={() => {
              // Emptying the search takes the chips away, ready for the next ingredient. The new
              // line starts without a quantity, so its row shows the placeholder.
              setSearch('')
              onPick({ ingredientProductId: serverId, name, quantity: '' })
            }}
          />
        ))}
      </Chips>
    </>
  )
}
