/*
 * Decides, from tables of route patterns, which reads are kept and which writes may wait for a
 * connection, and finds the record or desk that a path belongs to. The tables here are joined
 * once, at load, with what each entry of DESKS adds, so lookups treat both alike. A path loses its
 * query first, then isAt turns each route into a regular expression and holds it for the next
 * call. The overlay takes a write's effect from here to show what waits, and the record's path to
 * find what is already held of it. Where several write routes match, the first in the joined list
 * wins, with the routes written here ahead of those the desks add.
 */
import { trk } from '#/i18n/tr'
import { DESKS } from './desks'
import type { DayBegins, DeskKeep, Effect } from './rules/effects'

/**
 * What the trade desks may read and write without a connection. In a path `{id}` is one segment, a
 * list in parentheses one of its words, and what stands in brackets may be missing.
 */
const KEPT_READ_ROUTES = [
  '/fee-plans',
  '/enrolment-classes',
  '/enrolments[/{id}]',
  '/enrolments/(due|fees-due|collection)',
  '/enrolments/{id}/(ledger|attendance)',
  '/enrolments/{id}/(instalments|devices)',
  '/member-desk/(attendance|timetable|tests|trainers|lapsed)',
  '/member-desk/tests/{id}',
  '/member-desk/cable/(devices|day|complaints|books|collectors)',
  '/member-desk/instalments-due',
  '/rentals[/{id}]',
  '/rentals/due-back',
  '/consignment-notes[/{id}]',
  '/travel/bookings[/{id}]',
  '/recharge/(day|unbilled)',
  '/laundry/(settings|tickets[/{id}])',
  '/manpower/contracts[/{id}/month]',
  '/amc/(contracts[/{id}]|visits|sites)',
  '/courier/(settings|remittances|report)',
  '/courier/consignments[/{id}]',
  '/garments/textile/(terms|dues)',
  '/diamonds/(summary|parcels|jobs|brokers)',
  '/diamonds/parcels/{id}',
  '/lab/(settings|orders[/{id}])',
  '/care/(settings|due|plans[/{id}])',
  '/realty/(summary|units)',
  '/realty/units/{id}',
  '/empties/(summary|holdings|moves)',
  '/warehouse/(summary|lots)',
  '/warehouse/lots/{id}',
  '/dairy/(settings|day|collections|entries|cycles|cycles/preview)',
  '/dairy/cycles/{id}',
  '/fleet/(vehicles|drivers|trips|hire-bills)[/{id}]',
  '/fleet/trips/{id}/(advances|available-lrs)',
  '/fleet/to-pay/(due|lr/{id})',
  '/fleet/reports/profit',
  '/fleet/upkeep[/summary]',
  '/fleet/(claims|pickups)',
  '/accounting/tds-certificates',
  '/contract-projects[/{id}]',
  '/contract-projects/settings',
  '/contract-projects/{id}/(measurements|variations|profit|materials|muster|wage-sheets)',
  '/contract-projects/(measurements|wage-sheets)/{id}',
  '/contract-projects/labour/workers',
  '/contract-projects/reports/projects-profit',
  '/contract-projects/{id}/(wastage|photos)',
  '/contract-projects/gov/(rate-books|tenders|securities|reminders|defect-liability)',
  '/contract-projects/gov/rate-books/{id}/items',
  '/contract-ra-bills[/{id}]',
  '/mandi/(settings|lots|sales|pattis|reports)',
  '/mandi/(lots|pattis|farmers)/{id}',
  '/manufacturing/(boms|production|report)',
  '/manufacturing/(boms|production)/{id}',
  '/manufacturing/loads[/(trucks|brokers|{id})]',
  '/manufacturing/mill/(slips|recovery|grinds)',
  '/manufacturing/work-orders[/(report|{id})]',
  '/manufacturing/jobwork[/(itc04|{id})]',
  '/inventory/batches',
  '/pharmacy/doctors',
  '/pharmacy/(generic-search|patients|inspector)',
  '/pharmacy/patients/{id}/visits',
  '/pharmacy/inspector/{id}',
  '/pharmacy/(fridge-log|credit-claims|near-expiry)',
]

/** These look like a record of their list, but are worked out afresh each time. */
const NEVER_KEPT = /^\/rentals\/(availability|calendar)$|^\/dairy\/cycles\/sheet$/

/**
 * The last place is either the word 'creates' or absent, so a misspelt flag does not compile.
 * QUEUED_WRITES turns its presence into a boolean.
 */
