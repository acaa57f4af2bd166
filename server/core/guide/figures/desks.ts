import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { plannedOn, sumQty } from '#/desks/delivery/rules/days'
import { isJobOpen, isWorkedOn } from '#/desks/jobs/rules/jobSteps'
import { isInShop } from '#/desks/laundry/rules/bag'
import { soldLines } from '../../books/books'
import { documentsOf } from '../../business/businessDocuments'
import { type CommissionBook } from '../../commission/books'
import { earningsOf } from '../../commission/earnings'
import { MECHANICS } from '../../autoParts/commission'
import { SALESMEN } from '../../garments/salesmen'
import { monthOf } from '../../figures/periods'
import { marksOfMonth } from '../../delivery/markRecords'
import { subscriptions } from '../../delivery/subscriptions'
import { jobs } from '../../jobs/jobs'
import { STAFF } from '../../jobs/staff/staffSheet'
import { vehicleJobs } from '../../jobs/vehicleJobs'
import { bags } from '../../laundry/bags'
import { enrolments } from '../../memberships/enrolments'
import { isDayPass, plans } from '../../memberships/plans'
import { boardOn as ratesOn } from '../../jewellery/metalRates'
import { availability } from '../../rentals/stock'
import { rentals } from '../../rentals/rentals'
import { openOrders } from '../../restaurant/orders'
import { tables } from '../../restaurant/floorPlan'
import { boardOn } from '../../rooms/board'
import { products, services } from '../../items/items'
import { signedQuantity } from '../../stock/stock'
import { dayList } from '../../salon/appointments'
import { answer, type Asked, say } from '../Asked'
import { METALS } from '../read/metals'
import { soundOf } from '../words/sound'
import { dealtWith } from './money'
import { dayAheadIn, periodIn, shortDay, spanText } from './periods'
import { itemsIn, ofParty, partyName } from './said'
import { type Figure, figure, listed, priced, rupees, told } from './told'

interface Work {
  contactId: string | null | undefined
  what: string
  /** OPEN is being done, READY waits for its owner. */
  state: 'OPEN' | 'READY' | 'GONE'
  due: string | null
  since: string
  worker: string | null
}

/** What customers have left at the shop: jobs, or bags of laundry. */
function workOf({ shop }: Asked): Work[] {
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
  const laundry = bags(shop)
    .list({ newestFirst: true })
    .map((bag): Work => ({
      contactId: bag.contactId,
      what: `${bag.number} (${bag.pieces})`,
      state: !isInShop(bag) ? 'GONE' : bag.status === 'READY' ? 'READY' : 'OPEN',
      due: bag.dueOn ?? null,
      since: bag.receivedOn,
      worker: null,
    }))
  return [...left, ...laundry]
}

function works(asked: Asked, key: string, isMeant: (work: Work) => boolean, of?: string) {
  const rows = workOf(asked)
    .filter(isMeant)
    .map(({ contactId, what, due }) =>
      [partyName(asked, contactId), what, due && shortDay(asked, due)].filter(Boolean).join(' · '),
    )
  return listed(asked, key, rows, of)
}

