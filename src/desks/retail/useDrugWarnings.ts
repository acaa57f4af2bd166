import { useMemo } from 'react'
import type { Product } from '#/store/records/Product'
import { type DrugWarning, drugWarnings } from './rules/drugWarnings'

/** What to ask the pharmacist about before these are sold to a patient, whose record may name an allergy. */
export function useDrugWarnings(
  items: readonly Pick<Product, 'name' | 'saltComposition'>[],
  patient: { readonly tradeFields: Readonly<Record<string, unknown>> } | null | undefined,
): DrugWarning[] {
  const allergy = patient?.tradeFields['allergy']
  const medicines = items.map(({ name, saltComposition: salt }) => ({ name, salt }))
  // The items are new with every key, the medicines are not.
  const text = JSON.stringify(medicines)
  return useMemo(
    () => drugWarnings(medicines, typeof allergy === 'string' ? allergy : null),
    [text, allergy], // oxlint-disable-line react/exhaustive-deps
  )
}
