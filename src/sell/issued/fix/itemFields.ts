/*
 * Turns an item into the boxes that RecordFields draws, and the typed texts back into changes for
 * the store. Both directions share the keys hsnCode, gstRate and unit, so a key renamed in one
 * must be renamed in the other. The rate is shown as a percentage but kept in hundredths of one:
 * 1250 is shown as 12.5.
 */
import { percentToBps } from '../../../billing/typedFields'
import { tr } from '../../../i18n/tr'
import type { Product } from '../../../store/records/Product'
import { HSN_RE, type ItemChanges } from '../../../store/writes/items'
import type { RecordField } from './RecordFields'
import type { RefusalFix } from './rules/refusalFix'

/** The boxes for what a document misses of an item; without such a field, for all that bills need. */
export function itemFields(item: Product, focus?: RefusalFix['field']): RecordField[] {
  const { gstRateBps } = item
  const fields: (RecordField & { field: RefusalFix['field'] })[] = [
    {
      field: 'hsn',
      key: 'hsnCode',
      label: tr('HSN / SAC code'),
      value: item.hsnCode,
      keyboardType: 'number-pad',
      problem: (text) =>
        HSN_RE.test(text) ? null : tr('HSN is required on every GST invoice — 4, 6 or 8 digits.'),
    },
    {
      field: 'gstRate',
      key: 'gstRate',
      label: tr('GST %'),
      value: gstRateBps === null ? '' : String(gstRateBps / 100),
      keyboardType: 'decimal-pad',
      problem: (text) =>
        percentToBps(text) === null ? tr('Use a percentage like 12 or 12.5.') : null,
    },
    { field: 'unit', key: 'unit', label: tr('Unit'), value: item.unit },
  ]
  // A focus that belongs to a party, such as 'phone', matches nothing and gives an empty list.
  return focus ? fields.filter(({ field }) => field === focus) : fields
}

/**
 * Only the boxes that were shown end up in the changes: spreading false adds no key, so a missing
 * text cannot overwrite its field with undefined. A unit typed as pcs becomes PCS.
 */
export function itemChanges(typed: ReadonlyMap<string, string>): ItemChanges {
  const [hsnCode, rate, unit] = [typed.get('hsnCode'), typed.get('gstRate'), typed.get('unit')]
  return {
    ...(hsnCode !== undefined && { hsnCode }),
    ...(rate !== undefined && { gstRateBps: percentToBps(rate) }),
    ...(unit !== undefined && { unit: unit.toUpperCase() }),
  }
}
