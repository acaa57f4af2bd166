/*
 * Adds up freight, costs and profit over a span of days, by lorry, route or driver. Trips are
 * added first, each with the sums that the fleet's books give for it. Costs that belong to a lorry
 * but to no trip come after, so that they are not lost from the totals. Both passes feed the same
 * map of rows through add, and the totals are taken from the finished rows.
 */
import type { FleetProfitReport } from '#/desks/transport/fleet/records'
import type { Shop } from '../../frame/shop'
import { type Days, isWithin } from '../books/voucher'
import { hireOfNoTrip } from './hire'
import { fleetBooks, trips } from './trips'
import { drivers, vehicles } from './vehicles'

type Row = FleetProfitReport['rows'][number]

const NOT_ON_A_TRIP = 'Costs not on a trip'

/** What the lorries earned. A trip counts whole on the day on which it began. */
export function fleetProfit(
  shop: Shop,
  by: 'vehicle' | 'route' | 'driver',
  days: Days,
): FleetProfitReport {
  const books = fleetBooks(shop)
  // Serves twice: for the labels of the rows, and as the list of lorries to search for costs
  // outside trips.
  const fleet = new Map(
    vehicles(shop)
      .list()
      .map((vehicle) => [vehicle.id, vehicle.vehicleNo]),
  )
  const people = new Map(
    drivers(shop)
      .list()
      .map((driver) => [driver.id, driver.name]),
  )
  const rows = new Map<string, Row>()
  // Opens a row or adds to it, counting figures left out as 0. Profit is reckoned anew from the
  // sums: freight 40,000 and cost 25,000, then a further cost of 5,000, gives 10,000.
  const add = (key: string, label: string, part: Partial<Omit<Row, 'key' | 'label'>>) => {
    const before = rows.get(key)
    const sum = (name: 'trips' | 'lrs' | 'freightPaise' | 'costPaise') =>
      (before?.[name] ?? 0) + (part[name] ?? 0)
    const [freightPaise, costPaise] = [sum('freightPaise'), sum('costPaise')]
    rows.set(key, {
      key,
      label,
      trips: sum('trips'),
      lrs: sum('lrs'),
      freightPaise,
      costPaise,
      profitPaise: freightPaise - costPaise,
    })
  }

  for (const trip of trips(shop).list()) {
    if (!isWithin(trip.startDate, days)) continue
    const { freightPaise, costPaise } = books.sumsOf(trip)
    const part = { trips: 1, lrs: books.lrsOf(trip.id).length, freightPaise, costPaise }
    if (by === 'vehicle') add(trip.vehicleId, fleet.get(trip.vehicleId) ?? '', part)
    else if (by === 'driver') {
      // Trips without a driver share one row under the key "none".
      const name = people.get(trip.driverId ?? '')
      add(trip.driverId ?? 'none', name ?? 'No driver yet', part)
    } else {
      const route = `${trip.fromPlace} → ${trip.toPlace}`
      // The key ignores case, so "Pune → Nashik" and "PUNE → Nashik" share a row, labelled as the
      // last trip added spells it. The way back is a route of its own.
      add(route.toLowerCase(), route, part)
    }
  }
  // Insurance, repairs at home, a hire without a trip sheet: they are of a lorry and of no trip.
  for (const [vehicleId, vehicleNo] of fleet) {
    // With no trip to go by, the bill's own day decides whether its hire falls in the span.
    const hirePaise = hireOfNoTrip(
      books.hires.filter(({ day }) => isWithin(day, days)),
      vehicleId,
    )
    // The hire is the starting value of the sum, so it counts even when no expense is tagged with
    // this lorry.
    const costPaise = books
      .costsTagged(vehicleNo)
      .filter(({ day }) => isWithin(day, days))
      .reduce((sum, { totalPaise }) => sum + totalPaise, hirePaise)
    // Keeps lorries without such costs from adding empty rows.
    if (costPaise === 0) continue
    // By lorry, the cost joins the row of its trips or opens one with no trips. By route or driver
    // nobody can be charged with it, so the costs of the whole fleet share one row.
    if (by === 'vehicle') add(vehicleId, vehicleNo, { costPaise })
    else add('', NOT_ON_A_TRIP, { costPaise })
  }

  // The highest profit comes first and the worst loss last.
  const all = [...rows.values()].toSorted((a, b) => b.profitPaise - a.profitPaise)
  const total = (name: 'freightPaise' | 'costPaise' | 'profitPaise') =>
    all.reduce((sum, row) => sum + row[name], 0)
  return {
    rows: all,
    totals: {
      freightPaise: total('freightPaise'),
      costPaise: total('costPaise'),
      profitPaise: total('profitPaise'),
    },
  }
}
