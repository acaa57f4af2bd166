/*
 * Looks up the supplier read from a scan by GSTIN and name together, then fills it in if the form
 * still says what was read.
 */
import { useEffect, useRef } from 'react'
import { matchSupplier } from '#/documents/scan/rules/matchSupplier'
import { listSuppliers } from '#/documents/purchases/suppliers/client'
import { type BillForm, withSupplier } from '../rules/billForm'

type Update = (change: (form: BillForm) => BillForm) => void

/**
 * A chosen supplier or an edit to either text makes this false, and the late answer is dropped.
 */
const isAsRead = (now: BillForm, read: BillForm): boolean =>
  !now.supplier && now.vendorName === read.vendorName && now.vendorGstin === read.vendorGstin

/** Picks the supplier that a paper names, unless somebody has typed another one meanwhile. */
export function useScannedSupplier(form: BillForm, update: Update, online: boolean): void {
  // Keeps the first form, so coming back online repeats the lookup with the scanned words.
  const read = useRef(form)
  useEffect(() => {
    const { scan, vendorName, vendorGstin } = read.current
    if (!scan || !online) return
    const look = async () => {
      const ask = (text: string) => (text ? listSuppliers(text) : [])
      const found = await Promise.all([ask(vendorGstin), ask(vendorName)])
      const match = matchSupplier(found.flat(), vendorName, vendorGstin)
      if (!match) return
      const { contact, by } = match
      update((now) => (isAsRead(now, read.current) ? withSupplier(now, contact, by) : now))
    }
    // Without it the supplier is chosen by hand.
    look().catch(() => undefined)
  }, [online, update])
}
