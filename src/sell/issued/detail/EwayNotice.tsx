/*
 * Works out between which states the goods move, and shows a note if needsEwayBill finds that the
 * load calls for an e-way bill.
 */
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { useNoGst, useSellerState } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/compact/Note'
import { needsEwayBill } from './rules/needsEwayBill'
import type { IssuedBill } from './useIssuedBill'

/** Goods without an e-way bill can be held on the road, and nobody else says so. */
export function EwayNotice({ issued }: { issued: IssuedBill }) {
  const fromState = useSellerState()
  const chargesGst = useNoGst() === null
  const { bill, lines, options, customer } = issued
  // The place of supply stored on the bill wins. Only when that is null or undefined is it worked
  // out from the customer's GSTIN and state and the shop's own state.
  const toState =
    bill.placeOfSupply ?? placeOfSupplyFor(customer?.gstin, fromState ?? '', customer?.stateCode)
  const { invoiceDate, notes } = bill
  const load = { invoiceDate, notes, lines, options, fromState, toState, chargesGst }
  if (!needsEwayBill(load)) return null
  return <Note>{tr('Goods worth more than ₹50,000 need an e-way bill to move.')}</Note>
}
