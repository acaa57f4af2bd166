import { TDS_OF_BUYERS } from '#/books/banking/rules/tdsSections'
import { tdsOf } from '#/desks/realty/rules/unitTax'
import type { Shop } from '../../frame/shop'
import type { TdsFields } from '../banking/tds'
import { billsAsked } from '../figures/owedInAll'
import { stages, units } from './units'

/** The tax office takes whole rupees, and the bill names paise. */
const ROUNDED_PAISE = 100

/**
 * What the buyer of a flat kept back for the tax office, where just that is missing of a stage's bill. A token that came
 * before it has paid its part.
 * @param invoiceId the bill that the money is for, where that is known
 */
export function keptByBuyer(
  { whole }: Shop,
  contactId: string,
  paidPaise: number,
  invoiceId?: string,
): TdsFields | undefined {
  const billed = stages(whole).list()
  if (billed.length === 0) return undefined
  const duePaise = new Map(
    billsAsked(whole, contactId).map(({ id, balanceDuePaise }) => [id, balanceDuePaise]),
  )
  for (const stage of billed) {
    if (invoiceId && stage.invoiceId !== invoiceId) continue
    const tdsPaise = (duePaise.get(stage.invoiceId ?? '') ?? 0) - paidPaise
    if (tdsPaise <= 0) continue
    const namedPaise = tdsOf(units(whole).get(stage.unitId), stage)
    if (namedPaise === 0 || Math.abs(tdsPaise - namedPaise) > ROUNDED_PAISE) continue
    const { code: tdsSection, rateBps: tdsRateBps } = TDS_OF_BUYERS
    return { tdsPaise, tdsSection, tdsRateBps, tdsBasePaise: stage.amountPaise }
  }
  return undefined
}
