import { sumOf } from '#/billing/sumOf'
import { milliText } from '#/desks/mandi/rules/quantities'
import { gramsPerUnit } from '#/desks/mandi/rules/tare'
import type { FormHeader } from '#/desks/mandi/types/committee'
import type { Shop } from '#server/frame/shop'
import { businessOf } from '../../business/business'
import { documentsOf } from '../../business/businessDocuments'

/** Whose form it is, with the number of the agent's own licence. */
export function formHeader(shop: Shop): FormHeader {
  const { tradeName, legalName, gstin } = businessOf(shop)
  const licence = documentsOf(shop).findLast(({ category }) => category === 'APMC_AGENT_LICENCE')
  return {
    shopName: tradeName || legalName || '',
    licence: licence?.documentNumber || null,
    gstin: gstin ?? null,
  }
}

/** Of what is weighed: produce that is counted by the piece has no weight. */
export function weightOf(rows: readonly { milli: number; unit: string }[]) {
  // Thousandths of a unit by grams of a unit are thousandths of a gram.
  const grams = sumOf(rows, ({ milli, unit }) => milli * (gramsPerUnit(unit) ?? 0)) / 1000
  return {
    weightKg: milliText(Math.round(grams)),
    weightQtl: milliText(Math.round(grams / 100)),
  }
}
