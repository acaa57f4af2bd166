import { asksMarginRate, MARGIN_KEYS } from '#/billing/marginScheme'
import type { TradeFieldDef } from '#/trade/rules/tradeField'
import type { FieldValues } from '#/trade/rules/withField'
import { isGiven } from './given'

const VEHICLE_COST = 'vMarginCostRs'
const ITEM_COST = 'uMarginCostRs'
const CHASSIS = 'vChassisNo'

/** What is only asked once the box before it is filled: most lines need neither. */
const AFTER: Readonly<Partial<Record<string, string>>> = {
  vMarginSource: VEHICLE_COST,
  vMarginItc: VEHICLE_COST,
  vMarginRate: VEHICLE_COST,
  vMarginWhy: VEHICLE_COST,
  uMarginItc: ITEM_COST,
  uMarginWhy: ITEM_COST,
  // A dealer sells oil and helmets too.
  vEngineNo: CHASSIS,
  vKeyNo: CHASSIS,
  vBatteryNo: CHASSIS,
  vColour: CHASSIS,
  freeServices: CHASSIS,
  wastagePct: 'areaSqft',
  tintColorants: 'tintBase',
  boxGrams: 'boxCount',
}

/** Leaves out the boxes that follow from one that is still empty, and the choice of a rate where there is one alone. */
export const askedNow = (
  fields: readonly TradeFieldDef[],
  line: FieldValues,
  billDay: string,
): TradeFieldDef[] =>
  fields.filter(({ key }) => {
    if (key === MARGIN_KEYS.rate && !asksMarginRate(billDay)) return false
    const first = AFTER[key]
    return first === undefined || isGiven(line?.[first]) || isGiven(line?.[key])
  })
