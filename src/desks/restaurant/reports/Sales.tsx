/*
 * Draws three lists from one report: the best-selling dishes, the sales by hour with a bar for
 * each, and the sales by order type. Amounts stay in paise until formatPaise writes them, and the
 * three lists share the same words for an empty period.
 */
import { formatPaise } from '#/billing/units'
import { Lines } from '#/desks/kit/Lines'
import { tr, trf, trk } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import type { OrderType } from '../rules/statuses'
import type { RestaurantReport } from '../types/reports'

const MOST_DISHES = 15
const LONGEST_BAR = 12

/**
 * Keyed by every OrderType, so a type added there does not compile until it has words here.
 */
const TYPES: Readonly<Record<OrderType, string>> = {
  DINE_IN: trk('Dine-in'),
  TAKEAWAY: trk('Takeaway'),
  DELIVERY: trk('Delivery'),
}

/**
 * The best hour gets 12 blocks and the others their share: 5000 of 20000 paise gives 3. A tiny
 * share such as 100 of 20000 rounds to 0 and is raised to 1, so that an hour with orders still
 * shows a bar.
 */
const barOf = (paise: number, most: number): string =>
  '█'.repeat(Math.max(1, Math.round((paise / Math.max(1, most)) * LONGEST_BAR)))

/** What was eaten, when, and where. */
export function Sales({ report }: { report: RestaurantReport }) {
  const { bestSellers, byHour, byOrderType } = report
  const none = tr('No settled tables in this period.')
  // The 1 at the end keeps an empty list from giving -Infinity.
  const best = Math.max(...byHour.map(({ valuePaise }) => valuePaise), 1)
  return (
    <>
      <Section>{tr('Best-selling dishes')}</Section>
      <Lines
        items={bestSellers.slice(0, MOST_DISHES)}
        none={none}
        lineOf={({ name, quantity, valuePaise }) => ({
          title: name,
          right: dotted([quantity, formatPaise(valuePaise)]),
        })}
      />
      <Section>{tr('Sales by hour')}</Section>
      <Lines
        items={byHour.filter(({ orders }) => orders > 0)}
        none={none}
        lineOf={({ hour, orders, valuePaise }) => ({
          title: `${String(hour).padStart(2, '0')}:00`,
          sub: barOf(valuePaise, best),
          right: dotted([String(orders), formatPaise(valuePaise)]),
        })}
      />
      <Section>{tr('By order type')}</Section>
      <Lines
        items={byOrderType}
        none={none}
        lineOf={({ orderType, orders, valuePaise }) => ({
          title: tr(TYPES[orderType]),
          right: dotted([trf('{0} orders', orders), formatPaise(valuePaise)]),
        })}
      />
    </>
  )
}