const JOB_FIGURES = {
  jobsOpen: figure('billing.read', (asked) =>
    works(asked, 'jobsOpen', ({ state }) => state === 'OPEN'),
  ),
  jobsReady: figure('billing.read', (asked) =>
    works(asked, 'jobsReady', ({ state }) => state === 'READY'),
  ),
  jobsDue: figure('billing.read', (asked) => {
    const day = dayAheadIn(asked)
    const isDue = ({ state, due }: Work) => state !== 'GONE' && due !== null && due <= day
    return works(asked, 'jobsDue', isDue, shortDay(asked, day))
  }),
  jobsLate: figure('billing.read', (asked) => {
    const before = addDays(asked.today, -30) ?? asked.today
    return works(asked, 'jobsLate', ({ state, since }) => state !== 'GONE' && since <= before)
  }),
  jobOf: figure('billing.read', (asked) =>
    ofParty(asked, ({ id, party }) => {
      const isOwn = ({ contactId }: Work) => contactId === id
      const isReady = workOf(asked).filter(isOwn)[0]?.state === 'READY'
      const key = isReady ? 'jobsReady' : 'jobsOpen'
      return works(asked, key, (one) => isOwn(one) && one.state !== 'GONE', party.displayName)
    }),
  ),
  jobsByWorker: figure('billing.read', (asked) => {
    const days = periodIn(asked, 'month')
    const done = workOf(asked).filter(({ since }) => since >= days.from && since <= days.to)
    const rows = [...Map.groupBy(done, ({ worker }) => worker ?? '—')]
    const counts = rows.map(([name, own]) => `${name}: ${own.length}`)
    return listed(asked, 'jobsByWorker', counts, spanText(asked, days))
  }),
  vehiclePast: figure('billing.read', (asked) => {
    const number = asked.said.facts.vehicle?.replaceAll(/[\s-]/g, '')
    const rows = vehicleJobs(asked.shop)
      .filter(({ regNo }) => !number || regNo === number)
      .map(({ receivedAt, problem }) => `${shortDay(asked, receivedAt)}: ${problem}`)
    return listed(asked, 'vehiclePast', rows, number)
  }),
  commission: figure('reports.read', (asked) => {
    const days = periodIn(asked, 'month')
    const books: CommissionBook[] = [STAFF, SALESMEN, MECHANICS]
    const rows = books.flatMap((book) =>
      earningsOf(asked.shop, book, days).map(
        ({ personId, commissionPaise }) =>
          `${book.nameOf(asked.shop, personId)}: ${rupees(commissionPaise)}`,
      ),
    )
    return priced(asked, 'commission', rows, spanText(asked, days))
  }),
} as const satisfies Record<string, Figure>

const MEMBER_FIGURES = {
  members: figure('billing.read', (asked) => told(asked, 'members', running(asked).length)),
  onPlan: figure('billing.read', (asked) => {
    const named = new Set(itemsIn(asked).map(({ id }) => id))
    const groups = [...Map.groupBy(running(asked), ({ feePlanId }) => feePlanId)].flatMap(
      ([id, own]) => {
        const plan = plans(asked.shop).find(id)
        const isMeant = named.size === 0 || named.has(plan?.serviceItemId ?? '')
        return plan && isMeant ? `${plan.name}: ${own.length}` : []
      },
    )
    const names = itemsIn(asked).map(({ name }) => name)
    return listed(asked, 'onPlan', groups, names.join(', ') || undefined)
  }),
  plansEnding: figure('billing.read', (asked) => {
    const until = addDays(asked.today, 7) ?? asked.today
    const rows = running(asked)
      .filter(isRenewed(asked))
      .map((one) => ({ ...one, end: one.validTill ?? one.nextDueOn ?? '' }))
      .filter(({ end }) => end >= asked.today && end <= until)
      .map(({ contactId, end }) => `${partyName(asked, contactId)}: ${shortDay(asked, end)}`)
    return listed(asked, 'plansEnding', rows)
  }),
  notRenewed: figure('billing.read', (asked) => {
    const rows = enrolments(asked.shop)
      .list({ where: { status: 'ACTIVE' } })
      .filter(({ validTill, nextDueOn }) => (validTill ?? nextDueOn ?? '9') < asked.today)
      .filter(isRenewed(asked))
      .map(({ contactId }) => partyName(asked, contactId))
    return listed(asked, 'notRenewed', rows)
  }),
  planEnd: figure('billing.read', (asked) =>
    ofParty(asked, ({ id, party }) => {
      const ends = enrolments(asked.shop)
        .list({ where: { contactId: id } })
        .filter(({ status }) => status !== 'CANCELLED')
        .flatMap(({ validTill, nextDueOn }) => validTill ?? nextDueOn ?? [])
      const last = ends.toSorted().at(-1)
      return last
        ? told(asked, 'planEnd', shortDay(asked, last), party.displayName)
        : answer(asked, say(asked, 'nothingThere'))
    }),
  ),
} as const satisfies Record<string, Figure>

const isRenewed =
  ({ shop }: Asked) =>
  ({ feePlanId }: { feePlanId: string }): boolean =>
    !isDayPass(plans(shop).find(feePlanId))

const running = ({ shop, today }: Asked) =>
  enrolments(shop)
    .list({ where: { status: 'ACTIVE' } })
    .filter(({ validTill }) => validTill === null || validTill >= today)

function roomsThat(asked: Asked, key: string, states: readonly string[]) {
  const day = dayAheadIn(asked)
  const numbers = asked.said.words.flatMap(({ millis }) => (millis ? String(millis / 1000) : []))
  const all = boardOn(asked.shop, day).items
  const named = all.filter(({ room }) => numbers.includes(room.number))
  const rows = (named.length > 0 ? named : all)
    .filter(({ state }) => states.includes(state))
    .map(({ room, stay }) => [room.number, stay?.customerName].filter(Boolean).join(' · '))
  return listed(asked, key, rows, named.map(({ room }) => room.number).join(', ') || undefined)
}

