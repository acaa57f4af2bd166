import { useEffect, useMemo, useState } from 'react'
import type { Bill } from '../estimate/Bill'
import type { BillShop } from '../estimate/BillShop'
import { deriveBill } from '../estimate/deriveBill'
import type { BillDraft } from '../draft/BillDraft'

export interface RateNews {
  beforePaise: number
  nowPaise: number
  close: () => void
}

/**
 * What a jeweller's open bill came to before the rate board changed. The customer was told that, and the till follows
 * the board within seconds.
 */
export function useRateNews(draft: BillDraft, shop: BillShop, bill: Bill): RateNews | null {
  const { rateBoard } = shop
  // A bill of an earlier day has the rates of that day, and nobody was told today's.
  const isOfToday = draft.billDay === ''
  /** By which the customer was told the total. */
  const [told, setTold] = useState(rateBoard)
  const nowPaise = bill.toPayPaise
  const beforePaise = useMemo(
    () =>
      told === null || told === rateBoard || draft.rows.length === 0 || !isOfToday
        ? nowPaise
        : deriveBill(draft, { ...shop, rateBoard: told }).toPayPaise,
    [draft, shop, rateBoard, told, nowPaise, isOfToday],
  )
  const isSame = beforePaise === nowPaise
  useEffect(() => {
    if (isSame && isOfToday) setTold(rateBoard)
  }, [isSame, isOfToday, rateBoard])
  return isSame ? null : { beforePaise, nowPaise, close: () => setTold(rateBoard) }
}
