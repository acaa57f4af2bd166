/*
 * Answers questions about the daily work of a shop's desks, such as pieces left for repair, rooms,
 * tables, rentals, memberships, milk rounds and commission. Jobs, laundry, ornaments, visits and
 * orders are first brought to one Work shape, then filtered by state and day, and then turned into
 * text rows by rowsOf. The other desks read their own records straight from the shop. The map at
 * the end ties keys to figures, and its wrappers hand a figure the day, span or customer it needs.
 * Days are compared as text, which works because they are written year first.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { plannedOn, sumQty } from '#/desks/delivery/rules/days'
import { isJobOpen, isWorkedOn } from '#/desks/jobs/rules/jobSteps'
import { isInShop } from '#/desks/laundry/rules/bag'
import { vehicleName } from '#/desks/vehicles/deals/rules/deal'
import type { Shop } from '#server/frame/shop'
import { soldLines } from '../../books/books'
import { ALL_DAYS, type Days, isWithin } from '../../books/voucher'
import { documentsOf } from '../../business/businessDocuments'
import { profileOf } from '../../business/profileOf'
import { dueVisits } from '../../care/plans'
import { type CommissionBook } from '../../commission/books'
import { earningsOf } from '../../commission/earnings'
import { MECHANICS } from '../../autoParts/commission'
import { AGENTS } from '../../garments/agents'
import { SALESMEN } from '../../garments/salesmen'
import { type Deal, deals, isToRegister } from '../../deals/deals'
import { marksOfMonth } from '../../delivery/markRecords'
import { subscriptions } from '../../delivery/subscriptions'
import { jobs } from '../../jobs/jobs'
import { STAFF } from '../../jobs/staff/staffSheet'
import { vehicleJobs } from '../../jobs/vehicleJobs'
import { orders as samples } from '../../lab/orders'
import { bags } from '../../laundry/bags'
import { openVisits } from '../../maintenance/contracts'
import { enrolments, isFromBefore } from '../../memberships/enrolments'
import { followedPacks } from '../../memberships/followedPacks'
import { isDayPass, plans } from '../../memberships/plans'
import { trainerSheet } from '../../memberships/trainers'
import { boardOn as ratesOn } from '../../jewellery/metalRates'
import { isOver, repairs } from '../../jewellery/repairs'
import { availability } from '../../rentals/stock'
import { rentals } from '../../rentals/rentals'
import { buyerToday } from '../../reports/trade/billFacts'
import { billsReady } from '../../reports/trade/readyList'
import { isCalled } from '../../parties/calledSo'
import { openOrders } from '../../restaurant/orders'
import { waitingOrders } from '../../orders/salesOrders'
import { tables } from '../../restaurant/floorPlan'
import { boardOn } from '../../rooms/board'
import { rooms, roomsInOrder } from '../../rooms/rooms'
import { nightsSlept, roomStays } from '../../rooms/stays'
import { products, services } from '../../items/items'
import { signedQuantity } from '../../stock/stock'
import { dayList } from '../../salon/appointments'
import { answer, type Asked, say } from '../Asked'
import { dealIn } from '../read/deal'
import { heard } from '../read/heard'
import { metalIn } from '../read/metals'
import { saysNew } from '../read/newMembers'
import { partyOf, theParty } from '../read/party'
import { dealtWith } from './money'
import { dayAheadIn, daysNamed, isNightOver, periodIn, shortDay, spanText } from './periods'
import { itemsIn, partyName, pricesIn } from './said'
import { colleagueIn } from './team'
import { type Figure, figure, ofDay, ofDays, ofParty, rupees, sums, type Told } from './told'
import { ordersToSend } from './yards'

/**
 * The statuses of the different desks are folded into three states here, so one filter and one row
 * printer can serve them all.
 */
interface Work {
  /**
   * jobOf finds a customer's pieces by this id alone, so a ticket that carries only a name is not
   * found there.
   */
  contactId: string | null | undefined
  /** As it stands on the ticket: many who have a piece mended are no customers of the list. */
  name?: string
  /**
   * Shown after the name in a row; a bag of laundry gives its number and its pieces, as in "B12
   * (7)".
   */
  what: string
  /** OPEN is being done, READY waits for its owner. */
  state: 'OPEN' | 'READY' | 'GONE'
  /**
   * Null when no day was promised; jobsDue passes such work over, and rowsOf leaves the day out of
   * the row.
   */
  due: string | null
  /**
   * The day from which the work counts: the day of receipt or order, but for a visit the day it is
   * due.
   */
  since: string
  /**
   * Filled for jobs only; laundry, ornaments, visits and orders leave it null.
   */
  worker: string | null
}

