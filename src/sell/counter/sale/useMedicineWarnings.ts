import type { DrugWarning } from '#/desks/retail/rules/drugWarnings'
import { useDrugWarnings } from '#/desks/retail/useDrugWarnings'
import { useCustomer } from '#/sell/till/parts/useCustomer'
import type { Product } from '#/store/records/Product'
import { useTrade } from '#/trade/useTrade'

const NONE: readonly Product[] = []

/** Most medicines leave a pharmacy over its counter: an allergy counts there as on a long bill. */
export function useMedicineWarnings(
  sold: readonly Product[],
  customerId: string | null,
): readonly DrugWarning[] {
  const isPharmacy = useTrade() === 'pharmacy'
  const patient = useCustomer(isPharmacy ? customerId : null)
  return useDrugWarnings(isPharmacy ? sold : NONE, patient)
}
