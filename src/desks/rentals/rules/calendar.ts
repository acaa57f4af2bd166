import type { RentalCalendar } from './booking'
import { rentalIndiaDay } from './rental'

type Booking = RentalCalendar['items'][number]

/** The month before, this one and the two after: "2026-11". */
export function monthsAround(today: string): string[] {
  const [year = 0, month = 0] = today.split('-').map(Number)
  return [-1, 0, 1, 2].map((offset) => {
    const count = year * 12 + month - 1 + offset
    return `${Math.floor(count / 12)}-${String((count % 12) + 1).padStart(2, '0')}`
  })
}

/** The days of a month on which goods are out, each with its bookings. */
export function daysWithGoods(
  month: string,
  items: readonly Booking[],
): { day: string; bookings: Booking[] }[] {
  const [year = 0, number = 0] = month.split('-').map(Number)
  const last = new Date(Date.UTC(year, number, 0)).getUTCDate()
  const spans = items.map((booking) => ({
    booking,
    from: rentalIndiaDay(booking.start),
    to: rentalIndiaDay(booking.end),
  }))
  return Array.from({ length: last }, (_, at) => `${month}-${String(at + 1).padStart(2, '0')}`)
    .map((day) => ({
      day,
      bookings: spans.flatMap(({ booking, from, to }) => (from <= day && day <= to ? booking : [])),
    }))
    .filter(({ bookings }) => bookings.length > 0)
}