/** What customers have left at the shop: jobs, bags of laundry, or ornaments to be mended. */
function workOf({ shop }: Asked): Work[] {
  // The order of the two tests matters: a job still worked on is OPEN, one that is merely not
  // closed is READY, and the rest are GONE. No name is set, so rowsOf looks it up by the contact.
  const left = jobs(shop)
    .list({ newestFirst: true })
    .map(({ contactId, itemName, status, dueDate, technician, createdAt }): Work => ({
      contactId,
      what: itemName,
      state: isWorkedOn(status) ? 'OPEN' : isJobOpen(status) ? 'READY' : 'GONE',
      due: dueDate ?? null,
      since: indiaDay(createdAt),
      worker: technician ?? null,
    }))
  // Whether the bag is still in the shop is asked before its status, so a bag that has left is
  // GONE even if its status still says READY.
  const laundry = bags(shop)
    .list({ newestFirst: true })
    .map((bag): Work => ({
      contactId: bag.contactId,
      name: bag.customerName,
      what: `${bag.number} (${bag.pieces})`,
      state: !isInShop(bag) ? 'GONE' : bag.status === 'READY' ? 'READY' : 'OPEN',
      due: bag.dueOn ?? null,
      since: bag.receivedOn,
      worker: null,
    }))
  // As with bags, being over wins against the status. The name comes from the ticket, so an owner
  // outside the customer list is still told by name.
  const ornaments = repairs(shop)
    .list({ newestFirst: true })
    .map((ticket): Work => ({
      contactId: ticket.contactId,
      name: ticket.customerName,
      what: ticket.description,
      state: isOver(ticket) ? 'GONE' : ticket.status === 'READY' ? 'READY' : 'OPEN',
      due: ticket.promisedOn,
      since: ticket.receivedOn,
      worker: null,
    }))
  // Newest first holds within each desk only; the joined list is not sorted again by day.
  return [...left, ...laundry, ...ornaments]
}

/** Spectacles, cakes and sofas are ordered, and lie on no ticket; the bill of an optician may say when they are ready. */
function orderedOf({ shop, today }: Asked): Work[] {
  // The state follows from the day alone: with readyOn 2025-03-10 the goods are OPEN on the 9th
  // and READY from the 10th on. They never become GONE here.
  const billed = billsReady(shop).map(({ bill, goods, readyOn }): Work => ({
    contactId: bill.contactId,
    name: buyerToday(shop, bill).customer ?? '',
    what: goods,
    state: readyOn <= today ? 'READY' : 'OPEN',
    due: readyOn,
    since: indiaDay(bill.invoiceDate),
    worker: null,
  }))
  // Delivered orders are dropped at once, so GONE does not arise. The due day is the earlier of
  // delivery and fitting, cut to ten characters: 2025-03-12 and 2025-03-10T09:00 give 2025-03-10.
  // Empty text counts as no day.
  const ordered = waitingOrders(shop)
    .filter(({ workStep }) => workStep !== 'DELIVERED')
    .map(({ contactId, itemName, workStep, orderDate, deliveryDueDate, tradeFields }): Work => ({
      contactId,
      what: itemName,
      state: workStep === 'READY' ? 'READY' : 'OPEN',
      due:
        [deliveryDueDate, tradeFields?.['fittingOn']]
          .flatMap((day) => (typeof day === 'string' && day !== '' ? day.slice(0, 10) : []))
          .toSorted()[0] ?? null,
      since: indiaDay(orderDate),
      worker: null,
    }))
  return [...billed, ...ordered]
}

/** Where somebody has to go: a visit begins on its own day, which may be months ahead. */
const visitsOf = ({ shop }: Asked): Work[] =>
  openVisits(shop).map(({ clientName, appliance, notes, dueOn }) => ({
    contactId: null,
    name: clientName ?? '',
    what: [appliance, notes].filter(Boolean).join(' · '),
    state: 'OPEN',
    due: dueOn,
    since: dueOn,
    worker: null,
  }))

/**
 * The name is looked up only where it is undefined. An empty name stays empty and drops out of the
 * row, so a visit without a client name starts with what is to be done.
 */
