import { bareNumber } from '#/billing/bareNumber'
import { marginFactsOf } from '#/billing/marginScheme'
import { formatPaise, paiseToInput } from '#/billing/units'
import { listOldItems } from '#/desks/vehicles/oldItems/client'
import { listUsedVehicles } from '#/desks/vehicles/usedVehicles/client'
import { trf } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import type { TradeValues } from '#/trade/rules/tradeField'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Link } from '#/ui/Link'
import { useLoad } from '#/ui/page/useLoad'

interface Taken {
  number: string | null | undefined
  paise: number
  /** What the line says of it. */
  facts: TradeValues
}

/** What the shop has bought second-hand and not sold yet, by the box for its cost. */
const REGISTERS = {
  uMarginCostRs: async (): Promise<Taken[]> => {
    const { items } = await listOldItems({ status: 'HELD' })
    return items.map(({ identifier: number, valuePaise: paise }) => ({
      number,
      paise,
      facts: { uMarginCostRs: paiseToInput(paise), uMarginItc: true },
    }))
  },
  vMarginCostRs: async (): Promise<Taken[]> => {
    const { items } = await listUsedVehicles('IN_STOCK')
    // Where the tax on the purchase was taken back, the whole price bears GST.
    const free = items.filter(({ itcClaimed }) => itcClaimed === false)
    return free.map(({ chassisNo: number, purchasePaise: paise, source: vMarginSource }) => ({
      number,
      paise,
      facts: { vMarginCostRs: paiseToInput(paise), vMarginSource, vMarginItc: true },
    }))
  },
}

type CostBox = keyof typeof REGISTERS

export const isCostBox = (key: string): key is CostBox => key in REGISTERS

interface TakenForProps {
  box: CostBox
  /** The IMEI, serial or chassis number on the line. */
  number: string
  tradeFields: TradeValues | null
  online: boolean
  onUse: (facts: TradeValues) => void
}

/**
 * Offers GST on the margin alone for a piece that the shop took from a customer: the box for what it had cost is out of
 * sight. The GST then comes on top of the price, which the buyer has to be told.
 */
export function TakenFor({ box, number, tradeFields, online, onUse }: TakenForProps) {
  const maySee = canDo(useMyBoxes(), 'purchases.read')
  const { data } = useLoad(online && maySee ? REGISTERS[box] : null)
  const wanted = bareNumber(number)
  const item = wanted ? data?.find((one) => bareNumber(one.number) === wanted) : undefined
  // The cost of another piece, which stood on the line before, would be taken off this one's price.
  if (!item || item.paise <= 0 || marginFactsOf(tradeFields)?.costPaise === item.paise) return null
  return (
    <Link
      label={trf(
        'Taken for {0}: GST on the margin alone, on top of the price',
        formatPaise(item.paise),
      )}
      onPress={() => onUse(item.facts)}
    />
  )
}
