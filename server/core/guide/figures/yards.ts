import { addDays } from '#/billing/lawDays'
import { nameOfUnit } from '#/desks/realty/rules/unitWords'
import { isOnItsWay } from '#/desks/transport/courier/rules/parcel'
import { type Parcel, parcels } from '../../courier/parcels'
import type { Saved } from '../../../frame/records'
import { type Days, isWithin } from '../../books/voucher'
import { costToMake, recipeFor, sentPlan } from '../../factory/recipes'
import { ordersToSend } from '../../factory/workOrders'
import { fleetProfit } from '../../fleet/profit'
import { trips } from '../../fleet/trips'
import { vehicles } from '../../fleet/vehicles'
import { listChallans } from '../../jobwork/challans'
import { lotsWhere, withSales } from '../../mandi/lots'
import { rateBoard } from '../../mandi/rateBoard'
import { commissionByProduce } from '../../mandi/reports/commissionEarned'
import { orders } from '../../orders/salesOrders'
import { products } from '../../items/items'
import { projectProfit } from '../../projects/profit'
import { projects } from '../../projects/projects'
import { retentionRegister } from '../../projects/registers'
import { stagesDue } from '../../realty/stagesDue'
import { units } from '../../realty/units'
import { lots as storageLots, ledgers, sentLot } from '../../storage/lots'
import { lorryReceipts } from '../../transport/lorryReceipts'
import { answer, type Asked, say } from '../Asked'
import { numberIn } from '../read/documents'
import { mentionsIn } from '../read/mentions'
import { partyOf, theParty } from '../read/party'
import { periodIn, shortDay, spanText } from './periods'
import { ofItems, ofParty, partyName } from './said'
import { type Figure, figure, listed, priced, rupees, told } from './told'

const isSentIn =
  (days: Days) =>
  ({ bookedOn, status }: Saved<Parcel>): boolean =>
    status !== 'CANCELLED' && isWithin(bookedOn, days)

const GOODS_ON_ROAD = {
  undelivered: figure('billing.read', (asked) => {
    const { shop } = asked
    const loads = lorryReceipts(shop)
      .list({ newestFirst: true })
      .filter(({ status }) => status === 'BOOKED' || status === 'IN_TRANSIT')
      .map((lr) => `${lr.number} · ${lr.fromPlace} – ${lr.toPlace}`)
    const sent = parcels(shop)
      .list({ newestFirst: true })
      .filter(isOnItsWay)
      .map(
        ({ number, consignorContactId }) => `${number} · ${partyName(asked, consignorContactId)}`,
      )
    return listed(asked, 'undelivered', [...loads, ...sent])
  }),
  unbilled: figure('billing.read', (asked) => {
    const rows = lorryReceipts(asked.shop)
      .list({ newestFirst: true })
      .filter(({ status, invoiceId }) => status !== 'CANCELLED' && !invoiceId)
      .map((lr) => `${lr.number} · ${partyName(asked, lr.consignorContactId)}`)
    return listed(asked, 'unbilled', rows)
  }),
  truckWhere: figure('billing.read', (asked) => {
    const number = asked.said.facts.vehicle?.replaceAll(/[\s-]/g, '')
    const fleet = new Map(
      vehicles(asked.shop)
        .list()
        .map((one) => [one.id, one.vehicleNo]),
    )
    const onRoad = trips(asked.shop)
      .list({ newestFirst: true })
      .flatMap(({ vehicleId, tripNo, startDate }) => {
        const own = fleet.get(vehicleId)
        return !own || (number && own !== number)
          ? []
          : `${own} · ${tripNo} · ${shortDay(asked, startDate)}`
      })
    const loads = lorryReceipts(asked.shop)
      .list({ newestFirst: true })
      .filter(({ vehicleNo }) => number && vehicleNo?.replaceAll(/[\s-]/g, '') === number)
      .map((lr) => `${lr.number} · ${lr.fromPlace} – ${lr.toPlace}`)
    return listed(asked, 'truckWhere', [...onRoad, ...loads], number)
  }),
  truckProfit: figure('reports.read', (asked) => {
    const days = periodIn(asked, 'month')
    const rows = fleetProfit(asked.shop, 'vehicle', days).rows.map(
      ({ label, profitPaise }) => `${label}: ${rupees(profitPaise)}`,
    )
    return priced(asked, 'truckProfit', rows, spanText(asked, days))
  }),
  parcelWhere: figure('billing.read', (asked) => {
    const number = numberIn(asked.said)
    const rows = parcels(asked.shop)
      .list({ newestFirst: true })
      .filter((one) => !number || one.number.endsWith(number))
      .map((one) => `${one.number} · ${one.status}`)
    return listed(asked, 'parcelWhere', rows, number)
  }),
  parcelsSent: figure('billing.read', (asked) => {
    const days = periodIn(asked)
    const sent = parcels(asked.shop).list().filter(isSentIn(days))
    return told(asked, 'parcelsSent', sent.length, spanText(asked, days))
  }),
  parcelsOf: figure('billing.read', (asked) =>
    ofParty(asked, ({ id, party }) => {
      const days = periodIn(asked, 'month')
      const sent = parcels(asked.shop)
        .list({ where: { consignorContactId: id } })
        .filter(isSentIn(days))
      return told(asked, 'parcelsOf', sent.length, party.displayName)
    }),
  ),
} as const satisfies Record<string, Figure>

