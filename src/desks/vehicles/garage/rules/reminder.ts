/*
 * Builds the service reminder for a vehicle, and holds the number check and the km wording used
 * around it. The message states either the km reached or the due day, never both as the main
 * reason.
 */
import { tr, trf } from '#/i18n/tr'

const SHORTEST_NUMBER = 4

/** Whether a typed vehicle number is long enough to look for. */
export const regNoReady = (text: string): boolean =>
  text.replace(/[^A-Za-z0-9]/g, '').length >= SHORTEST_NUMBER

export const km = (count: number): string => trf('{0} km', count)

/**
 * Has the fields of a service row that the message needs, so a full ServiceDueRow can be passed as
 * it is.
 */
export interface DueVehicle {
  regNo: string
  customerName: string | null
  dueBy: 'km' | 'date'
  dueAtKm: number | null
  lastKm: number | null
  kmLeft: number | null
  overdue: boolean
}

/** The message that brings a vehicle back. */
export function reminderText(row: DueVehicle, dueDay: string, shop: string): string {
  const { regNo, dueAtKm, lastKm, kmLeft } = row
  // Being due by km isn't enough: with 500 km left the message still names the day, and with 0 or
  // -100 it names the km.
  const isReached = row.dueBy === 'km' && lastKm !== null && kmLeft !== null && kmLeft <= 0
  const byKm =
    isReached && dueAtKm !== null
      ? trf(
          'Your vehicle {0} has done {1} and is due for a service at {2}.',
          ...([regNo, km(lastKm), km(dueAtKm)] as const),
        )
      : null
  const byDay = row.overdue
    ? trf('Your vehicle {0} was due for a service on {1}.', regNo, dueDay)
    : trf('Your vehicle {0} is due for a service on {1}.', regNo, dueDay)
  // Lines that don't apply are false and get filtered out before joining. The line on the km limit
  // is added only when the day is the main reason, since the km sentence already names that limit.
  return [
    trf('Hello {0},', row.customerName ?? tr('Customer')),
    byKm ?? byDay,
    !byKm && dueAtKm !== null && trf('Or at {0}, whichever comes first.', km(dueAtKm)),
    tr('Please book your service with us.'),
    shop ? trf('Thank you — {0}', shop) : tr('Thank you'),
  ]
    .filter(Boolean)
    .join('\n')
}