const rowsOf = (asked: Asked, works: readonly Work[]): string[] =>
  works.map(({ contactId, name = partyName(asked, contactId), what, due }) =>
    [name, what, due && shortDay(asked, due)].filter(Boolean).join(' · '),
  )

/**
 * Visits pass the same test as tickets; since their first day is their due day, a test on since
 * also decides whether a visit has begun.
 */
const works = (asked: Asked, isMeant: (work: Work) => boolean): string[] =>
  rowsOf(asked, [...workOf(asked), ...visitsOf(asked)].filter(isMeant))

/**
 * Orders follow the tickets and meet the same test, so isMeant must make sense for both.
 */
const worksAndOrders = (asked: Asked, isMeant: (work: Work) => boolean): string[] => [
  ...works(asked, isMeant),
  ...rowsOf(asked, orderedOf(asked).filter(isMeant)),
]

/** One of several lists in an answer. */
const listOf = (asked: Asked, key: string, rows: readonly string[], of?: string): string =>
  figure('billing.read', () => ({ rows, of })).tell(asked, key).say

/**
 * These words lead openWork to the booking board, if the shop's profile has one.
 */
const saysBooking = heard('booking|bookings')

/**
 * A missing customer name or vehicle name is left out along with its separator.
 */
const tellDeals = (all: readonly Deal[]): string[] =>
  all.map((deal) => [deal.customerName, vehicleName(deal)].filter(Boolean).join(' · '))

/** Who waits for a vehicle: it is on the booking board, and on no job card. */
const bookedVehicles = (shop: Shop): string[] =>
  tellDeals(
    deals(shop)
      .list({ newestFirst: true })
      .filter(({ stage }) => stage !== 'CANCELLED' && stage !== 'DELIVERED'),
  )

/** Goods that are to be sent are no repair: where a shop has both, each is told as what it is. */
function openWork(asked: Asked): Told {
  // Tries the booking board first, then the joined list of an optician, and only then the shop's
  // own work with goods to send beside it. The first way that fits gives the answer.
  const { shop, said, today } = asked
  // Without the test on since, a visit planned for next month would be told as work open today.
  const isOpen = ({ state, since }: Work) => state === 'OPEN' && since <= today
  const { reports } = profileOf(shop)
  // In a shop without the board the word "booking" changes nothing, and the question goes on as
  // one about ordinary work.
  if (saysBooking(said) && reports.includes('bookingBoard')) return bookedVehicles(shop)
  // Saying "order" asks for goods to be sent, and it also switches off the joined list below.
  const areOrders = said.has('order')
  // An optician works on what was ordered.
  if (!areOrders && reports.includes('readyList')) {
    return worksAndOrders(asked, isOpen)
  }
  // Orders are kept out of this list, because they are told under a heading of their own further
  // down.
  const own = works(asked, isOpen)
  // Orders are looked up when they were asked for, or when nothing else is open. With three open
  // jobs and no mention of orders, only the jobs are told.
  const orders = areOrders || own.length === 0 ? ordersToSend(asked) : []
  // Plain rows are enough when there is one list; this also answers a question about orders when
  // none are to be sent.
  if (orders.length === 0) return own
  // An empty list of jobs is left out only if orders were asked for. If the question was about
  // jobs, it is kept, so the answer says there are none before it turns to orders.
  const repairs = areOrders && own.length === 0 ? [] : [listOf(asked, 'jobsOpen', own)]
  return answer(asked, [...repairs, listOf(asked, 'orders', orders)].join('\n'))
}

/** Those whose plan ends on such a day; nobody renews a day's pass. */
const ending = ({ shop }: Asked, isMeant: (end: string) => boolean) =>
  enrolments(shop)
    .list({ where: { status: 'ACTIVE' } })
    .map((one) => ({ ...one, end: one.validTill ?? one.nextDueOn ?? '9' }))
    .filter(({ end, feePlanId }) => isMeant(end) && !isDayPass(plans(shop).find(feePlanId)))

/** Who began on these days; who was a member before the shop came here is not new, nor who was struck out at once. */
const newMembers = ({ shop }: Asked, days: Days): number =>
  enrolments(shop)
    .list()
    .filter(
      ({ startOn, cancelledOn }) =>
        isWithin(startOn, days) && cancelledOn !== startOn && !isFromBefore(shop, startOn),
    ).length

