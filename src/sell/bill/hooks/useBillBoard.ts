import { useMemo } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { getBoardOn } from '#/desks/jewellery/rates/client'
import { useMetalBoard } from '#/trade/jewels/rateBoard'
import type { RateBoard } from '#/trade/rules/jewels/jewelLine'
import { useLoad } from '#/ui/page/useLoad'
import type { BillDraft } from '../draft/BillDraft'

type Rates = RateBoard['items']

const filledUp = (then: Rates, today: Rates): Rates => {
  const had = new Set(then.map(({ metal, purity }) => `${metal} ${purity}`))
  return [...then, ...today.filter(({ metal, purity }) => !had.has(`${metal} ${purity}`))]
}

/**
 * The metal rates of the bill's day; null until they are read. Those of an earlier one the server alone has. Today's
 * have to do for what had none yet: else it could never be billed.
 */
export function useBillBoard(isJeweller: boolean, { billDay }: BillDraft): RateBoard | null {
  const today = useMetalBoard(isJeweller)
  const isEarlier = billDay !== '' && billDay < indiaDay()
  const { data: then } = useLoad(isJeweller && isEarlier ? () => getBoardOn(billDay) : null, [
    billDay,
  ])
  return useMemo(() => {
    if (!isEarlier || !today) return today
    return then
      ? {
          items: filledUp(then.items, today.items),
          buyingItems: filledUp(then.buyingItems, today.buyingItems),
          bullionItems: filledUp(then.bullionItems ?? [], today.bullionItems ?? []),
          day: billDay,
        }
      : null
  }, [isEarlier, today, then, billDay])
}
