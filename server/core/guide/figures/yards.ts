/*
 * Answers questions put to a shop about loads, parcels, yard lots, cold storage, building sites
 * and workshop orders. Each entry of the table at the end reads the shop's records anew when it is
 * asked and gives back a number, a text, a list of lines or an object with value, rows and what
 * they are of. The helpers above the table do the shared work: they narrow the records down and
 * turn each one into a line whose parts are joined by a middle dot. Nothing is kept here between
 * two questions, so an entry depends only on what was asked and on the records.
 */
import { rupeeDigits } from '#/assistant/rules/rupees'
import { bareNumber } from '#/billing/bareNumber'
import { addDays } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { StorageLot } from '#/desks/mandi/storage/rules/lot'
import { nameOfUnit } from '#/desks/realty/rules/unitWords'
import { isOnItsWay } from '#/desks/transport/courier/rules/parcel'
import { type Parcel, parcels } from '../../courier/parcels'
import type { Kind } from '#server/frame/kinds'
import type { Records, Saved } from '#server/frame/records'
import { type Days, isWithin } from '../../books/voucher'
import { businessOf } from '../../business/business'
import { dayTotal } from '../../dairy/milk'
import { onDraft } from '../../deskBills/onDraft'
import { costToMake, recipeFor, sentPlan } from '../../factory/recipes'
import { ordersToSend as madeToOrder } from '../../factory/workOrders'
import { fleetProfit } from '../../fleet/profit'
import { openTrips } from '../../fleet/trips'
import { listChallans } from '../../jobwork/challans'
import { hasYard } from '../../mandi/hasYard'
import { type Lot, lotsWhere, withSales } from '../../mandi/lots'
import { farmerDues } from '../../mandi/owedToFarmers'
import { rateBoard } from '../../mandi/rateBoard'
import { commissionByProduce } from '../../mandi/reports/commissionEarned'
import { waitingOrders } from '../../orders/salesOrders'
import { products } from '../../items/items'
import { projectProfit } from '../../projects/profit'
import { projects } from '../../projects/projects'
import { retentionRegister } from '../../projects/registers'
import { stagesDue } from '../../realty/stagesDue'
import { units } from '../../realty/units'
import { lots as storageLots, ledgers, sentLot } from '../../storage/lots'
import { signedQuantity } from '../../stock/stock'
import { lorryReceipts, type Receipt } from '../../transport/lorryReceipts'
import { type Asked, say } from '../Asked'
import { numberIn } from '../read/documents'
import { saysLorryReceipt, saysMilk } from '../read/kindsOfLoads'
import { isParty, mentionsIn } from '../read/mentions'
import { isSold } from '../read/moved'
import { theParty, whoIn } from '../read/party'
import { salesOver } from './basic'
import { periodIn, shortDay } from './periods'
import { partyName, pricesIn } from './said'
import { type Figure, figure, ofDays, ofItems, ofParty, rupees, sums, type Told } from './told'

/**
 * Takes the days first and the parcel second, so that the result can be handed straight to a
 * filter. A parcel counts by the day it was booked, and a cancelled one never counts.
 */
const isSentIn =
  (days: Days) =>
  ({ bookedOn, status }: Saved<Parcel>): boolean =>
    status !== 'CANCELLED' && isWithin(bookedOn, days)

const routeOf = ({ number, fromPlace, toPlace }: Saved<Receipt>): string =>
  `${number} · ${fromPlace} – ${toPlace}`

/**
 * The count is handed in because the callers mean different things by it: arrivals gives all bags
 * of the lot, unsoldLots only what is left. A product that is not found leaves its part empty, and
 * the line still has three parts.
 */
const lotOf = (asked: Asked, { contactId, productId }: Lot, count: number): string =>
  `${partyName(asked, contactId)} · ${products(asked.shop).find(productId)?.name ?? ''} · ${count}`

