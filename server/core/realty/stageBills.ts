import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { PROMOTER_COMMERCIAL } from '#/billing/landDeduction'
import { timesOver } from '#/billing/rounding'
import { formatPaise } from '#/billing/units'
import { tdsOf } from '#/desks/realty/rules/unitTax'
import { nameOfUnit } from '#/desks/realty/rules/unitWords'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { businessOf } from '../business/business'
import { DeskBills } from '../deskBills/DeskBills'
import { spreadAnew } from './schedule'
import { gstToBill, rateBpsOf, sacOf } from './tax'
import { isBilled, type Stage, stages, stagesOf, type Unit, units } from './units'

const shareText = (bps: number): string => `${bps / 100}%`

/** Printed under the bill: a bill's notes are the shop's own. */
function termsOf(unit: Unit, stage: Stage): string {
  const tds = tdsOf(unit, stage)
  return [
    unit.reraNo && `RERA registration no. ${unit.reraNo}`,
    tds > 0 &&
      `The buyer deducts TDS of 1% (section 194-IA) from this payment: ${formatPaise(tds)}. Please give Form 16B.`,
  ]
    .filter(Boolean)
    .join('\n')
}

const billedWithLand = ({ lines, totalTaxPaise }: Bill): number =>
  lines.reduce((sum, { lineTotalPaise }) => sum + lineTotalPaise, 0) - totalTaxPaise

/** Each stage is a bill of its own, of the state in which the building stands. */
export const stageBills = new DeskBills<Stage>({
  origin: 'REALTY',
  records: stages,
  nameOf: ({ label }) => label,
  placeOf: (shop, _contactId, [{ unitId }]) =>
    units(shop).get(unitId).siteStateCode ?? businessOf(shop).stateCode,
  lockedWords:
    "This bill has a stage of a unit's price. Change the price on the unit: a draft follows, an issued bill is cancelled first.",
  write(shop, [stage]) {
    const unit = units(shop).get(stage.unitId)
    const others = stagesOf(shop, unit.id).filter(({ id }) => id !== stage.id)
    const { treatment } = gstToBill(shop, unit, others)
    const name = nameOfUnit(unit)
    const { dueOn } = stage
    return {
      contactId: unit.buyerContactId,
      // Nobody pays before the day in the plan. After it, the bill is due as any other.
      ...(dueOn &&
        dueOn > indiaDay(shop.madeAt()) && { dueDate: new Date(startOfDay(dueOn)).toISOString() }),
      terms: termsOf(unit, stage) || null,
      tradeFields: {
        projectName: unit.projectName,
        unitNo: [unit.block, unit.unitNo].filter(Boolean).join(' '),
      },
      lines: [
        {
          description: `${name}: ${stage.label}, ${shareText(timesOver(stage.amountPaise, 10_000, unit.agreementPaise))} of ${formatPaise(unit.agreementPaise)}`,
          hsnCode: sacOf(unit),
          gstRateBps: rateBpsOf(unit, treatment),
          // The low rates of flats leave out the land already.
          ...(treatment === 'STANDARD' && { gstVariant: PROMOTER_COMMERCIAL }),
          quantity: '1',
          unitPricePaise: stage.amountPaise,
          priceIncludesTax: false,
        },
      ],
    }
  },
  cancelled: (shop, _bill, free) => free.forEach((stage) => askAnew(shop, stage)),
  remade(shop, bill, again) {
    for (const stage of again) {
      if (bill.status === 'ISSUED') {
        stages(shop).change(stage.id, { amountPaise: billedWithLand(bill) })
      }
      askAnew(shop, stage)
    }
  },
})

/** A bill of before the price changed held its stage at the old one, and the others made up for it. */
function askAnew(shop: Shop, { unitId }: Stage): void {
  spreadAnew(shop, units(shop).get(unitId))
  followUnit(shop, unitId)
}

/** Stages are billed in their order, whatever was pressed. */
export function billStage(shop: Shop, id: string): string {
  const stage = stages(shop).get(id)
  if (stage.billedBefore) {
    refuse(409, 'BILLED_BEFORE', `"${stage.label}" was billed before you began here.`)
  }
  const first = stagesOf(shop, stage.unitId).find((one) => !isBilled(one))
  if (!isBilled(stage) && first && first.id !== id) {
    refuse(409, 'STAGE_ORDER', `Bill "${first.label}" first: stages are billed in their order.`)
  }
  return stageBills.make(shop, [id]).id
}

/** After something of the unit has changed: what is still a draft says so, too. */
export function followUnit(shop: Shop, unitId: string): void {
  for (const stage of stagesOf(shop, unitId)) stageBills.follow(shop, stage)
}
