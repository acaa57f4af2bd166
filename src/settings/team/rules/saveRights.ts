/*
 * Ties the request that a form sends, written as method and path, to the access box that its
 * sender needs, or to WHO_RUNS_IT where no box is enough. useMaySave looks the right up here,
 * answers WHO_RUNS_IT by who runs the business, and hands the other rights to canDo. A box that
 * AccessBox does not know fails to compile.
 */
import type { AccessBox } from './accessGrid'

/** The owner and the admins, whatever their boxes. */
export const WHO_RUNS_IT = 'who runs it'

/** Who may save a form, by what it sends. The server decides; its tests hold every line of this against it. */
export const SAVE_RIGHTS = {
  'POST /invoices': 'billing.write',
  'POST /estimates': 'billing.write',
  'POST /sales-orders': 'billing.write',
  'POST /delivery-challans': 'billing.write',
  'POST /recurring/plans': 'billing.write',
  'POST /credit-notes': 'billing.adjust',
  'POST /sales-debit-notes': 'billing.adjust',
  'POST /payments': 'payments.write',
  'POST /purchases/bills': 'purchases.write',
  'POST /purchase-orders': 'purchases.write',
  'POST /debit-notes': 'purchases.write',
  'POST /finance/expenses': 'finance.write',
  'POST /finance/other-income': 'finance.write',
  'POST /products': 'catalog.write',
  'POST /products/bulk-edit': 'catalog.write',
  'POST /item-categories': 'catalog.write',
  'POST /service-items': 'catalog.write',
  'POST /price-lists': 'catalog.write',
  'POST /contact-groups': 'contacts.write',
  'POST /inventory/stock-entries': 'inventory.write',
  'POST /inventory/counts': 'inventory.write',
  'POST /godowns': 'inventory.write',
  'POST /accounting/journal': 'accounting.write',
  'POST /bank-accounts': 'banking.write',
  'POST /bank-accounts/transfers': 'banking.write',
  'POST /cheques': 'banking.write',
  'POST /loans': 'banking.write',
  'POST /units': WHO_RUNS_IT,
  'POST /units/conversions': WHO_RUNS_IT,
  'POST /tax-rates': WHO_RUNS_IT,
  'POST /tax-groups': WHO_RUNS_IT,
  'POST /custom-fields': WHO_RUNS_IT,
  'PUT /store/settings': WHO_RUNS_IT,
  'PUT /loyalty/settings': WHO_RUNS_IT,
} as const satisfies Record<string, AccessBox | typeof WHO_RUNS_IT>

/**
 * Taken from the keys of the table, so a form can ask useMaySave only about a request that has a
 * line there.
 */
export type Saves = keyof typeof SAVE_RIGHTS
