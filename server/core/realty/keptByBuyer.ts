import { TDS_OF_BUYERS } from '#/books/banking/rules/tdsSections'
import { tdsOf } from '#/desks/realty/rules/unitTax'
import type { Shop } from '../../frame/shop'
import type { TdsFields } from '../banking/tds'
import type { BillBalance } from '../figures/terms'
import { stages, units } from './units'

/** The tax office takes whole rupees, and the bill names paise. */
const ROUNDED_PAISE = 100

/** What the buyer of a flat kept back for the tax office, where just that is missing of a stage's open bill. */
export function keptByBuyer(
  { whole }: Shop,
  open: readonly Pick<BillBalance, 'id' | 'balanceDuePaise'>[],
  paidPaise: number,
): TdsFields | undefined {
  if (open.length === 0) return undefined
  const duePaise = new Map(open.map(({ id, balanceDuePaise }) => [id, balanceDuePaise]))
  for (const stage of stages(whole).list()) {
    const tdsPaise = (duePaise.get(stage.invoiceId ?? '') ?? 0) - paidPaise
    if (tdsPaise <= 0) continue
    const namedPaise = tdsOf(units(whole).get(stage.unitId), stage)
    if (namedPaise === 0 || Math.abs(tdsPaise - namedPaise) > ROUNDED_PAISE) continue
    const { code: tdsSection, rateBps: tdsRateBps } = TDS_OF_BUYERS
    return { tdsPaise, tdsSection, tdsRateBps, tdsBasePaise: stage.amountPaise }
  }
  return undefined
}
