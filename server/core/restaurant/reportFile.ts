import { dayDigits } from '#/billing/dayDigits'
import type { FileFormat } from '#/books/reports/rules/reportTable'
import { shopDay, shopMinutes, textOfMinutes } from '#/desks/restaurant/rules/shopClock'
import type { RestaurantReport } from '#/desks/restaurant/types/reports'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { businessOf } from '../business/business'
import { tablesFile } from '../reports/tableFile'
import { restaurantReport } from './report'

const TYPE_WORDS = { DINE_IN: 'Dine-in', TAKEAWAY: 'Takeaway', DELIVERY: 'Delivery' } as const

const quantity = { label: 'Quantity' }
const ordered = { label: 'Orders' }
const amount = { label: 'Amount', money: true } as const

const cancelledAt = (time: string): string => {
  const at = Date.parse(time)
  return Number.isNaN(at) ? '' : `${dayDigits(shopDay(at))} ${textOfMinutes(shopMinutes(at))}`
}

const tablesOf = ({ bestSellers, byHour, byOrderType, tips = [], voids }: RestaurantReport) => [
  {
    title: 'Best-selling dishes',
    columns: [{ label: 'Dish' }, quantity, amount],
    rows: bestSellers.map((dish) => [dish.name, dish.quantity, dish.valuePaise]),
  },
  {
    title: 'Sales by hour',
    columns: [{ label: 'Hour' }, ordered, amount],
    rows: byHour.map(({ hour, orders, valuePaise }) => [
      textOfMinutes(hour * 60),
      orders,
      valuePaise,
    ]),
  },
  {
    title: 'By order type',
    columns: [{ label: 'Type' }, ordered, amount],
    rows: byOrderType.map(({ orderType, orders, valuePaise }) => [
      TYPE_WORDS[orderType],
      orders,
      valuePaise,
    ]),
  },
  {
    title: 'Tips for the staff',
    columns: [{ label: 'Day' }, { label: 'Waiter' }, amount],
    rows: tips.map(({ day, waiter, amountPaise }) => [dayDigits(day), waiter, amountPaise]),
  },
  {
    title: 'Cancelled dishes',
    columns: [{ label: 'Dish' }, quantity, { label: 'Reason' }, { label: 'When' }],
    rows: voids.map((dish) => [dish.name, dish.quantity, dish.reason, cancelledAt(dish.voidedAt)]),
  },
]

/** The same figures as on the screen, as a file. */
export function reportFile(shop: Shop, days: Days, format: FileFormat): Promise<Response> {
  const { tradeName, legalName } = businessOf(shop)
  return tablesFile({
    title: 'Restaurant reports',
    subtitle: `${tradeName || legalName} · ${dayDigits(days.from)} to ${dayDigits(days.to)}`,
    note: 'Menu value of settled tables, before discount and GST. Cancelled bills are left out and credit notes are taken off.',
    tables: tablesOf(restaurantReport(shop, days)),
    format,
  })
}
