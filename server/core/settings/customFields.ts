/*
 * Keeps a shop's own extra boxes, with a limit and a running order for each entity. A box is
 * deleted by stamping deletedAt, after which it no longer counts towards the limit and changeField
 * refuses it. Deleting it a second time keeps the first stamp.
 */
import type { FieldEntity, FieldType } from '#/masters/items/catalogue/client'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

export interface CustomField {
  entity: FieldEntity
  label: string
  fieldType: FieldType
  printOnBill: boolean
  sortOrder: number
  /** Phones learn of it by this: the record itself stays. */
  deletedAt: string | null
}

/**
 * For each entity; the refusal in addField spells the number out, too.
 */
const MOST = 10

const fields = (shop: Shop): Records<CustomField> => shop.records<CustomField>('customField', 'Box')

/** The deleted ones too, as phones have them. */
export const ownBoxes = (shop: Shop): Saved<CustomField>[] => fields(shop).list()

export function addField(shop: Shop, field: Omit<CustomField, 'sortOrder' | 'deletedAt'>) {
  const all = fields(shop).list({ where: { entity: field.entity } })
  if (all.filter(({ deletedAt }) => !deletedAt).length >= MOST) {
    refuse(422, 'TOO_MANY_FIELDS', 'There are 10 boxes already. Delete one to add another.')
  }
  // Deleted boxes count here, so their places are not given out again: with live ones at 1 and 2
  // and a deleted one at 3, the new box gets 4. The first box gets 1.
  const last = Math.max(0, ...all.map(({ sortOrder }) => sortOrder))
  return fields(shop).add({ ...field, sortOrder: last + 1, deletedAt: null })
}

type Changes = Partial<Pick<CustomField, 'label' | 'fieldType' | 'printOnBill'>>

export function changeField(shop: Shop, id: string, changes: Changes) {
  if (fields(shop).get(id).deletedAt) refuse(404, 'FIELD_DELETED', 'This box was deleted.')
  return fields(shop).change(id, changes)
}

/** What was typed in it stays with the items and parties. */
export const deleteField = (shop: Shop, id: string) =>
  fields(shop).change(id, {
    deletedAt: fields(shop).get(id).deletedAt ?? new Date(shop.db.now()).toISOString(),
  })