type QueuedWriteRoute = readonly [
  method: 'POST' | 'PUT' | 'PATCH',
  path: string,
  label: string,
  creates?: 'creates',
]

/**
 * A write that matches no entry here or in a desk's own list has no route: isQueuedWrite is false
 * for it and the overlay finds no effect to show. The flag 'creates' makes queuedAnswer return a
 * bare new record with the id 'queued' instead of looking for one that is held. The "as const"
 * keeps each method and path as a literal, from which QueuedRoute is built; with plain strings
 * that type would accept nearly anything.
 */
export const QUEUED_WRITE_ROUTES = [
  ['POST', '/enrolments', trk('New enrolment'), 'creates'],
  ['PATCH', '/enrolments/{id}', trk('Change an enrolment')],
  ['POST', '/enrolments/{id}/renew', trk('Renew an enrolment')],
  ['POST', '/enrolments/{id}/pause', trk('Pause an enrolment')],
  ['POST', '/enrolments/{id}/resume', trk('Resume an enrolment')],
  ['POST', '/enrolments/{id}/cancel', trk('Cancel an enrolment')],
  ['POST', '/enrolments/{id}/sessions', trk('Tick off a session')],
  ['POST', '/enrolments/{id}/attendance', trk('Mark attendance')],
  ['POST', '/member-desk/attendance/scan', trk('Mark attendance by card')],
  ['POST', '/member-desk/cable/collect', trk('Receipt at the door')],
  ['POST', '/member-desk/cable/handover', trk('Cash handed over')],
  ['POST', '/member-desk/cable/complaints', trk('New complaint'), 'creates'],
  ['POST', '/rentals', trk('New rental booking'), 'creates'],
  ['PATCH', '/rentals/{id}', trk('Change a rental booking')],
  ['POST', '/rentals/{id}/status', trk('Rental booking status')],
  ['POST', '/rentals/{id}/return', trk('Rental return')],
  ['POST', '/rentals/{id}/deposit', trk('Rental deposit taken')],
  ['POST', '/rentals/{id}/advance', trk('Rental advance taken')],
  ['POST', '/rentals/{id}/return-deposit', trk('Rental deposit given back')],
  ['POST', '/consignment-notes', trk('New lorry receipt'), 'creates'],
  ['PATCH', '/consignment-notes/{id}', trk('Change a lorry receipt')],
  ['POST', '/consignment-notes/{id}/status', trk('Lorry receipt moved')],
  ['POST', '/travel/bookings', trk('New travel booking'), 'creates'],
  ['POST', '/recharge/jobs', trk('New recharge job'), 'creates'],
  ['POST', '/recharge/wallet', trk('Recharge wallet')],
  ['PUT', '/recharge/close', trk('Recharge day cash-out')],
  ['POST', '/laundry/tickets', trk('New laundry bag'), 'creates'],
  ['POST', '/laundry/tickets/{id}/status', trk('Laundry bag moved')],
  ['PUT', '/laundry/settings', trk('Laundry rate list')],
  ['PUT', '/manpower/contracts/{id}/month', trk('Manpower attendance')],
  ['POST', '/amc/visits/{id}/(done|skip)', trk('AMC visit closed')],
  ['POST', '/courier/consignments', trk('New courier parcel'), 'creates'],
  ['POST', '/courier/consignments/{id}/status', trk('Courier parcel moved')],
  ['PUT', '/courier/settings', trk('Courier rate chart')],
  ['POST', '/diamonds/parcels', trk('New diamond parcel'), 'creates'],
  ['POST', '/diamonds/parcels/{id}/sell', trk('Diamond sale')],
  ['POST', '/diamonds/jobs', trk('Diamond job work'), 'creates'],
  ['POST', '/realty/units', trk('New unit'), 'creates'],
  ['PATCH', '/realty/units/{id}', trk('Unit changed')],
  ['POST', '/realty/units/{id}/(book|cancel-booking|completion|possession)', trk('Unit booking')],
  ['PUT', '/realty/units/{id}/schedule', trk('Payment schedule')],
  ['POST', '/empties/moves', trk('Empties entry'), 'creates'],
  ['POST', '/empties/moves/{id}/void', trk('Empties entry voided')],
  ['POST', '/warehouse/lots', trk('New storage lot'), 'creates'],
  ['POST', '/warehouse/lots/{id}/entries', trk('Bags, loan or repayment')],
  ['POST', '/dairy/collections', trk('Milk entry'), 'creates'],
  ['POST', '/dairy/collections/{id}/void', trk('Milk entry voided')],
  ['POST', '/dairy/entries', trk('Feed or due on credit'), 'creates'],
  ['POST', '/dairy/entries/{id}/void', trk('Due voided')],
  ['PUT', '/dairy/settings', trk('Milk prices')],
  ['POST', '/lab/orders', trk('New lab sample'), 'creates'],
  ['POST', '/lab/orders/{id}/results', trk('Lab results')],
  ['POST', '/lab/orders/{id}/status', trk('Lab sample moved')],
  ['PUT', '/lab/settings', trk('Lab test list')],
  ['PUT', '/care/settings/(dental|physio|vet)', trk('Procedure list')],
  ['POST', '/care/plans', trk('New treatment plan'), 'creates'],
  ['POST', '/care/plans/{id}/(visits|repeat)', trk('Visits planned')],
  ['POST', '/care/visits/{id}/complete', trk('Visit recorded')],
  ['POST', '/care/plans/{id}/close', trk('Treatment plan closed')],
  ['POST', '/contract-projects', trk('New project'), 'creates'],
  ['PATCH', '/contract-projects/{id}', trk('Change a project')],
  ['POST', '/contract-projects/{id}/status', trk('Project status')],
  ['PUT', '/contract-projects/{id}/boq', trk('Bill of quantities')],
  ['POST', '/contract-projects/{id}/advance', trk('Project advance taken')],
  ['POST', '/contract-projects/{id}/ra-bills', trk('New RA bill (measurement)'), 'creates'],
  ['PATCH', '/contract-ra-bills/{id}', trk('Change an RA bill')],
  ['POST', '/contract-projects/{id}/measurements', trk('New measurement sheet'), 'creates'],
  ['PUT', '/contract-projects/measurements/{id}', trk('Change a measurement sheet')],
  ['POST', '/contract-projects/measurements/{id}/sign', trk('Engineer signature')],
  ['POST', '/contract-projects/measurements/{id}/cancel', trk('Cancel a measurement sheet')],
  ['POST', '/contract-projects/{id}/variations', trk('New variation order'), 'creates'],
  ['PUT', '/contract-projects/variations/{id}', trk('Change a variation order')],
  ['POST', '/contract-projects/variations/{id}/decide', trk('Variation order decided')],
  ['PUT', '/contract-projects/{id}/escalation', trk('Escalation formula')],
  ['POST', '/contract-projects/labour/workers', trk('New site worker'), 'creates'],
  ['PATCH', '/contract-projects/labour/workers/{id}', trk('Change a site worker')],
  ['PUT', '/contract-projects/{id}/muster', trk('Muster marks')],
  ['POST', '/contract-projects/{id}/wastage', trk('Wastage of material'), 'creates'],
  ['POST', '/contract-projects/gov/wastage/{id}/cancel', trk('Cancel a wastage row')],
  ['POST', '/contract-projects/gov/rate-books', trk('New rate book'), 'creates'],
  ['PUT', '/contract-projects/gov/rate-books/{id}', trk('Load a rate book again')],
  ['POST', '/contract-projects/gov/rate-books/{id}/active', trk('Rate book on or off')],
  ['POST', '/contract-projects/gov/tenders', trk('New tender'), 'creates'],
  ['PUT', '/contract-projects/gov/tenders/{id}', trk('Change a tender')],
  ['POST', '/contract-projects/gov/tenders/{id}/status', trk('Tender moved')],
  ['POST', '/contract-projects/gov/securities', trk('Deposit or guarantee'), 'creates'],
  ['POST', '/contract-projects/gov/securities/{id}/settle', trk('Deposit or guarantee settled')],
  ['PUT', '/contract-projects/{id}/deductions', trk('Client deductions')],
  ['PUT', '/contract-projects/{id}/completion', trk('Project handover')],
  ['POST', '/contract-projects/{id}/photos', trk('Site photo'), 'creates'],
  ['POST', '/contract-projects/gov/photos/{id}/cancel', trk('Cancel a site photo')],
  ['POST', '/contract-projects/{id}/wage-sheets', trk('New wage sheet'), 'creates'],
  ['POST', '/contract-projects/wage-sheets/{id}/pay', trk('Wage sheet paid')],
  ['POST', '/contract-projects/wage-sheets/{id}/cancel', trk('Wage sheet cancelled')],
  ['POST', '/mandi/lots', trk('New arrival'), 'creates'],
  ['PATCH', '/mandi/lots/{id}', trk('Change an arrival')],
  ['POST', '/mandi/lots/{id}/cancel', trk('Cancel an arrival')],
  ['POST', '/mandi/lots/{id}/sales', trk('New auction sale'), 'creates'],
  ['POST', '/mandi/sales/{id}/cancel', trk('Cancel an auction sale')],
  ['POST', '/mandi/pattis/{id}/pay', trk('Patti payment')],
  ['POST', '/mandi/farmers/{id}/advance', trk('Farmer advance')],
  ['PUT', '/manufacturing/boms', trk('Save a recipe')],
  ['POST', '/manufacturing/production', trk('New production entry'), 'creates'],
  ['POST', '/manufacturing/production/{id}/cancel', trk('Cancel a production entry')],
  ['POST', '/inventory/stock-entries', trk('Stock in / out'), 'creates'],
  ['POST', '/pharmacy/doctor-master', trk('New doctor'), 'creates'],
  ['PATCH', '/pharmacy/doctor-master/{id}', trk('Change a doctor')],
  ['POST', '/pharmacy/fridge-log', trk('Fridge temperature'), 'creates'],
  ['PUT', '/pharmacy/batches/{id}/short-expiry', trk('Short expiry tick')],
] as const satisfies readonly QueuedWriteRoute[]

