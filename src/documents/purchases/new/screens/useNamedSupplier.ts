import { useEffect, useRef } from 'react'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { type BillForm, withSupplier } from '../rules/billForm'

type Update = (change: (form: BillForm) => BillForm) => void

/**
 * An order and the assistant name a supplier alone: the GSTIN, without which no credit is claimed, and the credit days
 * are the supplier's own as they are now.
 */
export function useNamedSupplier(form: BillForm, update: Update): void {
  const named = useRef(form)
  useEffect(() => {
    const { supplier, vendorGstin } = named.current
    if (!supplier) return
    const look = async () => {
      const party = await findLocalCustomer(supplier.id)
      if (!party) return
      const { name: displayName, paymentTermsDays } = party
      // This phone may not have heard of it yet.
      const gstin = party.gstin || vendorGstin
      update((now) =>
        now.supplier === supplier && now.vendorGstin === vendorGstin
          ? withSupplier(now, { id: supplier.id, displayName, gstin, paymentTermsDays })
          : now,
      )
    }
    // The server knows them, too.
    look().catch(() => undefined)
  }, [update])
}
