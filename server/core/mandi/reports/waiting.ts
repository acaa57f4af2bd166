/*
 * Shows what is still open as of today: unsettled lots and unbilled sales by age band, and money
 * due to farmers by its due day. Both reports first attach an age or a state to each item, then
 * derive groups and totals from those lists. Due days are compared as text, which needs them
 * written as year, month, day.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { lotLabel } from '#/desks/mandi/rules/lotRules'
import { milliText } from '#/desks/mandi/rules/quantities'
import type { MandiAgeing, PattisDue } from '#/desks/mandi/types/reports'
import type { Shop } from '#server/frame/shop'
import { lotsWhere, withSales } from '../lots'
import { namesFor } from '../names'
import { farmerDues } from '../owedToFarmers'
import { findSales } from '../saleList'
import { MOST_ROWS } from './read'

/**
 * The upper bounds are inclusive and must rise, since the first that fits wins: 5 days fails 3 and
 * fits 7, so it lands at index 1. Infinity at the end catches whatever is older.
 */
const BANDS = [
  ['Up to 3 days', 3],
  ['4 to 7 days', 7],
  ['8 to 15 days', 15],
  ['16 to 30 days', 30],
  ['More than 30 days', Infinity],
] as const

const bandOf = (days: number): number => BANDS.findIndex(([, last]) => days <= last)

/** Lots that no patti has settled, and sales that no bill has asked for, by how long they lie. */
export function ageing(shop: Shop): MandiAgeing {
  const asOf = indiaDay(shop.db.now())
  // A day still to come, or one for which daysBetween gives no result, counts as age 0.
  const age = (since: string): number => Math.max(0, daysBetween(since, asOf) ?? 0)
  const names = namesFor(shop)
  const lots = withSales(shop, lotsWhere(shop, { end: 'OPEN' })).map((one) => ({
    ...one,
    ageDays: age(one.lot.arrivalDate),
  }))
  const unbilled = findSales(shop, { state: 'unbilled' }).map((sale) => ({
    ...sale,
    ageDays: age(sale.saleDate),
  }))
  const soldPaise = (some: typeof lots) => sumOf(some, ({ sold }) => sold.paise)
  const valueOf = (some: typeof unbilled) => sumOf(some, ({ amountPaise }) => amountPaise)
  return {
    asOf,
    truncated: lots.length > MOST_ROWS,
    bands: BANDS.map(([label], at) => {
      // Bands count the whole list, including lots beyond MOST_ROWS that the table leaves out.
      const own = lots.filter(({ ageDays }) => bandOf(ageDays) === at)
      const sold = unbilled.filter(({ ageDays }) => bandOf(ageDays) === at)
      return {
        label,
        lots: own.length,
        soldPaise: soldPaise(own),
        sales: sold.length,
        unbilledPaise: valueOf(sold),
      }
    }),
    lots: lots.slice(0, MOST_ROWS).map(({ lot, sold, state, ageDays }) => ({
      label: lotLabel(lot.lotNo),
      arrivalDate: lot.arrivalDate,
      ageDays,
      status: state,
      farmerName: names.party(lot.contactId).name,
      produce: names.produce(lot.productId),
      bags: lot.bags,
      unit: lot.unit,
      netQty: milliText(lot.netMilli),
      soldValuePaise: sold.paise,
    })),
    unbilledByBuyer: [...Map.groupBy(unbilled, ({ contactId }) => contactId)].map(
      ([contactId, own]) => ({
        buyerName: names.party(contactId).name,
        sales: own.length,
        valuePaise: valueOf(own),
        oldestDays: Math.max(...own.map((one) => one.ageDays)),
      }),
    ),
    totals: {
      lots: lots.length,
      soldNotSettledPaise: soldPaise(lots),
      unbilledSales: unbilled.length,
      unbilledPaise: valueOf(unbilled),
    },
  }
}

type DueState = PattisDue['rows'][number]['state']

/** What is to be paid to farmers, by the day on which each has agreed to wait for it. */
export function pattisDue(shop: Shop, ahead: number): PattisDue {
  const today = indiaDay(shop.db.now())
  // With today the 10th and 7 days ahead, the 17th is UPCOMING and the 18th is LATER. If no last
  // day can be worked out, today stands in and nothing is UPCOMING.
  const last = addDays(today, ahead) ?? today
  const stateOf = (dueDay: string): DueState => {
    if (dueDay < today) return 'OVERDUE'
    if (dueDay === today) return 'TODAY'
    return dueDay <= last ? 'UPCOMING' : 'LATER'
  }
  const rows = farmerDues(shop)
    .map((due) => ({
      ...due,
      state: stateOf(due.dueDay),
      overdueDays: Math.max(0, daysBetween(due.dueDay, today) ?? 0),
    }))
    .toSorted((a, b) => (a.dueDay === b.dueDay ? 0 : a.dueDay < b.dueDay ? -1 : 1))
  const due = (...states: DueState[]) =>
    sumOf(
      rows.filter(({ state }) => states.includes(state)),
      ({ duePaise }) => duePaise,
    )
  // Overdue amounts fall together under null, whatever their day, and come first because the rows
  // are already sorted by due day. LATER ones get no group here, though they do count in the total
  // due.
  const byDay = Map.groupBy(
    rows.filter(({ state }) => state !== 'LATER'),
    ({ state, dueDay }) => (state === 'OVERDUE' ? null : dueDay),
  )
  return {
    today,
    ahead,
    rows,
    totals: {
      duePaise: sumOf(rows, ({ duePaise }) => duePaise),
      overduePaise: due('OVERDUE'),
      todayPaise: due('TODAY'),
      upcomingPaise: due('UPCOMING'),
    },
    days: [...byDay].map(([day, own]) => ({
      day,
      pattis: own.length,
      duePaise: sumOf(own, ({ duePaise }) => duePaise),
    })),
  }
}
