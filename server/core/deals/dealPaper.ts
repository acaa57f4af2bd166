import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import {
  type DealPaper,
  PDI_CHECKS,
  type PdiCheck,
  vehicleName,
} from '#/desks/vehicles/deals/rules/deal'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business'
import { pdfOf } from '../papers/browserPaper'
import { type Row, rowsHtml } from '../papers/rowsHtml'
import type { Deal } from './deals'

const STYLE = `@page { size: A5; margin: 12mm; } body { font: 13px sans-serif; }
h1 { font-size: 1.4em; } table { border-collapse: collapse; width: 100%; margin: 10px 0; }
td { padding: 5px 8px 5px 0; border-bottom: 1px solid #ddd; vertical-align: top; } .n { text-align: right; }
.sign { display: flex; justify-content: space-between; margin-top: 48px; }`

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
  const { tradeName, legalName, address, gstin } = businessOf(shop)
  const { title, rows } = PAPERS[kind]
  const head: readonly Row[] = [
    ['Booking no.', deal.orderNo],
    ['Customer', [deal.customerName, deal.customerPhone].filter(Boolean).join(', ')],
    ['Address', deal.customerAddress],
    ['Vehicle', vehicleName(deal)],
    ['Chassis no.', deal.chassisNo],
  ]
  const shopLines = [address, gstin && `GSTIN ${gstin}`]
    .flatMap((line) => (line ? `<div>${escapeHtml(line)}</div>` : []))
    .join('')
  const html = `<!doctype html><html><head><meta charset="utf-8"><style>${STYLE}</style></head>
<body><b>${escapeHtml(tradeName || legalName)}</b>${shopLines}<h1>${title}</h1><table>${rowsHtml([...head, ...rows(deal)])}</table>
<div class="sign"><span>Customer</span><span>For ${escapeHtml(tradeName || legalName)}</span></div></body></html>`
  return pdfOf(html)
}
