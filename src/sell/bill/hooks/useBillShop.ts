/*
 * Runs the hooks that supply what surrounds a bill, such as permissions, seller, trade, debts,
 * offers and held rates, and joins their answers with the coupon, list prices and stock that
 * useBillEditor keeps in state. The draft steers some of them through its rows, customer, bill day
 * and ids. A hook that does not concern this shop or customer is still called, with false or null,
 * because React needs the same hooks in the same order in each render. The result is memoized, and
 * useBillEditor derives the bill again when it changes.
 */
import { useMemo } from 'react'
import type { GstQuestion } from '#/billing/gstQuestions'
import { useGstQuestions } from '#/billing/useGstQuestions'
import { useRoundOff } from '#/billing/roundOff'
import { useServices } from '#/billing/services'
import { useHeldRates } from '#/trade/jewels/heldRates'
import { useOffersHere } from '#/desks/retail/useOffersHere'
import { useGodownChoice } from '#/masters/stock/useGodownChoice'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { useMayReprice, useMostOff } from '#/sell/till/staff/atTheTill'
import { useUnits } from '#/settings/business/listUnits'
import { useMember } from '#/settings/business/useMember'
import { canDo } from '#/settings/team/rules/canDo'
import { hasGst } from '#/store/numbers/documentKind'
import { useClockStop } from '#/store/useClockStop'
import { useConnection } from '#/store/useConnection'
import { moduleOn } from '#/trade/rules/templateFor'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { useToday } from '#/ui/useToday'
import type { StockMap } from '#/sell/till/shelf/shelfStock'
import type { BillDraft } from '../draft/BillDraft'
import type { BillShop, CouponState } from '../estimate/BillShop'
import type { ListPrices } from '../estimate/listPrices'
import { useBatches } from './useBatches'
import { useBillBoard } from './useBillBoard'
import { useDebts } from './useDebts'
import { usePoints } from './usePoints'
import { useSeller } from './useSeller'

/**
 * One shared array: a fresh [] in each render would count as a changed dependency of the memo
 * below and give a new shop every time.
 */
const NONE: readonly GstQuestion[] = []

/** Gathers what a bill depends on. It stays the same object until one of these facts changes. */
export function useBillShop(
  draft: BillDraft,
  coupon: CouponState | null,
  listPrices: ListPrices | null,
  stock: StockMap | null,
): BillShop {
  const now = useToday()
  // At a till a manager's PIN lets others sell.
  const boxes = useMyBoxes()
  // Just myBoxes goes into this check, so nothing else that the hook reports can sway it; the one
  // for dating back gets the whole object.
  const mayBill = canDo({ myBoxes: boxes.myBoxes }, 'billing.write')
  const mayDateBack = canDo(boxes, 'billing.refund')
  const clockStop = useClockStop(draft.rows.length > 0)
  const { online } = useConnection()
  const seller = useSeller(online)
  const roundOff = useRoundOff()
  const prefs = useBillingPrefs()
  const trade = useTradeView()
  const template = useTemplate()
  const services = useServices()
  const asked = useGstQuestions(online) ?? NONE
  // The rate of an item concerns no shop without GST.
  const questions = hasGst(seller) ? asked : NONE
  const units = useUnits()
  const { isOwner, seesCost } = useMember()
  const mostOffBps = useMostOff()
  const mayReprice = useMayReprice()
  const batches = useBatches(draft.rows, online)
  // A new bill is written already where only its prescription was refused: it is no debt beside itself.
  const debts = useDebts(draft.customer, draft.bill?.id ?? draft.newId, draft.billDay)
  const godown = useGodownChoice('bill', 'till')
  // One switch for offers and points alike: with the module off, usePoints gets null even when the
  // draft has a customer.
  const hasOffers = moduleOn(template, 'loyalty')
  const offers = useOffersHere(hasOffers)
  const points = usePoints(hasOffers ? (draft.customer?.serverId ?? null) : null, online)
  const isJeweller = trade.trade === 'jewellery'
  const rateBoard = useBillBoard(isJeweller, draft)
  // Null rates make settledRates in useBillEditor ask again before saving, if a jeweller is online
  // and the customer has a serverId.
  const { rates: heldRates = null, isUnchecked: isHeldUnchecked } = useHeldRates(
    isJeweller ? (draft.customer?.serverId ?? null) : null,
    draft.bill?.serverId ?? null,
  )
  // A fact must stand in both the object and the dependency list. Left out of the second, it would
  // keep its old value here until some other fact changed.
  return useMemo(
    () => ({
      now,
      mayBill,
      mayDateBack,
      clockStop,
      online,
      seller,
      roundOff,
      prefs,
      trade,
      template,
      seesCost,
      isOwner,
      mostOffBps,
      mayReprice,
      services,
      questions,
      units,
      offers,
      rateBoard,
      heldRates,
      isHeldUnchecked,
      godown,
      batches,
      stock,
      debts,
      coupon,
      listPrices,
      points,
    }),
    [
      now,
      mayBill,
      mayDateBack,
      clockStop,
      online,
      seller,
      roundOff,
      prefs,
      trade,
      template,
      seesCost,
      isOwner,
      mostOffBps,
      mayReprice,
      services,
      questions,
      units,
      offers,
      rateBoard,
      heldRates,
      isHeldUnchecked,
      godown,
      batches,
      stock,
      debts,
      coupon,
      listPrices,
      points,
    ],
  )
}
