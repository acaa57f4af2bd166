/*
 * Prints the papers of a vehicle booking. The kind picks a title and a row builder from one table;
 * the rows common to all kinds go on top, and `deskSlip` makes the response, with the language
 * passed on as `signedIn`.
 */
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { type DealPaper, PDI_CHECKS, vehicleName } from '#/desks/vehicles/deals/rules/deal'
import { PDI_WORDS } from '#/desks/vehicles/deals/rules/words'
import type { PaperLanguage } from '#/i18n/languageOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { deskSlip } from '../papers/deskSlip'
import type { Row } from '../papers/rowsHtml'
import { type Deal, saleBillNumberOf } from './deals'

/**
 * Null and zero both give null: a kit item without a price shows no amount.
 */
const money = (paise: number | null): string | null => (paise ? formatPaise(paise) : null)

/**
 * With `onlyFitted`, items not yet fitted are left out and the rest say so in place of a price. Of
 * two items with one fitted, the booking slip lists both with prices, the delivery note one.
 */
const kitRows = ({ kit }: Deal, onlyFitted: boolean, { tr }: PaperLanguage): Row[] =>
  kit
    .filter(({ fitted }) => fitted || !onlyFitted)
    .map(({ name, qty, pricePaise }) => [
      `${name} × ${qty}`,
      onlyFitted ? tr('Fitted') : money(pricePaise),
    ])

/**
 * Goes through the fixed list of checks and not through what was ticked, so a check still to be
 * done appears with an empty box.
 */
const checkRows = ({ pdi }: Deal, { tr }: PaperLanguage): Row[] =>
  PDI_CHECKS.map((check) => [tr(PDI_WORDS[check]), pdi.includes(check) ? tr('OK') : '☐'])

type Rows = (deal: Deal, language: PaperLanguage) => readonly Row[]

/**
 * The `Record` over `DealPaper` makes the compiler ask for an entry here when a kind is added.
 */
const PAPERS: Readonly<
  Record<DealPaper, { title: (language: PaperLanguage) => string; rows: Rows }>
> = {
  'booking-slip': {
    title: ({ tr }) => tr('Booking slip'),
    rows: (deal, language) => {
      const { tr } = language
      return [
        [tr('Booked on'), dayDigits(deal.bookedOn)],
        [tr('Expected delivery'), deal.expectedOn && dayDigits(deal.expectedOn)],
        [tr('On-road price'), money(deal.onRoadPaise)],
        [tr('Booking amount received'), money(deal.bookingPaise)],
        [tr('Financer'), deal.financer],
        ...kitRows(deal, false, language),
      ]
    },
  },
  inspection: { title: ({ tr }) => tr('Pre-delivery inspection'), rows: checkRows },
  'delivery-note': {
    title: ({ tr }) => tr('Delivery note'),
    rows: (deal, language) => [
      [language.tr('Sale bill no.'), deal.invoiceNumber],
      ...checkRows(deal, language),
      ...kitRows(deal, true, language),
    ],
  },
}

/** A paper that the customer takes along, or signs. */
export function dealPaper(
  shop: Shop,
  deal: Saved<Deal>,
  kind: DealPaper,
  language: PaperLanguage,
): Response {
  const { tr } = language
  const { title, rows } = PAPERS[kind]
  const head: readonly Row[] = [
    [tr('Booking no.'), deal.orderNo],
    [tr('Customer'), [deal.customerName, deal.customerPhone].filter(Boolean).join(', ')],
    [tr('Address'), deal.customerAddress],
    [tr('Vehicle'), vehicleName(deal)],
    [tr('Chassis no.'), deal.chassisNo],
  ]
  // The stored number may be that of a bill since cancelled, for which `saleBillNumberOf` gives
  // null. Only this copy carries the result; the saved booking stays as it is.
  const today = { ...deal, invoiceNumber: saleBillNumberOf(shop, deal) }
  const all = [...head, ...rows(today, language)]
  return deskSlip(shop, title(language), all, { signedIn: language })
}
