import { trf } from '../i18n/tr'
import type { PriceSlab } from './priceSlabs'
import { formatPaise } from './units'

/** "18% above ₹2,500": the rates that a dearer piece has. Empty where one rate holds for all. */
export const dearerRates = (slabs: readonly PriceSlab[] | null | undefined): string =>
  (slabs ?? [])
    .flatMap(({ rateBps }, at) => {
      const above = slabs?.[at - 1]?.upToPaise
      return above == null
        ? []
        : trf('{0}% above {1}', rateBps / 100, formatPaise(above).replace(/\.00$/, ''))
    })
    .join(', ')
