import { paiseToInput } from '#/billing/units'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { TradeValues } from '#/trade/rules/tradeField'

/**
 * A bill line as it travels from screen to screen and into files: what was typed, and the item by its
 * id on this phone, a service by its key.
 */
export interface LineForm {
  productId: string
  qty: string
  /** Rupees as typed; without it the catalogue's price counts. */
  price?: string
  unit?: string
  unitFactor?: string
  discount?: string
  pct?: string
  free?: string
  /** Without it the item decides whether its price includes GST, then the shop. */
  inclusive?: boolean
  /** Written while the shop charged no GST: what its prices hold now was decided when GST began. */
  withoutGst?: boolean
  /** The price is what the customer paid last; here is whether the line's own one includes GST. */
  remembered?: boolean
  /** The price and the discount are the shop's own, and not typed. */
  settled?: boolean
  serials?: readonly string[]
  refill?: number
  tradeFields?: TradeValues
}

const TEXTS = ['price', 'unit', 'unitFactor', 'discount', 'pct', 'free'] as const

/** Null for what is no line; a field of the wrong kind is left out. */
export function readLineForm(value: unknown): LineForm | null {
  if (!isValueObject(value)) return null
  const {
    productId,
    qty,
    priceIncludesTax,
    remembered,
    withoutGst,
    settled,
    serials,
    refill,
    tradeFields,
    unitPricePaise,
  } = value
  // The counter's name for it.
  const inclusive = value['inclusive'] ?? priceIncludesTax
  if (typeof productId !== 'string' || typeof qty !== 'string') return null
  const texts = TEXTS.flatMap((field) => {
    const text = value[field]
    return typeof text === 'string' && text !== '' ? [[field, text] as const] : []
  })
  return {
    productId,
    qty,
    // The counter keeps a price that is not the catalogue's as a number.
    ...(typeof unitPricePaise === 'number' && { price: paiseToInput(unitPricePaise) }),
    ...Object.fromEntries(texts),
    ...(typeof inclusive === 'boolean' && { inclusive }),
    ...(typeof remembered === 'boolean' && { remembered }),
    ...(withoutGst === true && { withoutGst }),
    ...(settled === true && { settled }),
    ...(Array.isArray(serials) && {
      serials: serials.filter((serial) => typeof serial === 'string'),
    }),
    ...(typeof refill === 'number' && { refill }),
    // Whoever wrote the line took them from a line.
    ...(isValueObject(tradeFields) && { tradeFields: tradeFields as TradeValues }),
  }
}