/**
 * The status alone is not enough, since an enrolment can stay ACTIVE after its last day. The last
 * day itself still counts, and a plan without an end keeps running.
 */
const running = ({ shop, today }: Asked) =>
  enrolments(shop)
    .list({ where: { status: 'ACTIVE' } })
    .filter(({ validTill }) => validTill === null || validTill >= today)

/**
 * Numbers are held in thousandths, so a spoken 101 arrives as 101000 and becomes "101". Zero and
 * words without a number are left out. The result is text because room numbers are compared as
 * text.
 */
const numbersIn = ({ said }: Asked): string[] =>
  said.words.flatMap(({ millis }) => (millis ? String(millis / 1000) : []))

function roomsOn(asked: Asked, states: readonly string[]) {
  // Any number in the sentence is taken as a possible room, whatever it was meant to count.
  const numbers = numbersIn(asked)
  // The board is read for the day the sentence looks ahead to, so free rooms can also be asked for
  // a later day.
  const all = boardOn(asked.shop, dayAheadIn(asked)).items
  // Only numbers that match a room exactly are kept, which sorts out those meant for something
  // else.
  const named = all.filter(({ room }) => numbers.includes(room.number))
  // If no spoken number is a room, all rooms are considered. A room that was named but is in
  // another state gives no row, and the other rooms do not take its place.
  const rows = (named.length > 0 ? named : all)
    .filter(({ state }) => states.includes(state))
    .map(({ room, stay }) => [room.number, stay?.customerName].filter(Boolean).join(' · '))
  // The named rooms are told even when no row is left, so an empty answer is still about the room
  // that was asked for.
  return { rows, of: named.map(({ room }) => room.number).join(', ') }
}

/**
 * Fixes the states beforehand for figures that need no further choice; guests calls roomsOn
 * itself, as it must first decide which night is meant.
 */
const roomsThat = (...states: readonly string[]) =>
  figure('billing.read', (asked) => roomsOn(asked, states))

/** Who slept there last night, also who has left since. */
function guestsBefore(asked: Asked) {
  const { shop, today } = asked
  // A night is known by the day on which it began, so last night carries yesterday's date.
  const last = addDays(today, -1) ?? today
  // A stay may span many nights and several rooms. Only the night that is meant is kept, then
  // grouped by room, so a guest is told in the room slept in that night and a room can hold more
  // than one name.
  const slept = Map.groupBy(
    roomStays(shop.whole)
      .list()
      .flatMap((stay) =>
        nightsSlept(stay, today).flatMap(({ night, roomId }) =>
          night === last ? { roomId, name: partyName(asked, stay.contactId) } : [],
        ),
      ),
    ({ roomId }) => roomId,
  )
  const numbers = numbersIn(asked)
  const all = roomsInOrder(shop)
  const named = all.filter(({ number }) => numbers.includes(number))
  // Going through the rooms and not the stays keeps the rows in room order; a room where nobody
  // slept gives no row.
  const rows = (named.length > 0 ? named : all).flatMap(({ id, number }) =>
    (slept.get(id) ?? []).map(({ name }) => `${number} · ${name}`),
  )
  // The day is added even if no room was named, so the answer cannot be taken for tonight's
  // guests.
  return { rows, of: [...named.map(({ number }) => number), shortDay(asked, last)].join(', ') }
}

const tablesThat = (isBusy: boolean) =>
  figure('catalog.read', ({ shop }) => {
    // A table is busy as long as an open order points to it; nothing is read from the table
    // itself.
    const busy = new Set(openOrders(shop).map(({ tableId }) => tableId))
    // Comparing with isBusy lets one filter give both lists, so a table that is not removed stands
    // in exactly one of them.
    return tables(shop)
      .list({ where: { deletedAt: null } })
      .filter(({ id }) => busy.has(id) === isBusy)
      .map(({ name }) => name)
  })

/** So far ahead the care desk lists what is planned. */
const A_YEAR = 365

/**
 * Taken from what the list of rentals returns, so it follows that record without being written out
 * again.
 */
type Booking = ReturnType<ReturnType<typeof rentals>['list']>[number]

