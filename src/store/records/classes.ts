/*
 * Binds the name of a table to the class that wraps its rows, once as a value and once as a type.
 */
import type { RecordKeeper, StoredRecord } from '../engine/StoredRecord'
import type { Row, TableName } from '../schema'
import { Customer } from './Customer'
import { CustomFieldDef } from './CustomFieldDef'
import { Invoice } from './Invoice'
import { InvoiceLine } from './InvoiceLine'
import { ItemCategory } from './ItemCategory'
import { Payment } from './Payment'
import { Product } from './Product'
import { RestArea, RestItem, RestKot, RestOrder, RestStation, RestTable } from './restaurant'

/**
 * A table name without a class, or a class made for another table's row, fails the type check
 * here, yet the entries keep their own types.
 */
export const recordClasses = {
  customers: Customer,
  products: Product,
  invoices: Invoice,
  invoice_lines: InvoiceLine,
  payments: Payment,
  item_categories: ItemCategory,
  custom_field_defs: CustomFieldDef,
  rest_areas: RestArea,
  rest_tables: RestTable,
  rest_stations: RestStation,
  rest_orders: RestOrder,
  rest_items: RestItem,
  rest_kots: RestKot,
} satisfies { [T in TableName]: new (raw: Row<T>, keeper: RecordKeeper<T>) => StoredRecord<T> }

/**
 * RecordOf<'products'> is therefore Product with its own getters, not the general StoredRecord.
 */
export type RecordOf<T extends TableName> = InstanceType<(typeof recordClasses)[T]>