const YARD = {
  arrivals: figure('billing.read', (asked) => {
    const { from } = periodIn(asked)
    const came = lotsWhere(asked.shop, { day: from }).filter(
      ({ cancelReason, carriedFromLotId }) => cancelReason === null && carriedFromLotId === null,
    )
    const rows = came.map(
      ({ contactId, productId, bags }) =>
        `${partyName(asked, contactId)} · ${products(asked.shop).find(productId)?.name ?? ''} · ${bags}`,
    )
    return listed(asked, 'arrivals', rows, shortDay(asked, from))
  }),
  unsoldLots: figure('billing.read', (asked) => {
    const rows = withSales(asked.shop, lotsWhere(asked.shop, { end: 'OPEN' }))
      .filter(({ leftMilli }) => leftMilli > 0)
      .map(
        ({ lot: { contactId, productId }, leftMilli }) =>
          `${partyName(asked, contactId)} · ${products(asked.shop).find(productId)?.name ?? ''} · ${leftMilli / 1000}`,
      )
    return listed(asked, 'unsoldLots', rows)
  }),
  dayPrices: figure('catalog.read', (asked) => {
    const board = rateBoard(asked.shop, undefined).items.map(
      ({ produce, lastRatePaise }) => `${produce}: ${rupees(lastRatePaise)}`,
    )
    const own = products(asked.shop)
      .list({ where: { isActive: true } })
      .map(({ name, sellingPricePaise }) => `${name}: ${rupees(sellingPricePaise ?? 0)}`)
    return priced(asked, 'dayPrices', board.length > 0 ? board : own)
  }),
  ownCommission: figure('reports.read', (asked) => {
    const days = periodIn(asked, 'month')
    const { totals } = commissionByProduce(asked.shop, days)
    return told(asked, 'ownCommission', rupees(totals.totalPaise), spanText(asked, days))
  }),
  storeFree: figure('billing.read', (asked) => {
    const inside = storedIn(asked).reduce((sum, { bagsBalance }) => sum + bagsBalance, 0)
    return told(asked, 'storeFree', inside)
  }),
  storeOldest: figure('billing.read', (asked) =>
    listed(asked, 'storeOldest', storedIn(asked).map(lotText)),
  ),
  stored: figure('billing.read', (asked) => {
    const who = theParty(partyOf(asked.said, asked.names, 'any', undefined, true))
    const own = storedIn(asked).filter((lot) => !who || lot.depositorContactId === who.id)
    return listed(asked, 'stored', own.map(lotText), who?.party.displayName)
  }),
} as const satisfies Record<string, Figure>

/** The oldest first. */
function storedIn({ shop }: Asked) {
  const ledger = ledgers(shop)
  return storageLots(shop)
    .list({ where: { status: 'OPEN' } })
    .map((lot) => sentLot(shop, lot, { ledger: ledger(lot) }))
    .filter(({ bagsBalance }) => bagsBalance > 0)
}

const lotText = ({ depositorName, commodity, bagsBalance }: ReturnType<typeof storedIn>[number]) =>
  `${depositorName} · ${commodity} · ${bagsBalance}`