const ROOM_FIGURES = {
  freeRooms: { box: 'billing.read', tell: (asked) => roomsThat(asked, 'freeRooms', ['FREE']) },
  guests: figure('billing.read', (asked) =>
    roomsThat(asked, 'guests', ['OCCUPIED', 'DUE_OUT', 'OVERDUE']),
  ),
  guestsLeaving: figure('billing.read', (asked) => {
    const day = dayAheadIn(asked)
    const rows = boardOn(asked.shop, asked.today).items.flatMap(({ room, stay }) =>
      stay && stay.checkOutOn <= day ? `${room.number} · ${stay.customerName ?? ''}` : [],
    )
    return listed(asked, 'guestsLeaving', rows, shortDay(asked, day))
  }),
  freeTables: { box: 'catalog.read', tell: (asked) => tablesThat(asked, 'freeTables', false) },
  busyTables: { box: 'catalog.read', tell: (asked) => tablesThat(asked, 'busyTables', true) },
  dishes: figure('catalog.read', (asked) => {
    const all = products(asked.shop).list({ where: { isActive: true } })
    const rows = all.map(
      ({ name, sellingPricePaise }) => `${name}: ${rupees(sellingPricePaise ?? 0)}`,
    )
    return listed(asked, 'dishes', rows)
  }),
} as const satisfies Record<string, Figure>

function tablesThat(asked: Asked, key: string, isBusy: boolean) {
  const busy = new Set(openOrders(asked.shop).map(({ tableId }) => tableId))
  const rows = tables(asked.shop)
    .list({ where: { deletedAt: null } })
    .filter(({ id }) => busy.has(id) === isBusy)
    .map(({ name }) => name)
  return listed(asked, key, rows)
}

type Booking = ReturnType<ReturnType<typeof rentals>['list']>[number]

function bookings(asked: Asked, key: string, isMeant: (one: Booking) => boolean, of?: string) {
  const nameOf = (id: string) => services(asked.shop).find(id)?.name ?? ''
  const rows = rentals(asked.shop)
    .list({ newestFirst: true })
    .filter(isMeant)
    .map(({ contactId, lines, dueBackAt }) => {
      const goods = lines.map((line) => `${line.quantity} ${nameOf(line.serviceItemId)}`).join(', ')
      return `${partyName(asked, contactId)} · ${goods} · ${shortDay(asked, dueBackAt)}`
    })
  return listed(asked, key, rows, of)
}

const RENTAL_FIGURES = {
  rentalsOut: figure('billing.read', (asked) =>
    bookings(asked, 'rentalsOut', ({ status }) => status === 'OUT'),
  ),
  rentalsBack: figure('billing.read', (asked) => {
    const day = dayAheadIn(asked)
    const isBack = ({ status, dueBackAt }: Booking) =>
      status === 'OUT' && indiaDay(dueBackAt) === day
    return bookings(asked, 'rentalsBack', isBack, shortDay(asked, day))
  }),
  rentalsGoing: figure('billing.read', (asked) => {
    const day = dayAheadIn(asked)
    const isGoing = ({ status, outAt }: Booking) => status === 'BOOKED' && indiaDay(outAt) === day
    return bookings(asked, 'rentalsGoing', isGoing, shortDay(asked, day))
  }),
  rentalsLate: figure('billing.read', (asked) =>
    bookings(
      asked,
      'rentalsLate',
      ({ status, dueBackAt }) => status === 'OUT' && Date.parse(dueBackAt) < asked.shop.db.now(),
    ),
  ),
  rentals: figure('billing.read', (asked) =>
    bookings(asked, 'rentals', ({ status }) => status === 'BOOKED' || status === 'OUT'),
  ),
  rentalFree: figure('billing.read', (asked) => {
    const day = dayAheadIn(asked)
    const from = Date.parse(`${day}T06:00:00+05:30`)
    const named = itemsIn(asked)
    const rows = availability(asked.shop, { from, to: from + 12 * 3_600_000 })
      .filter(
        ({ serviceItemId }) => named.length === 0 || named.some(({ id }) => id === serviceItemId),
      )
      .map(({ name, freeQty, bookedQty }) =>
        freeQty === null ? say(asked, 'bookedOnly', name, bookedQty ?? 0) : `${name}: ${freeQty}`,
      )
    return listed(asked, 'rentalFree', rows, shortDay(asked, day))
  }),
} as const satisfies Record<string, Figure>

