import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { heldRatesOf } from '#/trade/jewels/heldRates'
import { getLang } from '#/i18n/tr'
import { randomUuid } from '#/platform/random'
import { startingTerms } from '#/settings/business/suggestedTerms'
import { useConnection } from '#/store/useConnection'
import type { StockMap } from '#/sell/till/shelf/shelfStock'
import { takeAsideBill } from '../draft/asideBill'
import { type BillDraft, EMPTY_DRAFT } from '../draft/BillDraft'
import { type BillChange, changeBill } from '../draft/changeBill'
import { tradeNow } from '../draft/rowsFromForms'
import { type BillStart, startBill } from '../draft/startBill'
import type { BillShop, CouponState } from '../estimate/BillShop'
import { deriveBill } from '../estimate/deriveBill'
import { listPricesFrom } from '../estimate/listPrices'
import { useBillShop } from './useBillShop'
import { useCoupon } from './useCoupon'
import { useDraftFile } from './useDraftFile'
import { shelfOf, useListPrices } from './useListPrices'
import { usePackMrps } from './usePackMrps'
import { usePatientPrefill } from './usePatientPrefill'
import { usePreview } from './usePreview'
import { useSyncedRecords } from './useSyncedRecords'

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

/** What is held for the customer of a jeweller's bill, who may have been chosen a moment ago. */
async function settledRates({ customer, bill }: BillDraft, shown: BillDraft, shop: BillShop) {
  const contactId = customer?.serverId
  const isKnown = shop.heldRates !== null && customer === shown.customer
  if (isKnown || !contactId || !shop.online || shop.trade.trade !== 'jewellery') {
    return shop.heldRates
  }
  return heldRatesOf(contactId, bill?.serverId).catch(() => null)
}

/** The bill while it is written: what is typed, what follows from it, and the effects of both. */
export function useBillEditor(start: BillStart, onRefused: () => void) {
  const { draft, change, latest } = useDraft()
  const [isStarted, setStarted] = useState(false)
  /** How many items of a bill that was picked up again are gone; null when there is nothing to tell. */
  const [leftOff, setLeftOff] = useState<number | null>(null)
  const [coupon, setCoupon] = useState<CouponState | null>(null)

  const usualTerms = useRef('')

  const begin = useCallback(
    (next: BillDraft, gone: number | null = null) => {
      // What was begun before has its id, and the terms that somebody left on it or took off.
      const isNew = next.bill === null && next.newId === ''
      const terms = next.terms || (isNew ? usualTerms.current : '')
      change({ do: 'begin', draft: { ...next, terms, newId: next.newId || randomUuid() } })
      setLeftOff(gone)
    },
    [change],
  )
  useEffect(() => {
    let isOpen = true
    const open = async () => {
      usualTerms.current = await startingTerms('invoice', await tradeNow(), getLang())
      const aside = takeAsideBill(start)
      const bill = aside ? { draft: aside, leftOff: null } : await startBill(start)
      if (!isOpen) return
      if (!bill) {
        onRefused()
        return
      }
      begin(bill.draft, bill.leftOff)
      setStarted(true)
    }
    void open()
    return () => {
      isOpen = false
    }
    // What the screen was opened with counts once.
  }, []) // oxlint-disable-line react/exhaustive-deps

  const { online: isOnline } = useConnection()
  const { listPrices, setListPrices, askPreview, isWaiting } = useListPrices(
    draft,
    isOnline,
    change,
  )
  const [stock, setStock] = useState<StockMap | null>(null)
  const shop = useBillShop(draft, coupon, listPrices, stock)
  const bill = useMemo(() => deriveBill(draft, shop), [draft, shop])
  const preview = usePreview(draft, shop, bill)
  useEffect(() => {
    if (!preview) return
    setListPrices(listPricesFrom(draft, bill, preview))
    setStock(shelfOf(preview))
    // A preview is that of the bill with which it came.
  }, [preview]) // oxlint-disable-line react/exhaustive-deps
  const { online } = shop
  const askCoupon = useCoupon(draft, bill, shop, setCoupon)
  usePatientPrefill(draft, bill.modes.patientCard, change)
  usePackMrps(draft, bill, change)
  useSyncedRecords(draft, online, change)
  const endDraft = useDraftFile(draft, isStarted && draft.bill === null)

  /** The bill as it is saved: what has been typed by now, at the prices that the screen shows. */
  const settled = async () => {
    const typed = latest()
    const isPriced = preview !== null && typed === draft && !isWaiting
    const now = isPriced ? { draft, listPrices, stock } : await askPreview(typed, shop)
    const heldRates = await settledRates(now.draft, draft, shop)
    const by = { ...shop, listPrices: now.listPrices, stock: now.stock, heldRates }
    const offered = await askCoupon(now.draft, deriveBill(now.draft, by), shop)
    // The screen says why a bill is not saved.
    setStock(now.stock)
    setCoupon(offered)
    return { draft: now.draft, bill: deriveBill(now.draft, { ...by, coupon: offered }) }
  }

  const closeRestored = useCallback(() => setLeftOff(null), [])

  return {
    draft,
    change,
    latest,
    settled,
    begin,
    shop,
    bill,
    preview,
    isStarted,
    leftOff,
    closeRestored,
    endDraft,
  }
}

export type BillEditor = ReturnType<typeof useBillEditor>