/** The site that is named, or whose client is; all that run where none is. */
function sitesIn(asked: Asked) {
  const { shop, said, names } = asked
  const clients = mentionsIn(said, names, 'party').flatMap((one) =>
    one.kind === 'party' ? one.found.map(({ id }) => id) : [],
  )
  const running = projects(shop).list({ where: { status: 'ACTIVE' }, newestFirst: true })
  const own = running.filter(({ contactId }) => clients.includes(contactId))
  return own.length > 0 ? own : running
}

const SITES = {
  projects: figure('billing.read', (asked) => {
    const all = projects(asked.shop).list({ where: { status: 'ACTIVE' }, newestFirst: true })
    const rows = all.map(({ name, contactId }) => `${name} · ${partyName(asked, contactId)}`)
    return listed(asked, 'projects', rows)
  }),
  projectSpent: figure('reports.read', (asked) => {
    const rows = sitesIn(asked).map(
      ({ id, name }) => `${name}: ${rupees(projectProfit(asked.shop, id).totalCostPaise ?? 0)}`,
    )
    return priced(asked, 'projectSpent', rows)
  }),
  projectProfit: figure('reports.read', (asked) => {
    const rows = sitesIn(asked).map(
      ({ id, name }) => `${name}: ${rupees(projectProfit(asked.shop, id).profitPaise ?? 0)}`,
    )
    return priced(asked, 'projectProfit', rows)
  }),
  retention: figure('payments.read', (asked) => {
    const { items, totals } = retentionRegister(asked.shop)
    const rows = items.map((one) => `${one.name}: ${rupees(one.heldPaise)}`)
    const text = told(asked, 'retention', rupees(totals.heldPaise)).say
    return answer(asked, [text, ...rows.slice(0, 8)].join('\n'))
  }),
  unsoldUnits: figure('billing.read', (asked) => {
    const free = units(asked.shop).list({ where: { status: 'AVAILABLE' } })
    return listed(asked, 'unsoldUnits', free.map(nameOfUnit))
  }),
  instalments: figure('payments.read', (asked) => {
    const until = addDays(asked.today, 31) ?? asked.today
    const rows = stagesDue(asked.shop, until).map(
      ({ buyer, number, amountPaise }) =>
        `${buyer.displayName} · ${number} · ${rupees(amountPaise)}`,
    )
    return listed(asked, 'instalments', rows)
  }),
} as const satisfies Record<string, Figure>

const MAKING = {
  orders: figure('billing.read', (asked) => {
    const rows = orders(asked.shop)
      .list({ newestFirst: true })
      .filter(({ status }) => status === 'draft')
      .map(({ orderNumber, customerName }) => `${orderNumber} · ${customerName}`)
    const toMake = ordersToSend(asked.shop).map(
      ({ number, contactId }) => `${number} · ${partyName(asked, contactId)}`,
    )
    return listed(asked, 'orders', [...rows, ...toMake])
  }),
  material: figure('inventory.read', (asked) =>
    ofItems(asked, ([item]) => {
      const recipe = item && recipeFor(asked.shop, item.id)
      const count = asked.said.words.find(({ millis }) => millis !== undefined)?.millis ?? 1000
      if (!item || !recipe) return answer(asked, say(asked, 'noRecipe', item?.name ?? ''))
      const rows = sentPlan(asked.shop, recipe.id, count).lines.map(({ name, quantity, unit }) =>
        `${name}: ${quantity} ${unit ?? ''}`.trim(),
      )
      return listed(asked, 'material', rows, `${count / 1000} ${item.name}`)
    }),
  ),
  makingCost: figure('reports.read', (asked) =>
    ofItems(asked, ([item]) => {
      const recipe = item && recipeFor(asked.shop, item.id)
      if (!item || !recipe) return answer(asked, say(asked, 'noRecipe', item?.name ?? ''))
      const paise = costToMake(asked.shop, recipe)
      return paise === null
        ? priced(asked, 'makingCost', [], item.name)
        : told(asked, 'makingCost', rupees(paise), item.name)
    }),
  ),
  withWorkers: figure('inventory.read', (asked) => {
    const rows = listChallans(asked.shop, undefined)
      .items.filter(({ direction, status }) => direction === 'OUT' && status === 'OPEN')
      .map(({ number, workerName }) => `${number} · ${workerName}`)
    return listed(asked, 'withWorkers', rows)
  }),
} as const satisfies Record<string, Figure>

export const YARD_FIGURES = {
  ...GOODS_ON_ROAD,
  ...YARD,
  ...SITES,
  ...MAKING,
} as const satisfies Record<string, Figure>
