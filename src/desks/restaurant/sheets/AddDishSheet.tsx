/*
 * Lets staff choose how many of a dish to order, what to tell the kitchen and which add-ons go
 * with it. The answers live in one draft owned by the sheet; the inner component reads it, writes
 * partial changes back and works out the offered add-ons anew on each render. On adding, the dish
 * and its chosen add-ons are passed up together in a single call. Closing is left to the caller,
 * as the add button itself does not close the sheet.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { addOnsOf, noteParts, notePresetsOf, toggleNote } from '#/sell/bill/rules/lineExtras'
import type { ItemCategory } from '#/store/records/ItemCategory'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { DraftSheet } from '#/ui/page/DraftSheet'
import { Section } from '#/ui/page/Section'
import type { NewDish } from '../orders/dishes'
import type { MenuToday } from '../orders/useMenuToday'
import { qtyMillis } from '../rules/quantities'
import { useMenuCategories, useMenuItems } from './useMenuItems'

export interface AddDishSheetProps {
  /** Null hides it. */
  product: Product | null
  today: MenuToday
  onClose: () => void
  /** The dish, and what comes on it: all of it is ordered, or nothing. */
  onAdd: (dishes: readonly NewDish[]) => void
}

/** What kitchens are told most often, for a dish without words of its own. */
export const NOTE_PRESETS = [
  trk('Less spicy'),
  trk('Extra spicy'),
  trk('No onion'),
  trk('Less oil'),
] as const

/** Where a shop keeps what goes on any dish, until it says of each dish what goes on it. */
const EXTRAS = /extra|topping|add.?on|एक्स्ट्रा|टॉपिंग|એક્સ્ટ્રા|ટોપિંગ/i

/**
 * Add-ons tied to the dish win outright: if there is even one, the shop's general extras are not
 * offered as well.
 */
function offeredOn(
  dish: Product,
  all: readonly Product[],
  categories: readonly ItemCategory[],
): Product[] {
  const own = addOnsOf(dish, all)
  if (own.length > 0) return own
  // Ids of the categories whose name matches the pattern in any of its three scripts, in upper or
  // lower case. 'Extra Toppings' and 'Add-ons' both match.
  const extras = new Set(categories.flatMap(({ id, name }) => (EXTRAS.test(name) ? id : [])))
  // The dish itself is left out, so an item from an extras category is not offered as an add-on to
  // itself. Items not for sale or without a category are dropped too.
  return all.filter(
    ({ id, categoryId, notForSale }) =>
      id !== dish.id && !notForSale && categoryId !== null && extras.has(categoryId),
  )
}

/**
 * Runs on each render with whatever is in the box. Text that makes qtyMillis throw counts as no
 * quantity, so a half-typed number disables the button instead of breaking the sheet.
 */
function isQuantity(text: string): boolean {
  try {
    return qtyMillis(text) > 0
  } catch {
    return false
  }
}

/** 2.3 less one is 1.2999999999999998, which nobody can order. */
const plain = (quantity: number): string => String(Number(quantity.toFixed(3)))
/**
 * Never goes below 1, and takes unreadable text as 1. '2.3' becomes 1.2999999999999998, then 1.300
 * after rounding, and ends as '1.3'; '1.5' would give 0.5 and is lifted to '1'.
 */
const lessOne = (text: string): string => plain(Math.max(1, (Number(text) || 1) - 1))
/**
 * Unreadable or empty text counts as 0, so the button turns it into '1'. '0.5' becomes '1.5'.
 */
const oneMore = (text: string): string => plain((Number(text) || 0) + 1)

/**
 * The quantity stays as text while it is edited, so a partly typed decimal is not rewritten under
 * the user's fingers.
 */
interface Draft {
  qty: string
  note: string
  addOns: readonly string[]
}

/** How many, how it is to be made, and what comes on it. */
export function AddDishSheet({ product, today, onClose, onAdd }: AddDishSheetProps) {
  // Returning early is fine here because this component calls no hooks; they sit in Dish. The
  // product id as key gives each dish a fresh draft, so a note or quantity does not carry over to
  // the next one.
  if (!product) return null
  return (
    <DraftSheet<Draft>
      key={product.id}
      title={product.name}
      start={() => ({ qty: '1', note: '', addOns: [] })}
      onClose={onClose}
    >
      {({ draft, set }) => (
        <Dish product={product} today={today} draft={draft} set={set} onAdd={onAdd} />
      )}
    </DraftSheet>
  )
}

interface DishProps extends Pick<AddDishSheetProps, 'today' | 'onAdd'> {
  product: Product
  draft: Draft
  set: (changes: Partial<Draft>) => void
}

function Dish({ product, today, draft, set, onAdd }: DishProps) {
  // Until the menu has loaded, empty lists stand in, and the add-on section may be absent at
  // first.
  const all = useMenuItems() ?? []
  const categories = useMenuCategories() ?? []
  const { qty, note } = draft
  const offered = offeredOn(product, all, categories)
  // Filtered from what is offered, not read from the draft, so an id that is no longer offered is
  // not ordered. The add-ons go out in menu order, not in the order they were tapped.
  const chosen = offered.filter(({ id }) => draft.addOns.includes(id))
  // The note text is the only record of the chosen presets. The chips light up from its parts and
  // change it through toggleNote, so chips and typing work on the same text.
  const parts = noteParts(note)
  const toggle = (id: string) =>
    set({
      addOns: draft.addOns.includes(id)
        ? draft.addOns.filter((one) => one !== id)
        : [...draft.addOns, id],
    })
  // Each add-on takes the quantity of the dish: 2 dosas with cheese give 2 dosas and 2 cheese, the
  // latter noted 'with' the dish's name. A blank note becomes null.
  const add = () =>
    onAdd([
      { product, qty: qty.trim(), note: note.trim() || null },
      ...chosen.map((addOn) => ({
        product: addOn,
        qty: qty.trim(),
        note: trf('with {0}', product.name),
        isAddOn: true,
      })),
    ])
  return (
    <>
      <View style={styles.quantity}>
        <Btn ghost label="−" onPress={() => set({ qty: lessOne(qty) })} />
        <View style={styles.box}>
          <Field
            aria-label={tr('Quantity')}
            keyboardType="decimal-pad"
            selectTextOnFocus
            value={qty}
            onChangeText={(text) => set({ qty: text })}
          />
        </View>
        <Btn ghost label="+" onPress={() => set({ qty: oneMore(qty) })} />
      </View>
      <Chips>
        {notePresetsOf(
          product,
          NOTE_PRESETS.map((preset) => tr(preset)),
        ).map((preset) => (
          <Chip
            key={preset}
            label={preset}
            active={parts.includes(preset)}
            onPress={() => set({ note: toggleNote(note, preset) })}
          />
        ))}
      </Chips>
      <Field
        label={tr('Note for the kitchen')}
        value={note}
        onChangeText={(text) => set({ note: text })}
      />
      {offered.length > 0 && (
        <View style={styles.addOns}>
          <Section>{tr('Add-ons')}</Section>
          <Chips>
            {offered.map((addOn) => (
              <Chip
                key={addOn.id}
                label={`+ ${addOn.name} ${formatPaise(today.priceOf(addOn))}`}
                active={draft.addOns.includes(addOn.id)}
                onPress={() => toggle(addOn.id)}
              />
            ))}
          </Chips>
        </View>
      )}
      <Btn label={tr('Add to order')} disabled={!isQuantity(qty)} onPress={add} />
    </>
  )
}

const styles = StyleSheet.create({
  quantity: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  box: { width: 96 },
  addOns: { marginTop: 16 },
})