/** The oldest first, also those whose bags are gone. */
function openLots({ shop }: Asked) {
  const ledger = ledgers(shop)
  // No order is asked for here, and storeOldest does not sort either: it relies on the order in
  // which this list comes. Asking for the newest first would turn that answer round.
  return storageLots(shop)
    .list({ where: { status: 'OPEN' } })
    .map((lot) => sentLot(shop, lot, { ledger: ledger(lot) }))
}

/**
 * An open lot may have no bags left and still carry a loan. Such lots are dropped here, which is
 * why the entry that also tells of loans starts from openLots instead.
 */
const storedIn = (asked: Asked) => openLots(asked).filter(({ bagsBalance }) => bagsBalance > 0)

/**
 * Without a loan the second part is false and is filtered out, so a lot of 40 bags ends in "· 40"
 * with no dangling separator. With a loan, its amount follows as one more part.
 */
const lotText =
  (asked: Asked) =>
  ({ depositorName, commodity, bagsBalance, principalPaise }: StorageLot): string =>
    [
      `${depositorName} · ${commodity} · ${bagsBalance}`,
      principalPaise > 0 && say(asked, 'loanOf', rupeeDigits(principalPaise)),
    ]
      .filter(Boolean)
      .join(' · ')

/** What came into the cold store on a day, by whose lot it is. */
function bagsOn({ shop }: Asked, day: string) {
  const ledger = ledgers(shop)
  // Lots are not narrowed by status here: one that was filled and closed again must still count on
  // the day its bags came.
  return storageLots(shop)
    .list({ newestFirst: true })
    .map((lot) => sentLot(shop, lot, { ledger: ledger(lot) }))
    .flatMap(({ depositorName, commodity, entries = [] }) => {
      // Voided entries stay in the ledger, so they have to be passed over by hand. With entries of
      // 30 and 20 bags and a voided one of 10, the lot brought 50.
      const came = entries.filter(
        ({ kind, onDate, voidedAt }) => kind === 'IN' && onDate === day && !voidedAt,
      )
      const bags = sumOf(came, (entry) => entry.bags ?? 0)
      // The empty array makes flatMap leave out a lot that brought nothing that day.
      return bags > 0 ? { bags, text: `${depositorName} · ${commodity} · ${bags}` } : []
    })
}

/** Milk and bags, where no yard has lots of its own: beside one only milk that is named. */
function cameIn(asked: Asked, day: string): Told | null {
  const { shop, said } = asked
  const { tradeSections } = businessOf(shop)
  const isYard = hasYard(shop)
  const isMilk = saysMilk(said)
  // A yard with a dairy that is asked merely what came in gets false here and on the next line,
  // and so null below. If milk is named, the same shop gets its litres.
  const hasMilk = tradeSections.includes('dairy') && (isMilk || !isYard)
  const hasBags = tradeSections.includes('warehouse') && !isYard && !isMilk
  // Null is no empty answer: it tells arrivals to go on to the yard's own lots.
  if (!hasMilk && !hasBags) return null
  const bags = hasBags ? bagsOn(asked, day) : []
  // The part that does not apply is false and is dropped before joining, so a shop with both reads
  // litres first, then bags, with a comma only between two.
  const values = [
    hasMilk && say(asked, 'litres', signedQuantity(dayTotal(shop, day).total.litresMl)),
    hasBags &&
      say(
        asked,
        'bags',
        sumOf(bags, (one) => one.bags),
      ),
  ]
  return {
    value: values.filter(Boolean).join(', '),
    rows: bags.map(({ text }) => text),
    of: shortDay(asked, day),
  }
}

const running = ({ shop }: Asked) =>
  projects(shop).list({ where: { status: 'ACTIVE' }, newestFirst: true })

