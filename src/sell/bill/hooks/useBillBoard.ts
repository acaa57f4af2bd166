import { indiaDay } from '#/billing/indiaDay'
import { getBoardOn } from '#/desks/jewellery/rates/client'
import { useMetalBoard } from '#/trade/jewels/rateBoard'
import type { RateBoard } from '#/trade/rules/jewels/jewelLine'
import { useLoad } from '#/ui/page/useLoad'
import type { BillDraft } from '../draft/BillDraft'

/**
 * The metal rates of the bill's day; null until they are read. Those of an earlier one the server alone has. Where the
 * shop kept none yet, today's have to do.
 */
export function useBillBoard(isJeweller: boolean, { billDay }: BillDraft): RateBoard | null {
  const today = useMetalBoard(isJeweller)
  const isEarlier = billDay !== '' && billDay < indiaDay()
  const { data: then } = useLoad(isJeweller && isEarlier ? () => getBoardOn(billDay) : null, [
    billDay,
  ])
  return isEarlier && then?.items.length !== 0 ? (then ?? null) : today
}
