/*
 * Works out, on each call, what a member is to be told about the shop. One function for each
 * source turns records into Alert values, and alertsOf picks the sources by role, access and
 * notification switches, then sorts the result. An id is built from the event itself, not from the
 * moment of asking, so the same event keeps its id from call to call and a changed one gets
 * another. Times are ISO strings and days are plain day strings, both compared as text, so their
 * formats must stay uniform.
 */
import { formatPaise } from '#/billing/units'
import { dayLabel } from '#/billing/upcomingRate'
import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { ShopNotification } from '#/settings/account/alerts/client'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import type { Role, Shop } from '../../frame/shop'
import { followWork } from '../agent/draftWork'
import { guardrailsOf, waitingFor } from '../agent/proposals'
import { turnoverWarnings } from '../figures/turnover'
import { toldSchedule } from '../backups/schedule'
import { bills } from '../bills/bills'
import { dueBy } from '../figures/dues'
import { owedInAll } from '../figures/owedInAll'
import { type Contact, contacts } from '../parties/parties'
import { stockedItems } from '../items/items'
import { storeOrders } from '../onlineStore/orders'
import { preferencesOf as notificationsOf } from '../messages/preferences'
import { billsToPay } from '../purchases/payables'
import { rateNotices } from '../rates/rateChanges'
import { billedTwice } from '../restaurant/billedTwice'
import { soldTwice } from '../stock/pieces'
import { returnCalendar } from '../returns/calendar'
import { lowStock } from '../stock/stockLevels'
import { changesText } from '../changes/changesText'
import { titleOf, toldChanges } from '../team/tellOwner'
import { fromAccountants } from './fromAccountants'
import { billedInOtherState } from './otherState'
import { feeBills, feeInstalments, plannedBills } from './plannedBills'

export type AlertCategory = 'PAYMENT' | 'INVENTORY' | 'GST' | 'TEAM' | 'SYSTEM'

/** Without whether it was read. Its id says what happened, so that the same event is the same alert tomorrow. */
export type Alert = Omit<ShopNotification, 'isRead'> & { category: AlertCategory }

/**
 * Serves twice: as the end of the window for dues and returns, and as the distance by which their
 * createdAt lies before the due day. Changing it moves both.
 */
const DAYS_AHEAD = 7
/**
 * How long past dues, new members and changes by others stay in the list.
 */
const DAYS_BACK = 30

/**
 * Gives the same ISO form as a stored createdAt, which the text comparisons in team, changed and
 * byUrgency rely on.
 */
const startOf = (day: string): string => new Date(startOfDay(day)).toISOString()

/**
 * A null userId addresses the shop as a whole; changed sets the reader's id instead.
 */
const forShop = { userId: null } as const

const nameOf = (contact: Contact | null): string => contact?.displayName ?? 'Customer'

/**
 * Money due in either direction, before asAlert makes an alert of it. The callers put the due day
 * into the id, so a bill whose due day is moved comes up as a new alert.
 */
interface Due {
  id: string
  title: string
  body: string
  day: string
  resource: readonly [type: string, id: string]
}

/** From a week before its day on, until a month after it. */
const isNear = (day: string, today: string): boolean =>
  day >= (addDays(today, -DAYS_BACK) ?? today) && day <= (addDays(today, DAYS_AHEAD) ?? today)

/**
 * The creation time is calculated, not stored: a bill due on the 20th counts as created at the
 * start of the 13th and scheduled for the start of the 20th. It therefore stays the same on each
 * call.
 */
const asAlert = ({ id, title, body, day, resource: [resourceType, resourceId] }: Due): Alert => ({
  id,
  title,
  body,
  category: 'PAYMENT',
  ...forShop,
  resourceType,
  resourceId,
  scheduledFor: startOf(day),
  createdAt: startOf(addDays(day, -DAYS_AHEAD) ?? day),
})

/** What customers are to pay; goods sold for cash are due on no other day. */
const owedToUs = (shop: Shop, today: string): Alert[] =>
  owedInAll(shop)
    .flatMap(({ bills }) => bills)
    .filter(({ day, dueDay }) => dueDay > day && isNear(dueDay, today))
    .map(({ id, invoiceNumber, contactId, dueDay, asked }) =>
      asAlert({
        id: `due-${id}-${dueDay}`,
        title: `${nameOf(contacts(shop).find(contactId))} is to pay ${formatPaise(dueBy({ asked }, dueDay))}`,
        body: `Bill ${invoiceNumber} is due on ${dayLabel(dueDay)}.`,
        day: dueDay,
        resource: ['invoice', id],
      }),
    )

/**
 * The amount is the one billsToPay gives beside the bill, not a figure read from the bill itself.
 */