function bookings(asked: Asked, isMeant: (one: Booking) => boolean): string[] {
  // Goods that can no longer be found give an empty name, and the row still tells the quantity.
  const nameOf = (id: string) => services(asked.shop).find(id)?.name ?? ''
  return rentals(asked.shop)
    .list({ newestFirst: true })
    .filter(isMeant)
    .map(({ contactId, lines, dueBackAt }) => {
      // All lines of a booking go into one row, for example "2 Tent, 50 Chair".
      const goods = lines.map((line) => `${line.quantity} ${nameOf(line.serviceItemId)}`).join(', ')
      return `${partyName(asked, contactId)} · ${goods} · ${shortDay(asked, dueBackAt)}`
    })
}

/**
 * Joins the salon's day list, without those already served or cancelled, with the visits planned
 * at the care desk. The same figure stands under freeTimes too, where it lists the times that are
 * taken.
 */
const appointments = ofDay('billing.read', ({ shop }, day) => [
  ...dayList(shop, day)
    .items.filter(({ status }) => status === 'BOOKED' || status === 'WAITING')
    .map(({ startTime, clientName, serviceName }) =>
      [startTime, clientName, serviceName].filter(Boolean).join(' · '),
    ),
  ...dueVisits(shop, A_YEAR)
    .filter(({ plannedOn }) => plannedOn === day)
    .map(({ patientName, animalName, procedure }) =>
      [patientName, animalName, procedure].filter(Boolean).join(' · '),
    ),
])

/**
 * The whole list is read, and plannedOn decides for each subscription whether something is brought
 * on that day.
 */
const milkOn = ({ shop }: Asked, day: string) =>
  subscriptions(shop)
    .list()
    .filter((one) => plannedOn(one, day))

/**
 * Both commission answers read these books; commissionDue adds AGENTS to them.
 */
const EARNERS: readonly CommissionBook[] = [STAFF, SALESMEN, MECHANICS]
/**
 * With one of these words the commission figure tells what is still owed and not what was earned.
 */
const isStillDue = heard(`baki|baaki|bakaya|pending|due|dues|unpaid|owe|owed|dena|dene|deni|
  aapvanu|aapva (nu|no)|chukavvanu|chukavva (nu|no)`)

/** On the 3rd it is last month's, which nobody has paid yet: of all days, unless some are named. */
function commissionDue(asked: Asked): Told {
  const { shop, said, names } = asked
  // Left empty if no days are named, which later chooses both the span and the amount that is
  // read.
  const days = daysNamed(asked)
  // A party named in the sentence goes before a colleague; with neither, everybody is told.
  const whose = theParty(partyOf(said, names))?.party.displayName ?? colleagueIn(asked)?.name
  // With named days the unpaid part of those days counts, otherwise what is due over all time.
  // Amounts of zero or less are dropped before the total, so 500 due to one and 200 overpaid to
  // another still makes 500.
  const due = [...EARNERS, AGENTS]
    .flatMap((book) => earningsOf(shop, book, days ?? ALL_DAYS))
    .filter(({ name }) => !whose || isCalled(name, whose))
    .map(({ name, duePaise, unpaidPaise }) => ({ name, paise: days ? unpaidPaise : duePaise }))
    .filter(({ paise }) => paise > 0)
  // For one person the total says it all, so no rows are given. The key is set here because the
  // question came in as commission.
  return {
    value: rupees(sumOf(due, ({ paise }) => paise)),
    rows: whose ? [] : due.map(({ name, paise }) => `${name}: ${rupees(paise)}`),
    of: [whose, days && spanText(asked, days)].filter(Boolean).join(', '),
    key: 'commissionDue',
  }
}

/**
 * Decides whether bagsIn counts bags or the pieces in them.
 */
const saysClothes = heard('kapda|kapde|kapdo|kapdan|clothes|garments|pieces')

/**
 * The satisfies clause checks that every entry is a Figure and still keeps the exact keys for
 * those who use the map. A figure can return a key of its own, as bagsIn does, to be told in other
 * words.
 */
