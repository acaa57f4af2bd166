/*
 * Lists the yes-or-no preferences for the party form and for items, each with a label and an
 * explanation. The entries are plain data: they name the field of BusinessPreferences to switch,
 * and hold neither its value nor its default.
 */
import { trk } from '#/i18n/tr'
import type { BusinessPreferences } from '../client'

/**
 * Picks the names of the fields that can hold either boolean. A field typed 'WARN' | 'BLOCK' turns
 * into never and drops out of the union. The -? takes away optionality, which would otherwise let
 * undefined into the union.
 */
type SwitchKey = {
  [Key in keyof BusinessPreferences]-?: boolean extends BusinessPreferences[Key] ? Key : never
}[keyof BusinessPreferences]

export interface FormSwitch {
  /**
   * A misspelt name, or a preference that is not a switch, fails to compile.
   */
  key: SwitchKey
  /** Shown by `tr`, like the text. */
  label: string
  text: string
}

export const PARTY_SWITCHES: readonly FormSwitch[] = [
  {
    key: 'partyGstinRequired',
    label: trk('GSTIN is required'),
    text: trk(
      'A customer or supplier cannot be saved without a GSTIN (a walk-in customer can). Right for a wholesale book, wrong for a counter.',
    ),
  },
  {
    key: 'partyShippingAddressEnabled',
    label: trk('Separate shipping address'),
    text: trk(
      'Shows the delivery address on the party form and the bill: bill to one address, deliver to another.',
    ),
  },
  {
    key: 'partyGroupingEnabled',
    label: trk('Party groups'),
    text: trk('Shows the group box on the party form, to sort customers into groups you name.'),
  },
  {
    key: 'partyCreditLimitRequired',
    label: trk('Credit limit is required'),
    text: trk('A customer cannot be saved without a credit limit. Suppliers are not asked.'),
  },
  {
    key: 'partyExtraFieldsEnabled',
    label: trk('Extra fields'),
    text: trk('Shows your own fields on the party form.'),
  },
]

/**
 * itemDiscountEnabled is also a field of BillingPrefs, so renaming it means changing both places.
 */
export const ITEM_SWITCHES: readonly FormSwitch[] = [
  {
    key: 'itemBarcodeEnabled',
    label: trk('Barcodes'),
    text: trk('A scannable code per item — what Labels prints.'),
  },
  {
    key: 'itemCategoryEnabled',
    label: trk('Categories'),
    text: trk('Group items your own way.'),
  },
  {
    key: 'itemDiscountEnabled',
    label: trk('Per-item discount'),
    text: trk('A discount field on the item and on the invoice line.'),
  },
  {
    key: 'itemAllowNegativeStock',
    label: trk('Allow stock to go negative (care)'),
    text: trk(
      'Bill something the books say you do not have. Batch-tracked items stay blocked whatever this says.',
    ),
  },
]
