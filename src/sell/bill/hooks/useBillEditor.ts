import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { EMPTY_DRAFT } from '../draft/BillDraft'
import { type BillChange, changeBill } from '../draft/changeBill'
import { type BillStart, startBill, type StartedBill } from '../draft/startBill'
import type { CouponState } from '../estimate/BillShop'
import { deriveBill } from '../estimate/deriveBill'
import { useBillShop } from './useBillShop'
import { useCoupon } from './useCoupon'
import { useDraftFile } from './useDraftFile'
import { usePatientPrefill } from './usePatientPrefill'
import { usePreview } from './usePreview'

/**
 * The draft as it is, and as it is shown. A number box lets the screen follow when it has time, and
 * what is saved must have the last key all the same.
 */
function useDraft() {
  const held = useRef(EMPTY_DRAFT)
  const [draft, show] = useState(EMPTY_DRAFT)
  const change = useCallback((next: BillChange) => {
    held.current = changeBill(held.current, next)
    show(held.current)
  }, [])
  const latest = useCallback(() => held.current, [])
  return { draft, change, latest }
}

/** The bill while it is written: what is typed, what follows from it, and the effects of both. */
export function useBillEditor(start: BillStart, onRefused: () => void) {
  const { draft, change, latest } = useDraft()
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

  return { draft, change, latest, shop, bill, preview, started, setStarted, endDraft }
}

export type BillEditor = ReturnType<typeof useBillEditor>
