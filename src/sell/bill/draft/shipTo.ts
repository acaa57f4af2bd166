import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { ShipToForm } from './BillDraft'

export const EMPTY_SHIP_TO: ShipToForm = {
  name: '',
  line1: '',
  line2: '',
  city: '',
  stateCode: '',
  pincode: '',
}

/** A stored delivery address as the form shows it; null for one without an address line. */
export function shipToFormOf(stored: unknown): ShipToForm | null {
  if (!isValueObject(stored)) return null
  const text = (part: keyof ShipToForm): string => {
    const value = stored[part]
    return typeof value === 'string' ? value : ''
  }
  if (!text('line1')) return null
  return {
    name: text('name'),
    line1: text('line1'),
    line2: text('line2'),
    city: text('city'),
    stateCode: text('stateCode'),
    pincode: text('pincode'),
  }
}
