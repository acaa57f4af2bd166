import { formatPaise } from '#/billing/units'
import type { VehicleDeal } from '../client'

/** What was booked, for whoever is told of it later. */
export const dealWords = ({ customerName, bookingPaise }: VehicleDeal): string =>
  `${customerName}, ${formatPaise(bookingPaise)}`