const owedByUs = (shop: Shop, today: string): Alert[] =>
  billsToPay(shop).flatMap(({ bill, paise }) => {
    const { id, billNumber, vendorName, dueDate } = bill
    // The empty array makes flatMap drop the bill. Without a due day there is nothing to place it
    // by.
    if (!dueDate || !isNear(dueDate, today)) return []
    return asAlert({
      id: `payable-${id}-${dueDate}`,
      title: `You owe ${formatPaise(paise)} to ${vendorName}`,
      body: `Bill ${billNumber ?? '—'} is due on ${dayLabel(dueDate)}.`,
      day: dueDate,
      resource: ['purchase_bill', id],
    })
  })

interface Moved {
  productId: string
  /** When goods last came in: what runs low after that is a new event. */
  restockedAt: string | null
  /**
   * The last move in either direction. It dates the alert, so a further sale moves the alert up
   * without changing its id.
   */
  movedAt: string
}

/**
 * The id joins the product with its last restocking. Goods that came in on Monday and run low keep
 * one id through all further sales; once more come in on Thursday, an item that is low again, or
 * still, has a new id and so a new alert.
 */
function stock(shop: Shop): Alert[] {
  const isLow = lowStock(shop)
  const low = stockedItems(shop).filter(isLow)
  // Spares grouping the stock moves of the whole shop when no item is low.
  if (low.length === 0) return []
  // The CASE has no ELSE, so moves that take goods out give NULL, which max passes over. A product
  // that never had goods come in gets a null restockedAt.
  const moves = new Map(
    shop
      .rows<Moved>(
        `SELECT product_id AS productId, max(moved_at) AS movedAt,
           max(CASE WHEN millis > 0 THEN moved_at END) AS restockedAt
         FROM stock_moves WHERE business_id = :business GROUP BY product_id`,
      )
      .map((moved) => [moved.productId, moved]),
  )
  return low.map(({ id, name, createdAt }) => {
    // A low item may have no moves at all: it is then dated by its own creation, and its id ends
    // in an empty part.
    const { movedAt = createdAt, restockedAt = null } = moves.get(id) ?? {}
    return {
      id: `low-${id}-${restockedAt ?? ''}`,
      category: 'INVENTORY',
      ...forShop,
      title: `${name} is running low`,
      body: 'It is below its reorder level.',
      createdAt: movedAt,
      scheduledFor: null,
      resourceType: 'product',
      resourceId: id,
    }
  })
}

/**
 * The order alone makes the id, so a third bill for the same table changes the text but raises no
 * second alert. The link opens the last of the bills.
 */
const doubleBills = (shop: Shop): Alert[] =>
  billedTwice(shop).map(({ orderId, papers, billIds, at }) => ({
    id: `twice-${orderId}`,
    category: 'PAYMENT',
    ...forShop,
    title: 'Two devices billed the same table',
    body: `${papers.join(', ')}: keep the one that was paid, and cancel the other.`,
    createdAt: at,
    scheduledFor: null,
    resourceType: 'invoice',
    resourceId: billIds.at(-1) ?? null,
  }))

/**
 * The time is part of the id, so the same piece found on two bills at another time is another
 * alert.
 */
const doublePieces = (shop: Shop): Alert[] =>
  soldTwice(shop).map(({ productId, serialNo, documentIds, at }) => {
    // A document without a bill or without a number simply drops out of the text.
    const numbers = documentIds.flatMap((id) => bills(shop).find(id)?.invoiceNumber ?? [])
    return {
      id: `piece-${productId}-${serialNo}-${at}`,
      category: 'INVENTORY',
      ...forShop,
      title: 'One serial number is on two bills',
      body: `${serialNo} is on ${numbers.join(', ')}. Correct the bill of the other piece.`,
      createdAt: at,
      scheduledFor: null,
      resourceType: 'invoice',
      resourceId: documentIds.at(-1) ?? null,
    }
  })

/** One for all of them, which is a new one with each order that comes: strangers could send hundreds. */
function onlineOrders(shop: Shop): Alert[] {
  const waiting = storeOrders(shop).list({ where: { status: 'PENDING' } })
  // Sorts a copy by creation time and takes the last; with no orders this is undefined, and no
  // alert is made.
  const last = waiting.toSorted((a, b) => a.createdAt.localeCompare(b.createdAt)).at(-1)
  if (!last) return []
  const { id, createdAt, customerName, subtotalPaise } = last
  // The newest order gives the id. With A, B and C waiting there is one alert, named after C; when
  // D comes it is named after D and is new to everybody.
  return [
    {
      id: `store-order-${id}`,
      category: 'PAYMENT',
      ...forShop,
      title:
        waiting.length === 1
          ? 'An online order waits for your answer'
          : `${waiting.length} online orders wait for your answer`,
      body: `The last one is from ${customerName}: ${formatPaise(subtotalPaise)}.`,
      createdAt,
      scheduledFor: null,
      resourceType: 'store_order',
      resourceId: id,
    },
  ]
}

