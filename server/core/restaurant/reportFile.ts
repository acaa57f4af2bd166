/*
 * Turns a shop's restaurant figures for a span of days into a file of five tables. reportFile
 * fetches the report, tablesOf lays each part out as a title, columns and rows, and tablesFile
 * makes the response in the wanted format. Titles and labels go through tr in the paper's
 * language, while dish names, waiters and reasons pass as they were stored. Amounts remain in
 * paise the whole way.
 */
import { dayDigits } from '#/billing/dayDigits'
import type { FileFormat } from '#/books/reports/rules/reportTable'
import { shopDay, shopMinutes, textOfMinutes } from '#/desks/restaurant/rules/shopClock'
import type { RestaurantReport } from '#/desks/restaurant/types/reports'
import type { PaperLanguage } from '#/i18n/languageOf'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { businessOf } from '../business/business'
import { tablesFile } from '../reports/tableFile'
import { restaurantReport } from './report'

const TYPE_WORDS = { DINE_IN: 'Dine-in', TAKEAWAY: 'Takeaway', DELIVERY: 'Delivery' } as const

const cancelledAt = (time: string): string => {
  // A time that cannot be read gives NaN, and then an empty cell rather than a broken date.
  const at = Date.parse(time)
  return Number.isNaN(at) ? '' : `${dayDigits(shopDay(at))} ${textOfMinutes(shopMinutes(at))}`
}

function tablesOf(report: RestaurantReport, { tr }: PaperLanguage) {
  // A report without tips still gets its tips table, with headings and no rows.
  const { bestSellers, byHour, byOrderType, tips = [], voids } = report
  const column = (label: string) => ({ label: tr(label) })
  const [dish, quantity, orders] = [column('Dish'), column('Quantity'), column('Orders')]
  const amount = { ...column('Amount'), money: true }
  // Cells are matched to columns by position alone, so a column moved here has to move in its rows
  // too. The hour is turned into minutes first: 13 becomes 780 for textOfMinutes.
  return [
    {
      title: tr('Best-selling dishes'),
      columns: [dish, quantity, amount],
      rows: bestSellers.map((one) => [one.name, one.quantity, one.valuePaise]),
    },
    {
      title: tr('Sales by hour'),
      columns: [column('Hour'), orders, amount],
      rows: byHour.map((one) => [textOfMinutes(one.hour * 60), one.orders, one.valuePaise]),
    },
    {
      title: tr('By order type'),
      columns: [column('Type'), orders, amount],
      rows: byOrderType.map((one) => [tr(TYPE_WORDS[one.orderType]), one.orders, one.valuePaise]),
    },
    {
      title: tr('Tips for the staff'),
      columns: [column('Day'), column('Waiter'), amount],
      rows: tips.map((one) => [dayDigits(one.day), one.waiter, one.amountPaise]),
    },
    {
      title: tr('Cancelled dishes'),
      columns: [dish, quantity, column('Reason'), column('When')],
      rows: voids.map((one) => [one.name, one.quantity, one.reason, cancelledAt(one.voidedAt)]),
    },
  ]
}

/** The same figures as on the screen, as a file. */
export function reportFile(
  shop: Shop,
  days: Days,
  format: FileFormat,
  language: PaperLanguage,
): Promise<Response> {
  const { tradeName, legalName } = businessOf(shop)
  const { tr, trf } = language
  const period = trf('{0} to {1}', dayDigits(days.from), dayDigits(days.to))
  return tablesFile({
    title: tr('Restaurant reports'),
    subtitle: `${tradeName || legalName} · ${period}`,
    note: [
      'Menu value of settled tables, before discount and GST',
      'Cancelled bills are left out and credit notes are taken off.',
    ]
      .map((text) => tr(text))
      .join(' · '),
    tables: tablesOf(restaurantReport(shop, days), language),
    format,
  })
}
