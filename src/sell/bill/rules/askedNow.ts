import type { TradeFieldDef } from '../../../trade/rules/tradeField'
import type { FieldValues } from '../../../trade/rules/withField'
import { isGiven } from './given'

const VEHICLE_COST = 'vMarginCostRs'
const ITEM_COST = 'uMarginCostRs'

/** What is only asked of used goods: new ones are most of what a shop sells. */
const AFTER_COST: Readonly<Partial<Record<string, string>>> = {
  vMarginSource: VEHICLE_COST,
  vMarginItc: VEHICLE_COST,
  vMarginRate: VEHICLE_COST,
  vMarginWhy: VEHICLE_COST,
  uMarginItc: ITEM_COST,
  uMarginWhy: ITEM_COST,
}

/** Leaves out the boxes that follow from one that is still empty. */
export const askedNow = (fields: readonly TradeFieldDef[], line: FieldValues): TradeFieldDef[] =>
  fields.filter(({ key }) => {
    const cost = AFTER_COST[key]
    return cost === undefined || isGiven(line?.[cost]) || isGiven(line?.[key])
  })
