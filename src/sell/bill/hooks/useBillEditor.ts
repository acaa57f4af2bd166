import { useEffect, useMemo, useReducer, useState } from 'react'
import { EMPTY_DRAFT } from '../draft/BillDraft'
import { changeBill } from '../draft/changeBill'
import { type BillStart, startBill, type StartedBill } from '../draft/startBill'
import type { CouponState } from '../estimate/BillShop'
import { deriveBill } from '../estimate/deriveBill'
import { useBillShop } from './useBillShop'
import { useCoupon } from './useCoupon'
import { useDraftFile } from './useDraftFile'
import { usePatientPrefill } from './usePatientPrefill'
import { usePreview } from './usePreview'

/** The bill while it is written: what is typed, what follows from it, and the effects of both. */
export function useBillEditor(start: BillStart, onRefused: () => void) {
  const [draft, change] = useReducer(changeBill, EMPTY_DRAFT)
  const [started, setStarted] = useState<Omit<StartedBill, 'draft'> | null>(null)
  const [coupon, setCoupon] = useState<CouponState | null>(null)

  useEffect(() => {
    let isOpen = true
    const open = async () => {
      const bill = await startBill(start)
      if (!isOpen) return
      if (!bill) {
        onRefused()
        return
      }
      change({ do: 'begin', draft: bill.draft })
      setStarted(bill)
    }
    void open()
    return () => {
      isOpen = false
    }
    // What the screen was opened with counts once.
  }, []) // oxlint-disable-line react/exhaustive-deps

  const shop = useBillShop(draft, coupon)
  const bill = useMemo(() => deriveBill(draft, shop), [draft, shop])
  const preview = usePreview(draft, shop, bill)
  const { online, offers } = shop
  const basePaise = bill.couponBasePaise
  const contactId = draft.customer?.serverId ?? null
  useCoupon(bill.modes.offers, draft.coupon, { basePaise, contactId, online, offers }, setCoupon)
  usePatientPrefill(draft, bill.modes.patientCard, change)
  const endDraft = useDraftFile(draft, started !== null && draft.bill === null)

  return { draft, change, shop, bill, preview, started, setStarted, endDraft }
}

export type BillEditor = ReturnType<typeof useBillEditor>