/** One for all that wait, and a new one with each that comes. */
function drafts(shop: Shop, can: (box: AccessBox) => boolean): Alert[] {
  // Both must hold: the level that the shop chose and the member's own access. START_GUARDRAILS
  // has another level, so a shop that never chose is told nothing here.
  const isTold = guardrailsOf(shop).autonomyLevel === 'DRAFT_AND_NOTIFY' && can('ai.read')
  // Must run before waitingFor reads the proposals, so that whatever it changes among them is
  // already counted below.
  if (isTold) followWork(shop)
  const waiting = isTold ? waitingFor({ shop, can }) : []
  // waitingFor puts the newest first and leaves out kinds that this member may not decide on, so
  // two members can see different counts and different ids.
  const [last] = waiting
  if (!last) return []
  return [
    {
      id: `draft-${last.id}`,
      category: 'SYSTEM',
      ...forShop,
      title:
        waiting.length === 1
          ? 'The assistant has prepared a draft'
          : `The assistant has prepared ${waiting.length} drafts`,
      body: last.summary,
      createdAt: last.createdAt,
      scheduledFor: null,
      resourceType: 'agent_draft',
      resourceId: last.id,
    },
  ]
}

/** How it is called beside the word "return". */
const RETURN_NAMES: Readonly<Record<string, string>> = {
  TDS_RETURN: 'TDS',
  TCS_RETURN: 'TCS',
  ITC04: 'ITC-04',
}

/** Due by themselves, and not with a return. */
const PAID: ReadonlySet<string> = new Set(['PMT06', 'TDS', 'TCS'])

function gst(shop: Shop, today: string): Alert[] {
  const until = addDays(today, DAYS_AHEAD) ?? today
  // The id comes from the key and not from being late: when a return that is due soon becomes
  // late, the title changes but the alert stays the same.
  const returns = returnCalendar(shop, today, until)
    .filter(({ filed, optional }) => !filed && !optional)
    .map(({ key, form, periodLabel, dueDate, overdue }) => ({
      id: `return-${key}`,
      category: 'GST' as const,
      ...forShop,
      title: `${RETURN_NAMES[form] ?? form} ${PAID.has(form) ? 'payment' : 'return'} is ${overdue ? 'late' : 'due soon'}`,
      body: `${periodLabel}: the last day is ${dayLabel(dueDate)}.`,
      scheduledFor: startOf(dueDate),
      createdAt: startOf(addDays(dueDate, -DAYS_AHEAD) ?? dueDate),
    }))
  // Scheduled for the day the rates begin, so a notice stands among what is to come until then,
  // and among the past afterwards.
  const rates = rateNotices(shop)
    .list()
    .map(({ id, createdAt, from, items }) => ({
      id: `rate-${id}`,
      category: 'GST' as const,
      ...forShop,
      createdAt,
      title: 'GST rates change',
      scheduledFor: startOf(from),
      body: `From ${dayLabel(from)} on, for ${items.length} of your items.`,
      resourceType: 'gst_rate_change',
      resourceId: id,
    }))
  return [...returns, ...rates]
}

/**
 * The first text is for nearing a limit, the second for having passed it; turnover picks by
 * passedOn. Its id takes the day of passing once there is one, so the two stages are two alerts.
 */
const LIMITS = {
  REGISTRATION: ['GST registration is near', 'Your shop must register for GST'],
  COMPOSITION: ['The composition limit is near', 'The composition scheme has ended for your shop'],
  EINVOICE: ['The limit for e-invoices is near', 'Your turnover is over the limit for e-invoices'],
} as const

/** Turnover that nears a limit of the law, or has passed it. */
const turnover = (shop: Shop, today: string): Alert[] =>
  turnoverWarnings(shop, today).map(({ code, percent, limitPaise, warnedOn, passedOn }) => ({
    id: `turnover-${code}-${passedOn ?? warnedOn}`,
    category: 'GST',
    ...forShop,
    title: LIMITS[code][passedOn ? 1 : 0],
    body: passedOn
      ? `Your turnover reached ${formatPaise(limitPaise)} on ${dayLabel(passedOn)}. Ask your CA.`
      : `Your turnover is ${percent}% of ${formatPaise(limitPaise)}. Ask your CA.`,
    createdAt: startOf(passedOn ?? warnedOn),
    scheduledFor: null,
  }))

interface Joined {
  userId: string
  name: string
  /**
   * Part of the id, so somebody who leaves and joins again is announced again.
   */
  at: string
}

/**
 * An invitation that nobody took up has no joinedAt; comparing NULL gives no match, so it falls
 * out. The join with members drops those who have left the shop since.
 */
