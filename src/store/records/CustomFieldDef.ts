/*
 * Gives read access to a stored custom field definition, passing the raw columns through under
 * camel-case names without converting or checking them.
 */
import { StoredRecord } from '../engine/StoredRecord'

export class CustomFieldDef extends StoredRecord<'custom_field_defs'> {
  get entity(): string {
    return this.raw.entity
  }
  get label(): string {
    return this.raw.label
  }
  get fieldType(): string {
    return this.raw.field_type
  }
  get printOnBill(): boolean {
    return this.raw.print_on_bill
  }
  get sortOrder(): number {
    return this.raw.sort_order
  }
  get deletedAt(): number | null {
    return this.raw.deleted_at
  }
}
