import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import {
  type DealPaper,
  PDI_CHECKS,
  type PdiCheck,
  vehicleName,
} from '#/desks/vehicles/deals/rules/deal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { deskSlip } from '../papers/deskSlip'
import type { Row } from '../papers/rowsHtml'
import { type Deal, saleBillNumberOf } from './deals'

const CHECK_WORDS: Readonly<Record<PdiCheck, string>> = {
  battery: 'Battery',
  tyres: 'Tyres and air',
  fuel: 'Fuel',
  toolkit: 'Toolkit and jack',
  keys: 'Both keys',
  manual: 'Manual and service book',
  plate: 'Number plate',
  clean: 'Washed and clean',
}

const money = (paise: number | null): string | null => (paise ? formatPaise(paise) : null)

const kitRows = ({ kit }: Deal, onlyFitted: boolean): Row[] =>
  kit
    .filter(({ fitted }) => fitted || !onlyFitted)
    .map(({ name, qty, pricePaise }) => [
      `${name} × ${qty}`,
      onlyFitted ? 'Fitted' : money(pricePaise),
    ])

const PAPERS: Readonly<Record<DealPaper, { title: string; rows: (deal: Deal) => readonly Row[] }>> =
  {
    'booking-slip': {
      title: 'Booking slip',
      rows: (deal) => [
        ['Booked on', dayDigits(deal.bookedOn)],
        ['Expected delivery', deal.expectedOn && dayDigits(deal.expectedOn)],
        ['On-road price', money(deal.onRoadPaise)],
        ['Booking amount received', money(deal.bookingPaise)],
        ['Financer', deal.financer],
        ...kitRows(deal, false),
      ],
    },
    inspection: {
      title: 'Pre-delivery inspection',
      rows: (deal) =>
        PDI_CHECKS.map(
          (check) => [CHECK_WORDS[check], deal.pdi.includes(check) ? 'OK' : '☐'] as const,
        ),
    },
    'delivery-note': {
      title: 'Delivery note',
      rows: (deal) => [
        ['Sale bill', deal.invoiceNumber],
        ...PDI_CHECKS.map(
          (check) => [CHECK_WORDS[check], deal.pdi.includes(check) ? 'OK' : '☐'] as const,
        ),
        ...kitRows(deal, true),
      ],
    },
  }

/** A paper that the customer takes along, or signs. */
export function dealPaper(shop: Shop, deal: Saved<Deal>, kind: DealPaper): Response {
  const { title, rows } = PAPERS[kind]
  const head: readonly Row[] = [
    ['Booking no.', deal.orderNo],
    ['Customer', [deal.customerName, deal.customerPhone].filter(Boolean).join(', ')],
    ['Address', deal.customerAddress],
    ['Vehicle', vehicleName(deal)],
    ['Chassis no.', deal.chassisNo],
  ]
  const today = { ...deal, invoiceNumber: saleBillNumberOf(shop, deal) }
  return deskSlip(shop, title, [...head, ...rows(today)], { isSigned: true })
}