/** A sum of the site that is named, or whose client is; of all that run where none is. */
const ofSites = (
  figureOf: (profit: ReturnType<typeof projectProfit>) => number | null | undefined,
) =>
  figure('reports.read', (asked) => {
    // One mention can stand for several parties where nothing tells them apart, so the ids of all
    // of them are taken.
    const clients = mentionsIn(asked.said, asked.names, 'party')
      .filter(isParty)
      .flatMap(({ found }) => found.map(({ id }) => id))
    const all = running(asked)
    const own = all.filter(({ contactId }) => clients.includes(contactId))
    // An empty list of own sites brings all running ones, whether no client was named or the
    // client has no site running. A figure that is missing is shown as zero rupees.
    return sums(
      (own.length > 0 ? own : all).map(
        ({ id, name }) => `${name}: ${rupees(figureOf(projectProfit(asked.shop, id)) ?? 0)}`,
      ),
    )
  })

/** What customers have ordered and not got yet, by the day on which it is due. */
export function ordersToSend(asked: Asked): string[] {
  const { shop } = asked
  // Sales orders and work orders name their due day differently, so both are brought to one shape
  // of name and day before they are sorted together.
  const open = [
    ...waitingOrders(shop)
      .filter(({ workStep }) => workStep !== 'DELIVERED')
      .map(({ orderNumber, customerName, deliveryDueDate }) => ({
        name: `${orderNumber} · ${customerName}`,
        day: deliveryDueDate,
      })),
    ...madeToOrder(shop).map(({ number, contactId, dueOn }) => ({
      name: `${number} · ${partyName(asked, contactId)}`,
      day: dueOn,
    })),
  ]
  // Orders without a day have nothing to compare, so they are set apart and follow behind the
  // dated ones in the order they came.
  const [dated, others] = [open.filter(({ day }) => day), open.filter(({ day }) => !day)]
  // Days are compared as text, which is the order of the calendar only as long as they are written
  // with the year first.
  return [...dated.toSorted((a, b) => (a.day! < b.day! ? -1 : 1)), ...others].map(({ name, day }) =>
    day ? `${name} · ${shortDay(asked, day)}` : name,
  )
}

/**
 * The combination of "as const" and "satisfies" checks each entry as a Figure and still keeps the
 * exact keys in the type, which a plain annotation as a Record would widen to any string.
 */
