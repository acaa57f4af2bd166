/*
 * Prints the papers that go with a booking: a tag, a dispatch slip and a return slip. `rentalSlip`
 * loads the booking as its page shows it, lets the builder for the wanted kind turn it into titled
 * tables, and hands these to `paperFile` with the customer and due date on top. The builders read
 * no records themselves, so whatever a slip prints must first be in `sentRental`.
 */
import { dayDigits } from '#/billing/dayDigits'
import { indiaClock } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { RentalSlipKind } from '#/desks/rentals/rules/booking'
import { rentalIndiaDay } from '#/desks/rentals/rules/rental'
import type { PaperLanguage } from '#/i18n/languageOf'
import type { Shop } from '../../frame/shop'
import { type PaperRow, paperFile } from '../mandi/paper'
import { sentRental } from './sentRental'

type Sent = ReturnType<typeof sentRental>
type Tr = PaperLanguage['tr']

/**
 * A missing moment gives empty text, which `rowsOf` drops: a return slip printed before the return
 * has no "Came back" row.
 */
const timeText = (at: string | null | undefined): string =>
  at ? `${dayDigits(rentalIndiaDay(at))}, ${indiaClock(at)}` : ''

/** A line that would be empty is left out. */
const rowsOf = (rows: readonly (readonly [label: string, value: string | null | undefined])[]) =>
  rows.flatMap(([label, value]): PaperRow[] => (value ? [{ label, value }] : []))

const goodsOf = ({ lines }: Sent, tr: Tr): PaperRow[] =>
  lines.map(({ name, description, quantity }) => ({
    label: [name ?? tr('Item'), description].filter(Boolean).join(', '),
    value: quantity,
    strong: true,
  }))

/**
 * The order must match the heading in the `return` slip: 28 back, 1 damaged and 1 missing print as
 * "28 / 1 / 1". Lines not counted yet print zeros.
 */
const countedOf = ({ lines }: Sent, tr: Tr): PaperRow[] =>
  lines.map(({ name, quantity, back, damaged, missing }) => ({
    label: `${name ?? tr('Item')} × ${quantity}`,
    value: `${back ?? '0'} / ${damaged ?? '0'} / ${missing ?? '0'}`,
  }))

/**
 * With nothing held the value is null, so `rowsOf` leaves the row out instead of printing a zero.
 */
const depositRow = ({ depositHeldPaise }: Sent, tr: Tr) =>
  [tr('Deposit held'), depositHeldPaise > 0 ? formatPaise(depositHeldPaise) : null] as const

interface Slip {
  title: string
  tables: PaperRow[][]
  isTag?: true
}

/**
 * Being a `Record` over the kinds, this does not compile until a newly added kind has its builder.
 */
const SLIPS: Readonly<Record<RentalSlipKind, (rental: Sent, tr: Tr) => Slip>> = {
  // Hangs on the goods: whoever scans it has the booking open.
  tag: (rental, tr) => ({ title: tr('Rental'), isTag: true, tables: [goodsOf(rental, tr)] }),
  dispatch: (rental, tr) => ({
    title: tr('Dispatch slip'),
    tables: [
      goodsOf(rental, tr),
      rowsOf([
        [tr('Goes out'), timeText(rental.outAt)],
        [tr('Venue'), rental.siteAddress],
        [tr('Vehicle no.'), rental.vehicleNo],
        [tr('Driver'), [rental.driverName, rental.driverPhone].filter(Boolean).join(', ')],
        depositRow(rental, tr),
        [tr('Note'), rental.notes],
      ]),
    ],
  }),
  return: (rental, tr) => ({
    title: tr('Return slip'),
    tables: [
      [
        { label: tr('Item'), value: tr('Back / damaged / missing'), strong: true },
        ...countedOf(rental, tr),
      ],
      rowsOf([
        [tr('Went out'), timeText(rental.outAt)],
        [tr('Came back'), timeText(rental.returnedAt)],
        depositRow(rental, tr),
        [tr('Note'), rental.returnNote],
      ]),
    ],
  }),
}

export function rentalSlip(
  shop: Shop,
  id: string,
  kind: RentalSlipKind,
  { tr }: PaperLanguage,
): Response {
  const rental = sentRental(shop, id)
  // `isTag` decides the foot of the paper: a tag gets the booking's number as `code`, the others
  // get `sign`.
  const { title, tables, isTag } = SLIPS[kind](rental, tr)
  return paperFile(
    shop,
    {
      title: `${title} ${rental.number}`,
      about: [
        [rental.customerName, rental.customerPhone].filter(Boolean).join(', '),
        `${tr('Due back')}: ${timeText(rental.dueBackAt)}`,
      ],
      tables,
      ...(isTag ? { code: rental.number } : { sign: tr('Received by') }),
    },
    'A5',
  )
}