/**
 * The condition is true for each member, and is there to make the union be taken one route at a
 * time. Without it every method would be joined with every path, and "PUT /rentals/{id}" would
 * pass although only PATCH is listed for that path.
 */
type RouteOf<One extends QueuedWriteRoute> = One extends One ? `${One[0]} ${One[1]}` : never

/** "PATCH /rentals/{id}": a write that may wait. */
export type QueuedRoute = RouteOf<(typeof QUEUED_WRITE_ROUTES)[number]>

/** Matches the paths of a route. */
export const patternOf = (route: string): RegExp =>
  new RegExp(
    `^${route
      .replace(/\[/g, '(')
      .replace(/\]/g, ')?')
      .replace(/\{id\}/g, '[^/]+')}$`,
  )

/**
 * Compiled patterns by the text of their route. Nothing is removed from it, so callers hand in
 * routes with {id} in them, as the overlay does with pathOfOne(list, '{id}'); with real ids it
 * would grow by one entry per record.
 */
const patterns = new Map<string, RegExp>()

/** Whether a path without its query is one of a route. */
export function isAt(route: string, plain: string): boolean {
  let pattern = patterns.get(route)
  // Compiled at the first question about a route. "/enrolments[/{id}]" becomes
  // ^/enrolments(/[^/]+)?$, which takes "/enrolments" and "/enrolments/7" but not
  // "/enrolments/7/ledger". In patternOf the square brackets have to be replaced before {id},
  // because what {id} turns into contains square brackets itself.
  if (!pattern) patterns.set(route, (pattern = patternOf(route)))
  // The pattern has no g flag, so test remembers no position and one RegExp can be used for path
  // after path.
  return pattern.test(plain)
}

