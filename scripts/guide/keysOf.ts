/*
 * Turns the written answer of a question into the keys of its right answers. The text may hold
 * several wants parted by '|', and the first word of each decides how it is read: 'do' names a
 * task, 'tell' is looked up in FIGURES by its wording, 'way' is matched with the screens the shop
 * has, and any other word is a key by itself. Wording found in no table is reported on the error
 * stream and does not stop the run.
 */
import { WAYS } from './tables'

/** The figure that each question of the tables asks for, by the plain words in which it says so. */
const FIGURES: readonly (readonly [key: string, wants: RegExp])[] = [
  ['goldRate', /^(gold|silver) rate/],
  ['stockValue', /^stock value/],
  ['onHand', /^stock of/],
  ['tax', /^tax (rate )?o[fn]/],
  ['lastCost', /^last purchase price/],
  ['lastSold', /^last price sold/],
  ['dayPrices', /^prices of today/],
  ['price', /^price of/],
  ['onPlan', /^number of customers on/],
  ['toPay', /^what (is owed to (all|farmers)|to pay)/],
  ['balance', /^(balance of|what is owed to)/],
  ['unpaidBills', /^unpaid bills/],
  ['debtors', /^who (owes|has not paid)/],
  ['orders', /^sales orders not/],
  ['salesByStaff', /^sales by each salesman/],
  ['salesByMode', /^sales by cash/],
  [
    'itemSales',
    /^(sales of (?!today|yesterday|this|last|two|the year)|sales of this month by item|income of this month by service)/,
  ],
  ['ownIncome', /^income from (rooms|memberships|labour)/],
  ['sales', /^(sales|income|earnings)/],
  ['itemProfit', /^profit on/],
  ['projectProfit', /^profit of a project/],
  ['truckProfit', /^profit of a truck/],
  ['profit', /^profit/],
  ['lowStock', /^items that are running out/],
  ['expired', /expired$/],
  ['expiring', /near their expiry/],
  ['batch', /^batch and expiry/],
  ['batchBuyers', /^who bought a batch/],
  ['bestItems', /^(best selling|most asked)/],
  ['bestCustomers', /^best customers/],
  ['topBuyer', /^who bought most/],
  ['lostCustomers', /^customers who have not come/],
  ['slowItems', /^slow items/],
  ['cash', /^cash in hand/],
  ['bank', /^money in bank/],
  ['collection', /^collection/],
  ['purchases', /^purchases of/],
  ['projectSpent', /^spent on a project/],
  ['spent', /^(expenses|spent|diesel spent|electricity spent)/],
  ['gstToPay', /^GST (to pay|of the shop)/],
  ['gstCredit', /^GST credit/],
  ['lastBill', /^last bill/],
  ['bills', /^bills (already|of)/],
  ['none', /^the shelf/],
  ['serial', /IMEI|^warranty/],
  ['freeTables', /^tables that are free/],
  ['busyTables', /^tables that are busy/],
  ['dishes', /^list of dishes/],
  ['milkToCarry', /^milk to carry/],
  ['milkTaken', /^milk taken/],
  ['milkCustomers', /^number of delivery/],
  ['jobsLate', /^(clothes lying)/],
  ['jobsReady', /^(jobs ready|clothes ready)/],
  ['jobsDue', /^(jobs promised|clothes (to be given|due))/],
  ['jobOf', /^status of/],
  ['jobsByWorker', /^(work done by|mechanic)/],
  ['jobsOpen', /^(jobs not finished|repairs waiting|pending stitching)/],
  ['vehiclePast', /^past work/],
  ['pastVisits', /^past visits/],
  ['visits', /^number of patients/],
  ['freeTimes', /^free times/],
  ['appointments', /^(appointments of|next patient)/],
  ['commission', /^commission of each/],
  ['notRenewed', /^members who did not/],
  ['plansEnding', /^(memberships|plans) ending/],
  ['planEnd', /plan ends$/],
  ['members', /^number of members/],
  ['freeRooms', /^(free rooms|whether (room|a room))/],
  ['guests', /^guests staying/],
  ['guestsLeaving', /^guests leaving/],
  ['rentalFree', /^(chairs|stages|goods) free/],
  ['rentalsOut', /^what is out on rent/],
  ['rentalsBack', /^what must come back/],
  ['rentalsGoing', /^what must go out/],
  ['rentalsLate', /^what has not come back/],
  ['rentals', /^rental bookings/],
  ['truckWhere', /^(where a truck|trips of a truck)/],
  ['truckPapers', /^papers of trucks/],
  ['parcelWhere', /^where a parcel/],
  ['parcelsOf', /^parcels sent by/],
  ['parcelsSent', /^parcels sent today/],
  ['undelivered', /^(consignments|parcels) not delivered/],
  ['unbilled', /^lorry receipts not billed/],
  ['arrivals', /^arrivals of today/],
  ['unsoldLots', /^produce not yet sold/],
  ['ownCommission', /^commission earned/],
  ['storeFree', /^free room in the store/],
  ['storeOldest', /^goods lying longest/],
  ['stored', /^goods stored/],
  ['withWorkers', /^goods lying with/],
  ['projects', /^projects now/],
  ['retention', /^money held back/],
  ['unsoldUnits', /^flats not sold/],
  ['instalments', /^instalments due/],
  ['material', /^material needed/],
  ['makingCost', /^cost of making/],
]

/**
 * Shared by both lookups and kept for the whole run, so that a phrase used by many questions is
 * reported once and not for each of them.
 */
const unknown = new Set<string>()

/**
 * Gives one key for a want, or an empty list when no figure fits; flatMap in keysOf then drops it,
 * and the Set there removes keys that two wants share.
 */
function keyOf(want: string, screens: ReadonlySet<string>): string[] {
  // 'tell stock of rice' splits into the kind 'tell' and the rest 'stock of rice', which FIGURES
  // turns into 'onHand'.
  const [kind = '', ...words] = want.split(' ')
  const rest = words.join(' ')
  if (kind === 'do') return [rest.replace('trade_task:', '')]
  if (kind === 'tell') {
    // The first pattern that fits wins, so the order of FIGURES is part of its meaning and narrow
    // patterns must stand before wide ones. 'sales of rice' fits both itemSales and sales, and
    // gets itemSales because that comes first; 'sales of today' is shut out there and falls
    // through to sales. In the same way 'profit of a truck' has to meet truckProfit before the
    // plain profit.
    const found = FIGURES.find(([, wants]) => wants.test(rest))
    if (!found && !unknown.has(rest)) {
      unknown.add(rest)
      process.stderr.write(`No figure is called "${rest}".\n`)
    }
    return found ? [found[0]] : []
  }
  // Any other kind is the key itself and the words after it are dropped, so 'none' gives 'none'.
  if (kind !== 'way') return [kind]
  const all = WAYS.get(rest)
  if (!all && !unknown.has(rest)) {
    unknown.add(rest)
    process.stderr.write(`No way is called "${rest}".\n`)
  }
  // The filter keeps the order of the table, which therefore ranks the screens: if a way lists a,
  // b and c and the shop has only b and c, the key is 'way:b'.
  const there = (all ?? []).filter((screen) => screens.has(screen))
  // A way whose screens the shop lacks counts as 'none', and so does an unknown way, whereas an
  // unknown figure gives no key at all.
  return there.length > 0 ? [`way:${there[0]}`] : ['none']
}

/** The answers that are right, as the server calls them. */
export const keysOf = (wants: string, screens: ReadonlySet<string>): string[] => [
  ...new Set(wants.split('|').flatMap((want) => keyOf(want.trim(), screens))),
]
