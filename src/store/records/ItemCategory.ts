/*
 * Reads a stored item category straight from its raw columns, with the parent's id passed through
 * the optional-text reader.
 */
import { StoredRecord } from '../engine/StoredRecord'
import { strOpt } from '../fields/reading'

export class ItemCategory extends StoredRecord<'item_categories'> {
  get name(): string {
    return this.raw.name
  }
  get parentId(): string | null {
    return strOpt(this.raw.parent_id)
  }
  get deletedAt(): number | null {
    return this.raw.deleted_at
  }
}