/**
 * One shape for both sources of write routes, so that the lookups below need not know where a
 * route was declared.
 */
interface WaitingRoute {
  /**
   * In capitals, as queuedWriteRoute compares it with an upper-cased method.
   */
  method: string
  /**
   * A pattern, not a real path. Its {id} must fill a whole segment, or idPlace does not find it.
   */
  path: string
  label: string
  /** Whether it makes a new record. */
  creates: boolean
  /**
   * What the write does to held answers. Without one the write can still wait, but stepsOf gets no
   * steps from it and the screens show no change until the server has answered.
   */
  effect: Effect | undefined
}

/**
 * Pairs of "METHOD /path" and its settings. In contrast to the table above, these carry their
 * effect with them, so it is not looked up in the desk's effects.
 */
const MORE_WRITES = DESKS.flatMap(({ more }) => Object.entries(more.writes ?? {}))

/** Those of the desks' own lists, too. */
export const QUEUED_WRITES: readonly WaitingRoute[] = [
  ...QUEUED_WRITE_ROUTES.map(([method, path, label, creates]) => ({
    method,
    path,
    label,
    creates: creates !== undefined,
    effect: DESKS.find(({ effects }) => effects[`${method} ${path}`])?.effects[`${method} ${path}`],
  })),
  ...MORE_WRITES.map(([route, { label, creates = false, effect }]) => {
    // The key is cut at its space, so neither half may contain another one: whatever follows a
    // second space is dropped. A key without a space gets an empty path, which matches only an
    // empty path.
    const [method = '', path = ''] = route.split(' ')
    return { method, path, label, creates, effect }
  }),
]

