/*
 * Hands a new bill's customer on as its prefill whenever the customer changes.
 */
import { useEffect } from 'react'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { BillDraft } from '../draft/BillDraft'
import type { ChangeBill } from '../draft/changeBill'

/** In a clinic whoever pays is mostly the patient. */
export function usePatientPrefill(
  { bill, customer }: BillDraft,
  isOn: boolean,
  change: ChangeBill,
): void {
  useEffect(() => {
    if (!isOn || bill) return
    // A walk-in names nobody, so null goes out as for no customer.
    change({ do: 'prefill', customer: customer && !isWalkInParty(customer) ? customer : null })
  }, [isOn, bill, customer, change])
}