export const DESK_FIGURES = {
  jobsOpen: figure('billing.read', openWork),
  jobsReady: figure('billing.read', (asked) =>
    worksAndOrders(asked, ({ state }) => state === 'READY'),
  ),
  jobsDue: ofDay('billing.read', (asked, day) =>
    worksAndOrders(asked, ({ state, due }) => state !== 'GONE' && due !== null && due <= day),
  ),
  samples: ofDays(
    'billing.read',
    ({ shop }, days) =>
      samples(shop)
        .list()
        .filter(
          ({ status, collectedOn }) =>
            status !== 'CANCELLED' && isWithin(indiaDay(collectedOn), days),
        ).length,
    'day',
  ),
  bagsIn: ofDays(
    'billing.read',
    ({ shop, said }, days) => {
      // Bags already handed back still count, since the question is what came in on these days.
      const came = bags(shop)
        .list()
        .filter(({ status, receivedOn }) => status !== 'CANCELLED' && isWithin(receivedOn, days))
      // Two bags with 7 and 5 pieces are told as 12 clothes if clothes were asked for, and
      // otherwise as 2.
      return saysClothes(said)
        ? { value: sumOf(came, ({ pieces }) => pieces), key: 'clothesIn' }
        : came.length
    },
    'day',
  ),
  jobsLate: figure('billing.read', (asked) => {
    // Thirty days back, with that day included: on 2025-05-31 everything from 2025-05-01 or
    // earlier is late.
    const before = addDays(asked.today, -30) ?? asked.today
    // Both unfinished and finished pieces count as long as they are not gone; a visit comes in
    // only thirty days after its own day.
    const lie = works(asked, ({ state, since }) => state !== 'GONE' && since <= before)
    // An order still being made is not lying in the shop, so only those that are ready are added.
    // Their age runs from the day of the bill or order.
    const ready = orderedOf(asked).filter(
      ({ state, since }) => state === 'READY' && since <= before,
    )
    return [...lie, ...rowsOf(asked, ready)]
  }),
  jobOf: ofParty('billing.read', (asked, { id, party }) => {
    // Visits are not read here, as they carry no contact id and could never match.
    const own = [...workOf(asked), ...orderedOf(asked)].filter(({ contactId }) => contactId === id)
    const rowsIn = (is: Work['state']) =>
      rowsOf(
        asked,
        own.filter(({ state }) => state === is),
      )
    const [open, ready] = [rowsIn('OPEN'), rowsIn('READY')]
    // This also covers a customer with nothing at all, who gets the empty list of open jobs.
    if (ready.length === 0) return { rows: open, key: 'jobsOpen' }
    if (open.length === 0) return { rows: ready, key: 'jobsReady' }
    // A figure is told under one key, so two lists are put into words here, with what can be
    // fetched first.
    const lists = [
      listOf(asked, 'jobsReady', ready, party.displayName),
      listOf(asked, 'jobsOpen', open, party.displayName),
    ]
    return answer(asked, lists.join('\n'))
  }),
  jobsByWorker: ofDays('billing.read', (asked, { from, to }) => {
    // Counts by the day the work came in and not by when it was done, and includes work that has
    // since gone.
    const done = workOf(asked).filter(({ since }) => since >= from && since <= to)
    // Work without a worker, which includes all laundry and ornaments, is gathered under the dash.
    const byWorker = Map.groupBy(done, ({ worker }) => worker ?? '—')
    return [...byWorker].map(([name, own]) => `${name}: ${own.length}`)
  }),
  registrations: figure('billing.read', (asked) => {
    // Without a name in the sentence, every vehicle still to be registered is listed.
    const who = theParty(partyOf(asked.said, asked.names))?.party.displayName
    const open = deals(asked.shop)
      .list({ newestFirst: true })
      .filter((deal) => isToRegister(deal) && (!who || isCalled(deal.customerName, who)))
    return { rows: tellDeals(open), of: who }
  }),
  vehiclePast: figure('billing.read', (asked) => {
    // Spaces and hyphens are taken out, so "GJ 05-AB 1234" becomes "GJ05AB1234". The comparison is
    // exact; without a number the jobs of all vehicles are told.
    const number = asked.said.facts.vehicle?.replaceAll(/[\s-]/g, '')
    const rows = vehicleJobs(asked.shop)
      .filter(({ regNo }) => !number || regNo === number)
      .map(({ receivedAt, problem }) => `${shortDay(asked, receivedAt)}: ${problem}`)
    return { rows, of: number }
  }),
  commission: figure('reports.read', (asked) => {
    const { shop } = asked
    const days = periodIn(asked, 'month')
    // Read before the question of dues, because a shop with trainers is told what was earned even
    // when it asks what is owed.
    const trained = trainerSheet(shop, days).items.map(
      ({ name, commissionPaise }) => `${name}: ${rupees(commissionPaise)}`,
    )
    // Of trainers nobody writes down what they were paid.
    if (isStillDue(asked.said) && trained.length === 0) return commissionDue(asked)
    // Names come from the book by person id, so one who earns in two books gets a row from each.
    const rows = EARNERS.flatMap((book) =>
      earningsOf(shop, book, days).map(
        ({ personId, commissionPaise }) =>
          `${book.nameOf(shop, personId)}: ${rupees(commissionPaise)}`,
      ),
    )
    return sums([...rows, ...trained], spanText(asked, days))
  }),
  members: figure('billing.read', (asked) => {
    // Without a word for "new" this is the number of members today, and no span of days is used.
    if (!saysNew(asked.said)) return running(asked).length
    const days = periodIn(asked, 'month')
    return { value: newMembers(asked, days), of: spanText(asked, days) }
  }),
  onPlan: figure('billing.read', (asked) => {
    const named = itemsIn(asked)
    const rows = [...Map.groupBy(running(asked), ({ feePlanId }) => feePlanId)].flatMap(
      ([id, own]) => {
        // An enrolment whose plan cannot be found gives no row. A named item matches through the
        // service the plan is sold as, not through the plan's own id.
        const plan = plans(asked.shop).find(id)
        const isMeant = named.length === 0 || named.some((one) => one.id === plan?.serviceItemId)
        return plan && isMeant ? `${plan.name}: ${own.length}` : []
      },
    )
    return { rows, of: named.map(({ name }) => name).join(', ') }
  }),
  plansEnding: figure('billing.read', (asked) => {
    // Both ends count: on 1 May the list runs to 8 May.
    const until = addDays(asked.today, 7) ?? asked.today
    return ending(asked, (end) => end >= asked.today && end <= until).map(
      ({ contactId, end }) => `${partyName(asked, contactId)}: ${shortDay(asked, end)}`,
    )
  }),
  notRenewed: figure('billing.read', (asked) => {
    const isFollowed = followedPacks(asked.shop)
    // Enrolments without an end carry "9", which sorts after any date, so they appear neither here
    // nor in plansEnding.
    return ending(asked, (end) => end < asked.today)
      .filter((pack) => !isFollowed(pack))
      .map(({ contactId }) => partyName(asked, contactId))
  }),
  planEnd: ofParty('billing.read', (asked, { id }) => {
    const ends = enrolments(asked.shop)
      .list({ where: { contactId: id } })
      .filter(({ status }) => status !== 'CANCELLED')
      .flatMap(({ validTill, nextDueOn }) => validTill ?? nextDueOn ?? [])
    // Of several plans the one that ends last is told, even if that day has passed; dates written
    // year first sort correctly as text.
    const last = ends.toSorted().at(-1)
    return last ? shortDay(asked, last) : answer(asked, say(asked, 'nothingThere'))
  }),
  freeRooms: roomsThat('FREE'),
  guests: figure('billing.read', (asked) =>
    isNightOver(asked.said)
      ? guestsBefore(asked)
      : roomsOn(asked, ['OCCUPIED', 'DUE_OUT', 'OVERDUE']),
  ),
  /** By the bookings themselves: the board has one guest a room, and who leaves it today hides who comes. */
  guestsArriving: ofDay('billing.read', (asked, day) =>
    roomStays(asked.shop)
      .list({ where: { status: 'BOOKED' } })
      .filter(({ checkInOn }) => checkInOn === day)
      .map(({ roomId, contactId }) =>
        [rooms(asked.shop).find(roomId)?.number, partyName(asked, contactId)]
          .filter(Boolean)
          .join(' · '),
      ),
  ),
  guestsLeaving: ofDay('billing.read', ({ shop, today }, day) =>
    boardOn(shop, today).items.flatMap(({ room, stay }) =>
      stay && stay.checkOutOn <= day ? `${room.number} · ${stay.customerName ?? ''}` : [],
    ),
  ),
  freeTables: tablesThat(false),
  busyTables: tablesThat(true),
  dishes: figure('catalog.read', ({ shop }) => pricesIn(shop)),
  rentalsOut: figure('billing.read', (asked) => bookings(asked, ({ status }) => status === 'OUT')),
  rentalsBack: ofDay('billing.read', (asked, day) =>
    bookings(asked, ({ status, dueBackAt }) => status === 'OUT' && indiaDay(dueBackAt) === day),
  ),
  rentalsGoing: ofDay('billing.read', (asked, day) =>
    bookings(asked, ({ status, outAt }) => status === 'BOOKED' && indiaDay(outAt) === day),
  ),
  rentalsLate: figure('billing.read', (asked) => {
    // Goes by the minute and not by the day: a rental due at 10:00 is late at 10:01, while
    // rentalsBack still lists it for the whole day.
    const isPast = (time: string) => Date.parse(time) < asked.shop.db.now()
    return bookings(asked, ({ status, dueBackAt }) => status === 'OUT' && isPast(dueBackAt))
  }),
  rentals: figure('billing.read', (asked) =>
    bookings(asked, ({ status }) => status === 'BOOKED' || status === 'OUT'),
  ),
  rentalFree: ofDay('billing.read', (asked, day) => {
    // The day is taken as 6:00 to 18:00 Indian time, whatever time zone the server runs in.
    const from = Date.parse(`${day}T06:00:00+05:30`)
    const named = itemsIn(asked)
    return availability(asked.shop, { from, to: from + 12 * 3_600_000 })
      .filter(
        ({ serviceItemId }) => named.length === 0 || named.some(({ id }) => id === serviceItemId),
      )
      .map(({ name, freeQty, bookedQty }) =>
        freeQty === null ? say(asked, 'bookedOnly', name, bookedQty ?? 0) : `${name}: ${freeQty}`,
      )
  }),
  appointments,
  freeTimes: appointments,
  milkToCarry: ofDay('billing.read', (asked, day) =>
    [...Map.groupBy(milkOn(asked, day), ({ productId }) => productId)].map(([id, own]) => {
      // Added up per product over all customers, to give what has to be loaded for the round.
      const all = sumQty(own.map(({ quantity }) => quantity))
      return `${products(asked.shop).find(id)?.name ?? ''}: ${all}`
    }),
  ),
  milkCustomers: figure('billing.read', (asked) => milkOn(asked, asked.today).length),
  milkTaken: ofParty('billing.read', (asked, { id, party }) => {
    // Marks are kept by month, so only the month in which the period begins is read: 20 April to
    // 10 May gives 2025-04.
    const month = periodIn(asked, 'month').from.slice(0, 7)
    const own = subscriptions(asked.shop).list({ where: { contactId: id } })
    // Who has nothing brought every day has paid, or taken goods from the shop.
    if (own.length === 0 || dealIn(asked.said, asked.names).way === 'in')
      return dealtWith(asked, party)
    // All the customer's subscriptions go into one sum, whatever product they bring.
    const marked = own.flatMap((one) => marksOfMonth(asked.shop, one.id, month))
    return sumQty(marked.map(({ quantity }) => quantity))
  }),
  goldRate: figure('catalog.read', (asked) => {
    const { shop, said, today } = asked
    const metal = metalIn(said)
    // A rate may be from an earlier day; its day is then shown behind it, so an old rate is not
    // taken for today's.
    const rows = ratesOn(shop, today)
      .items.filter((rate) => !metal || rate.metal === metal)
      .map(
        ({ metal: name, purity, ratePerGramPaise, rateDay }) =>
          `${name} ${purity}: ${rupees(ratePerGramPaise)}${rateDay < today ? ` (${shortDay(asked, rateDay)})` : ''}`,
      )
    return sums(rows)
  }),
  truckPapers: figure('settings.read', (asked) =>
    documentsOf(asked.shop).flatMap(({ name, expiresOn }) =>
      expiresOn ? `${name}: ${shortDay(asked, expiresOn)}` : [],
    ),
  ),
  ownIncome: ofDays('reports.read', ({ shop }, days) => {
    // Lines without a service item are goods and do not count as the shop's own work.
    const work = [...soldLines(shop, days)].filter(({ serviceItemId }) => serviceItemId !== null)
    // Stands in for the imported sumOf inside this figure and adds whole paise.
    const sumOf = (own: typeof work) => own.reduce((sum, { netPaise }) => sum + netPaise, 0)
    // Quantities add up in thousandths, so 1500 stands for one and a half.
    const countOf = (own: typeof work) => own.reduce((sum, { millis }) => sum + millis, 0)
    // Grouped by the name on the line, so a service sold under two names gets two rows.
    const rows = [...Map.groupBy(work, ({ name }) => name)].map(
      ([name, own]) => `${name}: ${signedQuantity(countOf(own))}, ${rupees(sumOf(own))}`,
    )
    return { value: rupees(sumOf(work)), rows }
  }),
} as const satisfies Record<string, Figure>