export const YARD_FIGURES = {
  undelivered: figure('billing.read', (asked) => {
    const loads = lorryReceipts(asked.shop)
      .list({ newestFirst: true })
      .filter(({ status }) => status === 'BOOKED' || status === 'IN_TRANSIT')
    const sent = parcels(asked.shop).list({ newestFirst: true }).filter(isOnItsWay)
    return [
      ...loads.map(routeOf),
      ...sent.map((one) => `${one.number} · ${partyName(asked, one.consignorContactId)}`),
    ]
  }),
  unbilled: figure('billing.read', (asked) => {
    const { shop } = asked
    // Used for both receipts and parcels. Those on a draft bill are added behind without a check
    // for doubles, so a record that had no invoice id and was also on a draft would be listed
    // twice.
    const waits = { where: { invoiceId: null }, newestFirst: true }
    // A bill that nobody has issued asks for no money.
    const drafted = <One>(kind: Kind, records: Records<One & object>) =>
      [...onDraft(shop, kind)].flatMap((id) => records.find(id) ?? [])
    // Receipts look their sender's name up while parcels carry it themselves; giving both a name
    // field lets one step below write the lines for either.
    const loads = [
      ...lorryReceipts(shop).list(waits),
      ...drafted('consignmentNote', lorryReceipts(shop)),
    ].map((lr) => ({ ...lr, name: partyName(asked, lr.consignorContactId) }))
    const sent = [...parcels(shop).list(waits), ...drafted('courierParcel', parcels(shop))].map(
      (one) => ({ ...one, name: one.consignorName }),
    )
    // Parcels are left out if the question speaks of lorry receipts. Cancelled records are removed
    // only after the lists are joined, so that this also covers those found through a draft.
    return [...loads, ...(saysLorryReceipt(asked.said) ? [] : sent)]
      .filter(({ status }) => status !== 'CANCELLED')
      .map(({ number, name }) => `${number} · ${name}`)
  }),
  truckWhere: figure('billing.read', (asked) => {
    const number = bareNumber(asked.said.facts.vehicle)
    // The trip's vehicle number is compared as it is stored, so it matches only if it is kept in
    // the same bare form. Without a number in the question, all open trips are listed.
    const onRoad = openTrips(asked.shop)
      .filter(({ vehicleNo }) => !number || vehicleNo === number)
      .map((one) => `${one.vehicleNo} · ${one.tripNo} · ${shortDay(asked, one.startDate)}`)
    // Here a missing number has the opposite effect: no receipt passes, since otherwise every load
    // ever booked would follow the trips. With a number, loads of any status are listed.
    const loads = lorryReceipts(asked.shop)
      .list({ newestFirst: true })
      .filter(({ vehicleNo }) => number && bareNumber(vehicleNo) === number)
    return { rows: [...onRoad, ...loads.map(routeOf)], of: number || undefined }
  }),
  truckProfit: ofDays('reports.read', ({ shop }, days) =>
    sums(
      fleetProfit(shop, 'vehicle', days).rows.map(
        ({ label, profitPaise }) => `${label}: ${rupees(profitPaise)}`,
      ),
    ),
  ),
  parcelWhere: figure('billing.read', ({ shop, said }) => {
    const number = numberIn(said)
    // The end of a number is enough: "412" finds each parcel whose number ends so. Without a
    // number, all parcels are listed with their status.
    const rows = parcels(shop)
      .list({ newestFirst: true })
      .filter((one) => !number || one.number.endsWith(number))
      .map((one) => `${one.number} · ${one.status}`)
    return { rows, of: number }
  }),
  parcelsSent: ofDays(
    'billing.read',
    ({ shop }, days) => parcels(shop).list().filter(isSentIn(days)).length,
    'day',
  ),
  parcelsOf: ofParty('billing.read', (asked, { id }) => {
    const own = parcels(asked.shop).list({ where: { consignorContactId: id } })
    return own.filter(isSentIn(periodIn(asked, 'month'))).length
  }),
  arrivals: figure('billing.read', (asked) => {
    // "Aaj kitna maal becha": what the farmers brought is another thing.
    if (isSold(asked.said)) return salesOver('day').tell(asked, 'sales')
    // Only the first day of the period is used, so a longer one is answered for the day it begins.
    const { from } = periodIn(asked)
    const other = cameIn(asked, from)
    if (other) return other
    // A lot carried over from an earlier one holds goods that had arrived before, and counting it
    // would tell of them twice. Cancelled lots are left out as well.
    const came = lotsWhere(asked.shop, { day: from }).filter(
      ({ cancelReason, carriedFromLotId }) => cancelReason === null && carriedFromLotId === null,
    )
    return { rows: came.map((lot) => lotOf(asked, lot, lot.bags)), of: shortDay(asked, from) }
  }),
  unsoldLots: figure('billing.read', (asked) =>
    withSales(asked.shop, lotsWhere(asked.shop, { end: 'OPEN' }))
      .filter(({ leftMilli }) => leftMilli > 0)
      .map(({ lot, leftMilli }) => lotOf(asked, lot, leftMilli / 1000)),
  ),
  pattisDue: figure('purchases.read', ({ shop }) => {
    // Read once for both the total and the rows, so the sum is that of the lines shown.
    const due = farmerDues(shop)
    return {
      value: rupees(sumOf(due, ({ duePaise }) => duePaise)),
      rows: due.map(({ farmerName, number, duePaise }) =>
        [farmerName, number, rupees(duePaise)].join(' · '),
      ),
    }
  }),
  dayPrices: figure('catalog.read', ({ shop }) => {
    const board = rateBoard(shop, undefined).items.map(
      ({ produce, lastRatePaise }) => `${produce}: ${rupees(lastRatePaise)}`,
    )
    // The board of rates goes first; the shop's prices are told only where the board is empty.
    return sums(board.length > 0 ? board : pricesIn(shop))
  }),
  ownCommission: ofDays('reports.read', ({ shop }, days) =>
    rupees(commissionByProduce(shop, days).totals.totalPaise),
  ),
  storeFree: figure('billing.read', (asked) =>
    storedIn(asked).reduce((sum, { bagsBalance }) => sum + bagsBalance, 0),
  ),
  storeOldest: figure('billing.read', (asked) => storedIn(asked).map(lotText(asked))),
  stored: figure('billing.read', (asked) => {
    const who = theParty(whoIn(asked))
    // Lots with a loan stay in even at zero bags, since the depositor still owes the money. If no
    // party is made out, the lots of all depositors are listed.
    const own = openLots(asked)
      .filter(({ bagsBalance, principalPaise }) => bagsBalance > 0 || principalPaise > 0)
      .filter((lot) => !who || lot.depositorContactId === who.id)
    return { rows: own.map(lotText(asked)), of: who?.party.displayName }
  }),
  projects: figure('billing.read', (asked) =>
    running(asked).map(({ name, contactId }) => `${name} · ${partyName(asked, contactId)}`),
  ),
  projectSpent: ofSites(({ totalCostPaise }) => totalCostPaise),
  projectProfit: ofSites(({ profitPaise }) => profitPaise),
  retention: figure('payments.read', ({ shop }) => {
    const { items, totals } = retentionRegister(shop)
    const rows = items.map((one) => `${one.name}: ${rupees(one.heldPaise)}`)
    return { value: rupees(totals.heldPaise), rows }
  }),
  unsoldUnits: figure('billing.read', ({ shop }) =>
    units(shop)
      .list({ where: { status: 'AVAILABLE' } })
      .map(nameOfUnit),
  ),
  instalments: figure('payments.read', ({ shop, today }) =>
    stagesDue(shop, addDays(today, 31) ?? today).map(
      ({ buyer, number, amountPaise }) =>
        `${buyer.displayName} · ${number} · ${rupees(amountPaise)}`,
    ),
  ),
  orders: figure('billing.read', ordersToSend),
  material: ofItems('inventory.read', (asked, [item]) => {
    const recipe = item && recipeFor(asked.shop, item.id)
    // Amounts are counted in thousandths: 2.5 is 2500 here and is divided back to 2.5 for the
    // heading. The first word that holds a number is taken, and without one the plan is for 1000,
    // which is a single unit.
    const count = asked.said.words.find(({ millis }) => millis !== undefined)?.millis ?? 1000
    if (!item || !recipe) return sums([], item?.name)
    const rows = sentPlan(asked.shop, recipe.id, count).lines.map(({ name, quantity, unit }) =>
      `${name}: ${quantity} ${unit ?? ''}`.trim(),
    )
    return { rows, of: `${count / 1000} ${item.name}` }
  }),
  makingCost: ofItems('reports.read', (asked, [item]) => {
    const recipe = item && recipeFor(asked.shop, item.id)
    if (!item || !recipe) return sums([], item?.name)
    const paise = costToMake(asked.shop, recipe)
    // Null means that no cost could be told and gives an empty answer with the item's name. The
    // strict comparison keeps a cost of zero apart from that, and it is shown as an amount.
    return paise === null ? sums([], item.name) : { value: rupees(paise), of: item.name }
  }),
  withWorkers: figure('inventory.read', ({ shop }) =>
    listChallans(shop, undefined)
      .items.filter(({ direction, status }) => direction === 'OUT' && status === 'OPEN')
      .map(({ number, workerName }) => `${number} · ${workerName}`),
  ),
} as const satisfies Record<string, Figure>