/**
 * The order does not matter here: isKeptRead only asks whether some route matches.
 */
const keptReads = [...KEPT_READ_ROUTES, ...DESKS.flatMap(({ more }) => more.reads ?? [])]

/**
 * Keyed by exact path, not by pattern: a key with {id} in it would not be found for a real id. If
 * two desks name the same path, the later one in DESKS wins.
 */
const BEGINS = new Map(DESKS.flatMap(({ more }) => Object.entries(more.begins ?? {})))

/**
 * Expects the path without its query. Where this gives undefined, the overlay starts no empty day
 * for that path.
 */
export const beginOf = (plain: string): DayBegins | undefined => BEGINS.get(plain)

/**
 * "/rentals?page=2" gives "/rentals". A path that has no query comes back as it is, so it does no
 * harm to call this twice.
 */
export const withoutQuery = (path: string): string => path.split('?')[0] ?? ''

/** @param route "PATCH /rentals/{id}" */
export function sends(route: string, { method, path }: { method: string; path: string }): boolean {
  // The method is compared as it is written: "patch" does not match a PATCH route here, although
  // queuedWriteRoute would accept it.
  const [verb, pattern = ''] = route.split(' ')
  return verb === method && patternOf(pattern).test(withoutQuery(path))
}

export function isKeptRead(path: string): boolean {
  const plain = withoutQuery(path)
  // The exclusion has to come first, because "/rentals/calendar" also fits "/rentals[/{id}]" with
  // "calendar" as the id. It overrules the routes of the desks as well.
  return !NEVER_KEPT.test(plain) && keptReads.some((route) => isAt(route, plain))
}

/** What is known of a write that may wait. */
export function queuedWriteRoute(method: string, path: string): WaitingRoute | undefined {
  const [verb, plain] = [method.toUpperCase(), withoutQuery(path)]
  // Method and path must match the same entry, since one path may be listed under several methods
  // by the desks.
  return QUEUED_WRITES.find((route) => route.method === verb && isAt(route.path, plain))
}

export const isQueuedWrite = (method: string, path: string): boolean =>
  queuedWriteRoute(method, path) !== undefined

/**
 * The general word stands in for a write that no route matches, so a caller always has a label.
 */
export const labelOfWrite = (method: string, path: string): string =>
  queuedWriteRoute(method, path)?.label ?? trk('Change')

/**
 * The leading slash makes the first segment an empty string. Route patterns are split in the same
 * way, so a place counted in one holds in the other.
 */
const segmentsOf = (path: string): readonly string[] => withoutQuery(path).split('/')

/** Where the record's id stands in a path; below zero for one that names no record. */
const idPlace = (path: string): number => {
  const plain = withoutQuery(path)
  // Only the path is compared, as idIn and recordPathOf are not told the method.
  // "/contract-projects/measurements/5" finds the PUT route for a measurement sheet, where {id}
  // stands at place 3, and so yields "5".
  const route = QUEUED_WRITES.find((one) => isAt(one.path, plain))
  // The place is counted in the route and then used on the real path, so no alternative before
  // {id} may contain a slash, or the two would be out of step. Both an unknown path and a route
  // without {id} give -1, at which idIn reads undefined.
  return route ? route.path.split('/').indexOf('{id}') : -1
}

/** The id of the record that a write belongs to. */
export const idIn = (path: string): string | undefined => segmentsOf(path)[idPlace(path)]

/** The path of that record, however deep it lies: "/lab/orders/7" of "/lab/orders/7/results". */
export function recordPathOf(path: string): string {
  const place = idPlace(path)
  // For "/lab/orders/7/results" the place is 3, and the first four segments are joined to
  // "/lab/orders/7". A write without an id keeps its whole path: a PUT to "/dairy/settings" leads
  // to "/dairy/settings", which is also the path under which those settings are read.
  return place < 0
    ? withoutQuery(path)
    : segmentsOf(path)
        .slice(0, place + 1)
        .join('/')
}

/**
 * The slash keeps a start to whole segments: "/lab" takes in "/lab/orders" but not "/labour". A
 * start that itself ended in a slash would miss the paths below it. deskOf takes the first desk
 * that matches, so where starts overlap the order of DESKS decides.
 */
const isWithin = (start: string, path: string): boolean =>
  path === start || path.startsWith(`${start}/`)

/** The desk that a path belongs to: its writes go out one after the other. */
export const deskOf = (path: string): DeskKeep | undefined =>
  DESKS.find(({ paths }) => paths.some((start) => isWithin(start, withoutQuery(path))))
