import { TABLE_SERVICE_SAC } from '#/billing/tableService'
import { restaurantRateBps } from './restaurantRate'

/** The code that a new dish starts with: it is a service. */
export const DISH_SAC = TABLE_SERVICE_SAC

interface NewItem {
  editing: boolean
  variant: boolean
  /** The code that whoever opens the form knows already. */
  givenHsn: string | null | undefined
  /** With or without credit on purchases, as far as the shop has chosen. */
  itcScheme?: string | null | undefined
}

/** What a new dish starts with: it is a service, at the restaurant's own rate. */
export const dishStart = (
  trade: string | null,
  { editing, variant, givenHsn, itcScheme }: NewItem,
): { hsn: string; gstBps: number } | null =>
  trade === 'restaurant' && !editing && !variant && !givenHsn?.trim()
    ? { hsn: DISH_SAC, gstBps: restaurantRateBps(itcScheme) }
    : null
