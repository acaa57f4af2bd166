import { indiaClock } from '#/billing/indiaDay'
import { dayLabel } from '#/billing/upcomingRate'
import { formatPaise } from '#/billing/units'
import type { RentalSlipKind } from '#/desks/rentals/rules/booking'
import { rentalIndiaDay } from '#/desks/rentals/rules/rental'
import type { Shop } from '../../frame/shop'
import { type PaperRow, paperFile } from '../mandi/paper'
import { sentRental } from './sentRental'

type Sent = ReturnType<typeof sentRental>

const timeText = (at: string | null | undefined): string =>
  at ? `${dayLabel(rentalIndiaDay(at))}, ${indiaClock(at)}` : ''

/** A line that would be empty is left out. */
const rowsOf = (rows: readonly (readonly [label: string, value: string | null | undefined])[]) =>
  rows.flatMap(([label, value]): PaperRow[] => (value ? [{ label, value }] : []))

const goodsOf = ({ lines }: Sent): PaperRow[] =>
  lines.map(({ name, description, quantity }) => ({
    label: [name ?? 'Item', description].filter(Boolean).join(', '),
    value: quantity,
    strong: true,
  }))

const countedOf = ({ lines }: Sent): PaperRow[] =>
  lines.map(({ name, quantity, back, damaged, missing }) => ({
    label: `${name ?? 'Item'} × ${quantity}`,
    value: `${back ?? '0'} / ${damaged ?? '0'} / ${missing ?? '0'}`,
  }))

const depositRow = ({ depositHeldPaise }: Sent) =>
  ['Deposit held', depositHeldPaise > 0 ? formatPaise(depositHeldPaise) : null] as const

const SLIPS: Readonly<
  Record<RentalSlipKind, { title: string; tables: (rental: Sent) => PaperRow[][]; isTag?: true }>
> = {
  // Hangs on the goods: whoever scans it has the booking open.
  tag: { title: 'Rental', isTag: true, tables: (rental) => [goodsOf(rental)] },
  dispatch: {
    title: 'Dispatch slip',
    tables: (rental) => [
      goodsOf(rental),
      rowsOf([
        ['Goes out', timeText(rental.outAt)],
        ['Venue', rental.siteAddress],
        ['Vehicle no.', rental.vehicleNo],
        ['Driver', [rental.driverName, rental.driverPhone].filter(Boolean).join(', ')],
        depositRow(rental),
        ['Note', rental.notes],
      ]),
    ],
  },
  return: {
    title: 'Return slip',
    tables: (rental) => [
      [{ label: 'Item', value: 'Back / damaged / missing', strong: true }, ...countedOf(rental)],
      rowsOf([
        ['Went out', timeText(rental.outAt)],
        ['Came back', timeText(rental.returnedAt)],
        depositRow(rental),
        ['Note', rental.returnNote],
      ]),
    ],
  },
}

export function rentalSlip(shop: Shop, id: string, kind: RentalSlipKind): Response {
  const rental = sentRental(shop, id)
  const { title, tables, isTag } = SLIPS[kind]
  return paperFile(
    shop,
    {
      title: `${title} ${rental.number}`,
      about: [
        [rental.customerName, rental.customerPhone].filter(Boolean).join(', '),
        `Due back: ${timeText(rental.dueBackAt)}`,
      ],
      tables: tables(rental),
      ...(isTag ? { code: rental.number } : { sign: 'Received by' }),
    },
    'A5',
  )
}
