import { qtyText } from '#/billing/units'

/** "12.5 KGS" */
export const inUnit = (quantity: string, unit: string | null | undefined): string =>
  unit ? `${qtyText(quantity)} ${unit}` : qtyText(quantity)
