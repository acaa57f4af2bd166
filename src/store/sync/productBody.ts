import { knowsTradeFields } from '#/billing/invoiceBody'
import type { AskCaNote } from '#/billing/rateBook'
import { bodyOf, changesOf } from '../fields/Field'
import { ITEM_FIELDS, type ItemContext } from '../fields/item'
import type { Product } from '../records/Product'
import { heldBusiness } from './business'

/** What an item's body needs beside the item. */
export interface ItemSurroundings extends Pick<ItemContext, 'deletedCategories'> {
  askCa: Readonly<Record<string, AskCaNote>>
}

/** An item as the server takes it, or what was changed on it; a new size or colour names its main item by the server's id. */
export function productBody(
  { id, raw, serverKnows }: Product,
  patch: boolean,
  { askCa, deletedCategories }: ItemSurroundings,
  parentId: string | null = null,
): Record<string, unknown> {
  const business = heldBusiness()
  const context: ItemContext = {
    knowsTrade: knowsTradeFields(business),
    barMode: business?.barMode === true,
    parentId,
    deletedCategories,
  }
  const body = patch
    ? changesOf(ITEM_FIELDS, { raw, context }, serverKnows)
    : bodyOf(ITEM_FIELDS, { raw, patch, context })
  return askCa[id] ? { ...body, askCa: askCa[id] } : body
}