const OTHER_FIGURES = {
  appointments: { box: 'billing.read', tell: (asked) => appointmentsOf(asked, 'appointments') },
  freeTimes: { box: 'billing.read', tell: (asked) => appointmentsOf(asked, 'freeTimes') },
  milkToCarry: figure('billing.read', (asked) => {
    const day = dayAheadIn(asked)
    const planned = subscriptions(asked.shop)
      .list()
      .filter((one) => plannedOn(one, day))
    const rows = [...Map.groupBy(planned, ({ productId }) => productId)].map(([id, own]) => {
      const all = sumQty(own.map(({ quantity }) => quantity))
      return `${products(asked.shop).find(id)?.name ?? ''}: ${all}`
    })
    return listed(asked, 'milkToCarry', rows, shortDay(asked, day))
  }),
  milkCustomers: figure('billing.read', (asked) => {
    const own = subscriptions(asked.shop).list()
    return told(asked, 'milkCustomers', own.filter((one) => plannedOn(one, asked.today)).length)
  }),
  milkTaken: figure('billing.read', (asked) =>
    ofParty(asked, ({ id, party }) => {
      const month = monthOf(periodIn(asked, 'month').from).from.slice(0, 7)
      const own = subscriptions(asked.shop).list({ where: { contactId: id } })
      // Who has nothing brought every day has paid, or taken goods from the shop.
      if (own.length === 0) return dealtWith(asked, party)
      const marked = own.flatMap((one) => marksOfMonth(asked.shop, one.id, month))
      const all = sumQty(marked.map(({ quantity }) => quantity))
      return told(asked, 'milkTaken', all, party.displayName)
    }),
  ),
  goldRate: figure('catalog.read', (asked) => {
    const said = new Set(asked.said.words.map(({ sound }) => sound))
    const metal = METALS.find(([, names]) => names.some((name) => said.has(soundOf(name))))?.[0]
    const rows = ratesOn(asked.shop, asked.today)
      .items.filter((rate) => !metal || rate.metal === metal)
      .map(
        ({ metal: name, purity, ratePerGramPaise }) =>
          `${name} ${purity}: ${rupees(ratePerGramPaise)}`,
      )
    return priced(asked, 'goldRate', rows)
  }),
  truckPapers: figure('settings.read', (asked) => {
    const rows = documentsOf(asked.shop).flatMap(({ name, expiresOn }) =>
      expiresOn ? `${name}: ${shortDay(asked, expiresOn)}` : [],
    )
    return listed(asked, 'truckPapers', rows)
  }),
  ownIncome: figure('reports.read', (asked) => {
    const days = periodIn(asked, 'month')
    const lines = [...soldLines(asked.shop, days)]
    const sumOf = (own: typeof lines) => own.reduce((sum, { netPaise }) => sum + netPaise, 0)
    const work = lines.filter(({ serviceItemId }) => serviceItemId !== null)
    const rows = [...Map.groupBy(work, ({ name }) => name)].map(
      ([name, own]) =>
        `${name}: ${signedQuantity(own.reduce((sum, { millis }) => sum + millis, 0))}, ${rupees(sumOf(own))}`,
    )
    const text = told(asked, 'ownIncome', rupees(sumOf(work)), spanText(asked, days)).say
    return answer(asked, [text, ...rows.slice(0, 8)].join('\n'))
  }),
} as const satisfies Record<string, Figure>

function appointmentsOf(asked: Asked, key: string) {
  const day = dayAheadIn(asked)
  const rows = dayList(asked.shop, day)
    .items.filter(({ status }) => status === 'BOOKED' || status === 'WAITING')
    .map(({ startTime, clientName, serviceName }) =>
      [startTime, clientName, serviceName].filter(Boolean).join(' · '),
    )
  return listed(asked, key, rows, shortDay(asked, day))
}

export const DESK_FIGURES = {
  ...JOB_FIGURES,
  ...MEMBER_FIGURES,
  ...ROOM_FIGURES,
  ...RENTAL_FIGURES,
  ...OTHER_FIGURES,
} as const satisfies Record<string, Figure>
