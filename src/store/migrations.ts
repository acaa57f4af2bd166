import { columnsOf, type ColumnName, type TableName } from './schema'

/** Steps only add, and each column is what the schema says of it: a phone's rows are never at risk. */
export interface Step {
  table: TableName
  /** Whether the step creates the table. */
  isNew: boolean
  columns: readonly string[]
}

const add = <T extends TableName>(table: T, ...columns: ColumnName<T>[]): Step => ({
  table,
  isNew: false,
  columns,
})

const create = <T extends TableName>(table: T, ...columns: ColumnName<T>[]): Step => ({
  table,
  isNew: true,
  columns: columns.length > 0 ? columns : Object.keys(columnsOf(table)),
})

/** The table as it was before it got these columns. */
const createWithout = <T extends TableName>(table: T, ...later: ColumnName<T>[]): Step => ({
  table,
  isNew: true,
  columns: Object.keys(columnsOf(table)).filter((name) => !later.some((one) => one === name)),
})

/**
 * What the server told while this phone had no place for it is lost until the record changes, so the phone reads its
 * shop once more, beside the changes: a kitchen waits for its orders, and a till for new prices. Nothing is dropped.
 */
const READ_AGAIN = `INSERT OR REPLACE INTO key_values SELECT 'sync_read_again_v1', ''
  WHERE EXISTS (SELECT 1 FROM key_values WHERE key = 'sync_pull_cursor_v27_liquor')`

interface Version {
  to: number
  steps: readonly Step[]
  /** What is done once all columns are there. One that the server fills needs `READ_AGAIN`. */
  after?: string
}

/** What each version added to the one before; version 1 had the first four tables. */
export const migrations: readonly Version[] = [
  { to: 2, steps: [add('customers', 'sync_error'), add('products', 'sync_error')] },
  { to: 3, steps: [add('customers', 'gstin', 'email', 'billing_address')] },
  { to: 4, steps: [add('products', 'image_url', 'image_pending')] },
  { to: 5, steps: [add('invoice_lines', 'batch_no', 'batch_exp_date')] },
  { to: 6, steps: [add('products', 'tracks_batches')] },
  { to: 7, steps: [add('products', 'parent_product_id', 'variant_size', 'variant_colour')] },
  { to: 8, steps: [add('customers', 'type')] },
  { to: 9, steps: [add('invoices', 'cess_paise')] },
  { to: 10, steps: [add('products', 'cess_rate_bps')] },
  {
    to: 11,
    steps: [
      create(
        'payments',
        'server_id',
        'contact_id',
        'amount_paise',
        'unapplied_paise',
        'source',
        'status',
        'received_at',
        'reference',
        'payer_name',
        'allocations',
        'created_at',
        'updated_at',
        'deleted_at',
      ),
    ],
  },
  { to: 12, steps: [add('customers', 'shipping_address')] },
  {
    to: 13,
    steps: [
      add('invoices', 'due_date', 'place_of_supply', 'notes', 'terms', 'reverse_charge', 'ship_to'),
      add('invoice_lines', 'discount_paise'),
    ],
  },
  { to: 14, steps: [add('payments', 'invoice_id', 'sync_status', 'sync_error')] },
  { to: 15, steps: [add('invoices', 'document_type', 'seller_registration_type')] },
  { to: 16, steps: [add('products', 'gst_variant')] },
  { to: 17, steps: [add('invoices', 'debited_paise', 'credited_paise')] },
  {
    to: 18,
    steps: [
      add(
        'customers',
        'pan',
        'state_code',
        'credit_limit_paise',
        'payment_terms_days',
        'opening_balance_paise',
        'opening_balance_date',
        'pending_op',
        'server_updated_at',
      ),
      add('products', 'sku', 'barcode', 'pending_op', 'stock_pending', 'server_updated_at'),
      add('invoices', 'round_off_paise', 'bill_options'),
    ],
  },
  { to: 19, steps: [add('payments', 'counter_session_id')] },
  {
    to: 20,
    steps: [
      add(
        'products',
        'category_id',
        'aliases',
        'not_for_sale',
        'custom_fields',
        'purchase_price_paise',
        'mrp_paise',
        'min_selling_price_paise',
        'default_discount_bps',
        'default_discount_paise',
        'price_includes_tax',
        'unit_rates',
        'negative_stock_policy',
      ),
      add(
        'invoice_lines',
        'discount_bps',
        'flat_discount_paise',
        'price_includes_tax',
        'mrp_paise',
        'free_qty',
        'unit_factor',
        'is_charge',
      ),
      add(
        'customers',
        'aliases',
        'tags',
        'contact_persons',
        'msme_type',
        'udyam_number',
        'custom_fields',
      ),
      create('item_categories'),
      create('custom_field_defs'),
    ],
  },
  {
    to: 21,
    steps: [
      add('invoices', 'tcs_paise'),
      add('customers', 'tcs_rate_bps', 'tcs_section'),
      add('products', 'tracks_serials'),
      add('invoice_lines', 'serial_numbers'),
      create('rest_areas'),
      create('rest_tables'),
      create('rest_stations'),
      createWithout('rest_orders', 'billed_dishes', 'unsent', 'device_tag'),
      createWithout('rest_items', 'unsent', 'comes_on'),
      createWithout('rest_kots', 'unsent', 'printed_at', 'device_tag'),
      add(
        'products',
        'salt_composition',
        'drug_schedule',
        'article_no',
        'brand',
        'season',
        'gender',
      ),
      add('invoice_lines', 'refill_days', 'scheme_id', 'drug_schedule'),
    ],
  },
  { to: 22, steps: [add('products', 'gst_rate_slabs')] },
  { to: 23, steps: [add('products', 'gst_rate_changes')] },
  { to: 24, steps: [add('products', 'auto_part')] },
  {
    to: 25,
    steps: [
      add('products', 'trade_fields', 'description'),
      add('customers', 'trade_fields', 'price_list_id'),
      add('invoice_lines', 'trade_fields'),
    ],
  },
  { to: 26, steps: [add('products', 'is_liquor'), add('invoice_lines', 'is_liquor')] },
  { to: 27, steps: [add('invoice_lines', 'returned_serials')] },
  {
    to: 28,
    steps: [
      add('rest_orders', 'billed_dishes', 'unsent'),
      add('rest_items', 'unsent'),
      add('rest_kots', 'unsent'),
    ],
  },
  { to: 29, steps: [add('invoice_lines', 'own_price_paise')] },
  { to: 30, steps: [add('payments', 'is_advance')] },
  { to: 31, steps: [add('customers', 'server_knows'), add('products', 'server_knows')] },
  { to: 32, steps: [add('invoices', 'paid_out_paise')] },
  { to: 33, steps: [add('rest_kots', 'printed_at')] },
  { to: 34, steps: [add('payments', 'store_credit_of')] },
  { to: 35, steps: [add('invoices', 'amount_paid_paise')] },
  // Filled when it is first asked for: see `fillSought`.
  { to: 36, steps: [add('customers', 'sought_as')] },
  { to: 37, steps: [add('customers', 'paid_before_paise')] },
  { to: 38, steps: [add('invoice_lines', 'cess_rate_bps')] },
  {
    to: 39,
    steps: [
      add('rest_orders', 'device_tag'),
      add('rest_items', 'comes_on'),
      add('rest_kots', 'device_tag'),
    ],
  },
  // For most columns since 27, which came without it.
  { to: 40, steps: [], after: READ_AGAIN },
]
