/*
 * Lists the kinds of data a shop can export, with a translated label and description for each, and
 * builds the file name for a download. The kind names are the base of the type, so an entry with
 * an unlisted name does not compile. The texts are held as functions behind getters and looked up
 * on each read. The file name swaps underscores for hyphens and adds the day.
 */
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'

/**
 * Nine names in all. A new kind needs its own entry in EXPORT_ENTITIES too: the compiler refuses
 * an entry whose kind is not here, but says nothing about a kind without an entry.
 */
export const EXPORT_KINDS = [
  ...(['contacts', 'products', 'service_items', 'invoices', 'payments'] as const),
  ...(['invoice_lines', 'purchases', 'expenses', 'stock'] as const),
] as const
/**
 * The union of the names above, taken from the tuple so that the two cannot drift apart.
 */
export type ExportKind = (typeof EXPORT_KINDS)[number]

/**
 * The texts are readonly because they are getters without setters.
 */
interface ExportEntity {
  entity: ExportKind
  readonly label: string
  readonly detail: string
}

/**
 * Takes functions instead of finished strings, since a string would be translated once, when the
 * module loads, and then stay in that language.
 */
const entry = (entity: ExportKind, label: () => string, detail: () => string): ExportEntity => ({
  entity,
  // Runs the lookup on every read. Copying an entry with a spread would read the getter once and
  // fix the text in the language of that moment.
  get label() {
    return label()
  },
  // Works as the label does, so both texts of an entry change language together.
  get detail() {
    return detail()
  },
})

/** Translated when they are read, so that a change of language shows at once. */
export const EXPORT_ENTITIES: readonly ExportEntity[] = [
  entry(
    'contacts',
    () => tr('Customers and suppliers'),
    () => tr('Names, phone numbers, addresses and GSTINs'),
  ),
  entry(
    'products',
    () => tr('Items'),
    () => tr('Your catalogue with HSN codes, prices and GST rates'),
  ),
  entry(
    'service_items',
    () => tr('Services'),
    () => tr('Service lines with their SAC codes'),
  ),
  entry(
    'invoices',
    () => tr('Bills'),
    () => tr('Every sales bill with its totals and tax'),
  ),
  entry(
    'payments',
    () => tr('Payments'),
    () => tr('Money received and money paid out'),
  ),
  entry(
    'invoice_lines',
    () => tr('Bill lines'),
    () => tr('Every item on every bill, with its GST'),
  ),
  entry(
    'purchases',
    () => tr('Purchase bills'),
    () => tr('What you bought, from whom, and what is still to pay'),
  ),
  entry(
    'expenses',
    () => tr('Expenses'),
    () => tr('What you spent, by category and how it was paid'),
  ),
  entry(
    'stock',
    () => tr('Stock on hand'),
    () => tr('Quantity and value of every item on your shelf'),
  ),
]

/** "invoice-lines-2025-03-05.csv", by the day in India. */
export const exportFilename = (entity: string, day: Date = new Date()): string =>
  `${entity.replace(/_/g, '-')}-${indiaDay(day)}.csv`