const team = (shop: Shop, today: string): Alert[] =>
  shop
    .rows<Joined>(
      `SELECT user_id AS userId, name, json_extract(data, '$.joinedAt') AS at
       FROM records JOIN users ON users.id = json_extract(data, '$.userId')
         JOIN members ON members.user_id = users.id AND members.business_id = :business
       WHERE records.business_id = :business AND kind = 'teamInvitation'
         AND json_extract(data, '$.joinedAt') >= :since`,
      { since: startOf(addDays(today, -DAYS_BACK) ?? today) },
    )
    .map(({ userId, name, at }) => ({
      id: `joined-${userId}-${at}`,
      category: 'TEAM',
      ...forShop,
      createdAt: at,
      title: `${name} joined your shop`,
      body: 'You can change what they may do under Team.',
    }))

/** What others changed of finished bills and received money. */
const changed = (shop: Shop, today: string, readerId: string): Alert[] =>
  toldChanges(shop)
    .list()
    .filter(
      ({ createdAt, byUserId }) =>
        byUserId !== readerId && createdAt >= startOf(addDays(today, -DAYS_BACK) ?? today),
    )
    .map((told) => ({
      id: `changed-${told.id}`,
      category: 'TEAM',
      userId: readerId,
      createdAt: told.createdAt,
      title: titleOf(shop, told),
      body: changesText(told),
      change: { about: told.about, changes: told.changes, reason: told.reason },
      resourceType: 'invoice',
      resourceId: told.invoiceId,
    }))

/** Without an e-mail address for it a copy waits until somebody keeps it on a phone. */
function backup(shop: Shop): Alert[] {
  const { devicePending, lastRunAt } = toldSchedule(shop, true)
  // Each run has its own time and so its own alert, which is gone as soon as no copy is pending
  // for a device.
  if (!devicePending || !lastRunAt) return []
  return [
    {
      id: `backup-${lastRunAt}`,
      category: 'SYSTEM',
      ...forShop,
      title: 'A backup waits to be saved',
      body: 'Open Backup, and press Save it now.',
      createdAt: lastRunAt,
      scheduledFor: null,
    },
  ]
}

/**
 * The scheduled time wins over the creation time, so a due bill is sorted by its due day and not
 * by the week before it.
 */
const timeOf = ({ scheduledFor, createdAt }: Alert): string => scheduledFor ?? createdAt

/** What comes stands first, the soonest on top, and what has been below it, the latest on top. */
function byUrgency(now: string): (a: Alert, b: Alert) => number {
  // An alert timed exactly now already counts as past.
  const isToCome = (alert: Alert) => timeOf(alert) > now
  return (a, b) => {
    if (isToCome(a) !== isToCome(b)) return isToCome(a) ? -1 : 1
    const order = timeOf(a) < timeOf(b) ? -1 : timeOf(a) > timeOf(b) ? 1 : 0
    // The order is turned round for the past only. At noon on the 5th, alerts of the 1st, 7th, 4th
    // and 6th come out as 6th, 7th, 4th, 1st. Equal times give 0, and the stable sort then keeps
    // the order in which alertsOf lists its sources.
    return isToCome(a) ? order : -order
  }
}

/** What a member may know of the shop today. */
export function alertsOf(
  shop: Shop,
  can: (box: AccessBox) => boolean,
  { id, role }: { id: string; role: Role },
): Alert[] {
  const today = indiaDay(shop.db.now())
  const runsShop = ['owner', 'admin'].includes(role)
  const { ownerAlertsEnabled, staffAlertsEnabled } = notificationsOf(shop)
  // Only the owner goes by the owner's switch; an admin goes by the one for staff, although
  // runsShop treats both alike.
  const isWanted = role === 'owner' ? ownerAlertsEnabled : staffAlertsEnabled
  // What others changed has a switch of its own.
  const always = runsShop ? changed(shop, today, id) : []
  // Leaves before the other sources are asked, so with the switch off followWork is not started
  // from here either.
  if (!isWanted) return always
  // A source is called only if the member has the access for it, so what they may not see is not
  // even read. The exception is drafts, which is always called and checks access itself.
  return [
    ...always,
    ...(can('payments.read') ? [...owedToUs(shop, today), ...doubleBills(shop)] : []),
    ...(can('billing.read') ? onlineOrders(shop) : []),
    ...(can('billing.write')
      ? [...plannedBills(shop), ...feeBills(shop), ...feeInstalments(shop)]
      : []),
    ...drafts(shop, can),
    ...(can('purchases.read') ? owedByUs(shop, today) : []),
    ...(can('inventory.read') ? [...stock(shop), ...doublePieces(shop)] : []),
    ...(can('gst.read')
      ? [...gst(shop, today), ...turnover(shop, today), ...billedInOtherState(shop)]
      : []),
    ...(runsShop ? [...team(shop, today), ...fromAccountants(shop), ...backup(shop)] : []),
  ].toSorted(byUrgency(new Date(shop.db.now()).toISOString()))
}
