/*
 * Ties the route names of the items area to their screens and states what each route may be opened
 * with. A route takes its inputs and the shell, and hands the screen what it needs of them:
 * `shell.back` as the way out, or for the item list the inputs themselves and the bottom padding.
 * `ItemsInputs` and `itemsRoutes` use the same keys, so a new route needs an entry in both.
 */
import { recordOf, type AreaRoutes, type NoInputs } from '#/shell/areaRoutes'
import { BulkEditScreen } from './bulk/screens/BulkEditScreen'
import { CategoriesScreen } from './catalogue/screens/CategoriesScreen'
import { CustomFieldsScreen } from './catalogue/screens/CustomFieldsScreen'
import { ItemsScreen } from './list/screens/ItemsScreen'
import { MergeScreen } from './merge/screens/MergeScreen'
import { PriceListsScreen } from './prices/screens/PriceListsScreen'

/** What the guide already knows of a new item. */
export interface NewItemStart {
  /**
   * Every field is optional, so a start may carry a name alone, or nothing.
   */
  name?: string
  pricePaise?: number
  unit?: string
  hsnCode?: string
  purchasePricePaise?: number
  mrpPaise?: number
}

export interface ItemsInputs {
  /**
   * Both may be absent, in which case the list opens with neither a new item nor one to edit
   * handed to it.
   */
  items: { newItem?: NewItemStart; editServerId?: string }
  itemCategories: NoInputs
  customFields: NoInputs
  mergeDuplicates: NoInputs
  bulkEdit: NoInputs
  priceLists: NoInputs
}

export const itemsRoutes: AreaRoutes<ItemsInputs> = {
  // The key is built from the inputs' values, not from the object's identity. React therefore
  // keeps the screen and its state when a render brings equal inputs in a new object, and mounts
  // it afresh when, say, `editServerId` changes. An input added later has to go into the key too
  // if it should restart the screen.
  items: ({ inputs, shell }) => (
    // What the route brings is a start of its own each time.
    <ItemsScreen
      key={JSON.stringify([inputs.newItem, inputs.editServerId])}
      {...inputs}
      bottomPad={shell.bottomPad}
    />
  ),
  itemCategories: recordOf('account', ({ shell }) => <CategoriesScreen onBack={shell.back} />),
  customFields: recordOf('account', ({ shell }) => <CustomFieldsScreen onBack={shell.back} />),
  // This route and the two below are given as plain functions, without the `recordOf` that wraps
  // categories and custom fields.
  mergeDuplicates: ({ shell }) => <MergeScreen onBack={shell.back} />,
  bulkEdit: ({ shell }) => <BulkEditScreen onBack={shell.back} />,
  // The screen uses this way back only from the list itself; from an open price list, its back
  // button runs the back guards instead.
  priceLists: ({ shell }) => <PriceListsScreen onBack={shell.back} />,
}
