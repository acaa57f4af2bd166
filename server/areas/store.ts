/*
 * Keeps the copies that phones hold of a shop's records up to date, and registers and ends the
 * devices that hold them. A phone asks for changes from a cursor on; the page is widened by open
 * bills, then by customers, since the added bills may bring customers of their own, and only then
 * is each record shaped for sending. Conflicts are listed against the values in use now, and
 * settled by writing the earlier values back or leaving the record alone. The device routes share
 * one record per device, whose state decides what the phone is told.
 */
import { z } from 'zod'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { type Bill, sentBill } from '../core/bills/bills'
import { type ChangedRow, changedAfter } from '../core/changes/changedRows'
import { withCustomersOfOthers } from '../core/changes/customersOfOthers'
import { editContact } from '../core/parties/editContact'
import { type Contact, contacts } from '../core/parties/parties'
import { partiesForPhones } from '../core/figures/freeAdvances'
import { keptBackOf } from '../core/projects/keptBack'
import { termsForPhones, unpaidBills } from '../core/figures/terms'
import type { Payment } from '../core/payments/payments'
import {
  type Device,
  deviceNamed,
  endDevice,
  endDeviceElsewhere,
  isInUseByOther,
  speaksFor,
} from '../core/devices/devices'
import type { Conflict } from '../core/changes/edits'
import { editProduct } from '../core/items/editProduct'
import { isSame } from '../core/merging/lateEdits'
import { products, type Product } from '../core/items/items'
import { sentProduct } from '../core/items/sentProduct'
import { offlineLineOf } from '../core/documents/numbers'
import { nextOfflineTag } from '../core/documents/underOneGstin'
import { withReturned } from '../core/stock/pieces'
import { withPaidOut } from '../core/registers/oldItems'
import { sentOrder, type Order } from '../core/restaurant/orders'
import { takeSeat } from '../core/devices/seats'
import { endShiftOf } from '../core/till/shiftRecords'
import type { Access } from '../frame/access'
import { keepActivity } from '../frame/activity'
import { area, type Call } from '../frame/area'
import { everyMember, may } from '../frame/rights'
import { text, wholeNumber } from '../frame/input'
import { type RecordRow, saved, type Saved } from '../frame/records'
import { refuse } from '../frame/refusal'
import type { Shop } from '../frame/shop'

/**
 * A phone that sends no readable moment starts here. It has the form that momentOf returns, so
 * comparing the two as text tells a first read from a later one.
 */
const EPOCH = new Date(0).toISOString()

/** What a phone keeps a copy of: the name of each list, the kind of record in it, and whose it is. */
const STREAMS: Readonly<Record<string, { kind: string; old?: string; box?: AccessBox }>> = {
  contacts: { kind: 'contact', box: 'contacts.read' },
  products: { kind: 'product', box: 'catalog.read' },
  invoices: { kind: 'invoice', box: 'billing.read' },
  payments: { kind: 'payment', old: 'oldPayment', box: 'payments.read' },
  itemCategories: { kind: 'itemCategory' },
  customFields: { kind: 'customField' },
  restaurantAreas: { kind: 'restaurantArea' },
  restaurantTables: { kind: 'restaurantTable' },
  restaurantStations: { kind: 'restaurantStation' },
  restaurantOrders: { kind: 'restaurantOrder' },
}

const registration = z.object({
  deviceId: text(100),
  platform: text(10),
  label: text(100).nullish(),
  app: z.literal('counter').nullish(),
  pairedToId: z.string().nullish(),
  lang: text(10).nullish(),
})

export const answers = area({
  answers: {
    'GET /sync/changes': everyMember(({ shop, query, access, user, can }) => {
      const since = momentOf(query.since) ?? EPOCH
      const streams = Object.entries(STREAMS).filter(([, { box }]) => !box || can(box))
      // Payments are kept under two kinds but sent in one stream, so whoever may read everything
      // asks for eleven kinds and gets ten streams.
      const kinds = streams.flatMap(([, { kind, old }]) => (old ? [kind, old] : kind))
      const cursor = { since, sinceId: query.sinceId || null }
      const page = changedAfter(shop, cursor, kinds)
      const { rows, nextCursor, hasMore, arrived } = kinds.includes('contact')
        ? withCustomersOfOthers(shop, cursor, page)
        : page
      const parties = partiesForPhones(shop)
      // A first read comes to all bills by itself, so looking for them by customer is left to
      // later reads. This has to run before withTheirCustomers, which goes through the bills added
      // here as well.
      const changed = since === EPOCH ? rows : withTheirBills(shop, rows, kinds)
      const sent = withTheirCustomers(shop, changed, kinds, { ...access, ...parties })
      const payTerms = termsForPhones(shop, openBills(shop, sent))
      const keptBack = keptBackOf(shop, billIdsOf(sent))
      // The cursor is that of the page. Rows added along the way do not move it, so a phone may
      // get the same record again later.
      return {
        scope: scopeOf(
          streams.map(([stream]) => stream),
          access,
          user.id,
        ),
        changes: Object.fromEntries(
          streams.map(([stream, { kind, old }]) => [
            stream,
            sent
              .filter((row) => row.kind === kind || row.kind === old)
              .map((row) => changedRecord(shop, row, { ...parties, payTerms, keptBack })),
          ]),
        ),
        nextCursor,
        hasMore,
        /** By this a new phone knows its items, long before it has all bills. */
        ...(arrived && {
          arrived: streams.flatMap(([stream, { kind }]) => (arrived.includes(kind) ? stream : [])),
        }),
      }
    }),

    'GET /sync/conflicts': may(['contacts.read', 'catalog.read'], ({ shop, query, can }) => ({
      conflicts: shop
        .records<Conflict>('conflict')
        .list({ where: { resolution: query.resolution }, newestFirst: true })
        .filter(({ entity }) => can(entity === 'contact' ? 'contacts.read' : 'catalog.read'))
        .flatMap((conflict) => asOfNow(shop, conflict))
        .slice(0, wholeNumber(query.limit, 100, 1000)),
    })),

    'POST /sync/conflicts/{id}/resolve': may(
      ['contacts.edit', 'catalog.write'],
      ({ shop, params, body, may: must }) => {
        const { resolution } = body(z.object({ resolution: z.enum(['keepClient', 'keepServer']) }))
        const conflicts = shop.records<Conflict>('conflict', 'Conflict')
        const conflict = conflicts.get(params.id)
        // The route opens to either of the two rights, since what the conflict is about is known
        // only now. Without this line somebody who may edit only contacts could settle a product.
        must(conflict.entity === 'contact' ? 'contacts.edit' : 'catalog.write')
        // Only keepServer writes: the record already holds the values of the later edit, so
        // keepClient just notes the choice. A conflict settled before writes nothing, or a
        // repeated request would put old values over what was edited since.
        if (conflict.resolution === 'UNRESOLVED' && resolution === 'keepServer') {
          // What somebody types by hand has the same followers.
          const edit = { id: conflict.recordId, changes: conflict.versions.server, base: undefined }
          if (conflict.entity === 'contact') editContact(shop, edit)
          else editProduct(shop, edit)
        }
        return conflicts.change(params.id, { resolution })
      },
    ),

    'POST /devices/register': everyMember(({ shop, user, body }) => {
      const sent = body(registration)
      const devices = shop.records<Device>('device')
      const known = deviceNamed(shop, sent.deviceId)
      const isOthers = known !== null && isInUseByOther(shop, known, user.id)
      // A device id that is new to the shop passes, as there is nobody to speak for yet. A known
      // one is checked before anything is written or a seat is taken.
      if (known && !speaksFor(shop, known)) {
        refuse(403, 'NOT_THIS_DEVICE', 'Somebody else is signed in on that device.')
      }
      const { app = null, pairedToId = null } = sent
      // What a registration sets each time. The state goes back to active, so a device that was
      // signed out or removed returns under its old record. Without an app, pairedToId becomes
      // null and no seat is asked for; with one, it is what takeSeat returns.
      const now = {
        ...sent,
        // The owner may have named it since.
        label: known?.label ?? sent.label ?? null,
        app,
        pairedToId: app && takeSeat(shop, known, sent.deviceId, pairedToId),
        state: 'active' as const,
        lastSeenAt: nowText(shop),
        userId: isOthers ? known.userId : user.id,
        userName: user.name,
      }
      // The offline tag is given once, when the device is added. A known device keeps its own,
      // since this change does not touch it.
      const device = known
        ? devices.change(known.id, now)
        : devices.add({ ...now, offlineTag: nextOfflineTag(shop) })
      // A till that lost its place makes no bills any more, and nobody there could close its shift.
      if (device.pairedToId) endShiftOf(shop, device.deviceId)
      return { ...sentDevice(shop, device), offlineLine: offlineLineOf(shop, device) }
    }),

    'GET /devices': everyMember(({ shop }) => ({
      devices: shop
        .records<Device>('device')
        .list()
        .filter((device) => device.state !== 'removed')
        .map((device) => sentDevice(shop, device)),
    })),

    'GET /devices/status/{deviceId}': everyMember(({ shop, params, query }) => {
      const device = deviceNamed(shop, params.deviceId)
      if (!device || device.state === 'removed') return { status: 'unknown' }
      // Only the first two characters count, so hi-IN is kept as hi. A request that names no
      // language leaves the stored one as it is.
      const lang = query.lang?.slice(0, 2) ?? device.lang ?? null
      shop.records<Device>('device').change(device.id, { lastSeenAt: nowText(shop), lang })
      return { status: device.state }
    }),

    'GET /devices/{deviceId}/offline-line': everyMember(({ shop, params }) => {
      const device = deviceNamed(shop, params.deviceId)
      if (device?.state !== 'active') {
        return refuse(403, 'OFFLINE_LINE_NOT_YOURS', 'This phone is not one of the shop’s devices.')
      }
      return offlineLineOf(shop, device)
    }),

    'POST /devices/{id}/sign-out': everyMember((call) => leave(call, 'signedOut')),
    'DELETE /devices/{id}': everyMember((call) => leave(call, 'removed')),
  },

  deeds: {
    'settled an edit made on two phones': ['POST /sync/conflicts/{id}/resolve'],
  },
})

type ForPhones = ReturnType<typeof partiesForPhones>

/** A phone reads everything anew when this changes, and forgets what it may no longer have. */
function scopeOf(streams: string[], access: Access, userId: string) {
  const { recordScope, billAnyCustomer } = access
  // Each limit adds a part to the key, and the false ones drop out. Somebody without payments.read
  // and reports.read gets the nine other stream names joined by plus signs, then no-costs; whoever
  // has every box and a scope other than OWN gets all. The user id is in it so that two users with
  // the scope OWN do not share a key.
  const limits = [
    streams.length < Object.keys(STREAMS).length && streams.join('+'),
    recordScope === 'OWN' && `own:${userId}${billAnyCustomer ? '+names+states' : ''}`,
    !access.boxes.includes('reports.read') && 'no-costs',
  ]
  return { key: limits.filter(Boolean).join(' ') || 'all', streams, recordScope }
}

/**
 * A customer who was somebody else's until now has not changed, but comes with their first bill. So does one whose
 * advance may be free, or gone, by what happened to a bill or to the money.
 */
function withTheirCustomers(
  shop: Shop,
  rows: ChangedRow[],
  kinds: string[],
  { recordScope, hasAdvance }: Pick<Access, 'recordScope'> & Pick<ForPhones, 'hasAdvance'>,
): ChangedRow[] {
  if (!kinds.includes('contact') || rows.length === 0) return rows
  const known = new Set(rows.map(({ id }) => id))
  // A payment brings its customer only when it is an advance that names one. With the scope OWN
  // each bill does; otherwise only when hasAdvance holds for its customer. Other kinds, old
  // payments among them, bring nobody.
  const billed = rows.flatMap((row) => {
    if (row.kind === 'payment') {
      const { contactId, isAdvance } = saved<Payment>(row)
      return isAdvance && contactId ? contactId : []
    }
    if (row.kind !== 'invoice') return []
    const { contactId } = saved<Bill>(row)
    return recordScope === 'OWN' || hasAdvance(contactId) ? contactId : []
  })
  if (billed.length === 0) return rows
  // The ids go in as one JSON array, so any number fits in one parameter, and a customer with
  // three bills on the page still comes as one row.
  const customers = shop.rows<ChangedRow>(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'contact'
       AND id IN (SELECT value FROM json_each(:billed))`,
    { billed: JSON.stringify(billed) },
  )
  return [...rows, ...customers.filter(({ id }) => !known.has(id))]
}

/**
 * What was agreed on a bill changes without it, as when an insurer is to pay less, or an advance was typed wrong: it
 * comes with its customer. Who is new has none yet.
 */
function withTheirBills(shop: Shop, rows: ChangedRow[], kinds: string[]): ChangedRow[] {
  const customers = new Set(
    rows.flatMap((row) => {
      // Equal times mean the contact was added and not edited since, so there is no older bill to
      // look for. An edited contact, or an advance on the page, marks its customer.
      if (row.kind === 'contact') return row.updated_at === row.created_at ? [] : row.id
      if (row.kind !== 'payment') return []
      const { contactId, isAdvance } = saved<Payment>(row)
      return isAdvance && contactId ? contactId : []
    }),
  )
  if (!kinds.includes('invoice') || customers.size === 0) return rows
  const known = new Set(rows.map(({ id }) => id))
  // Terms are worked out for open bills only, so paid ones need not come along. A bill that is on
  // the page already is not fetched again.
  const open = unpaidBills(shop).filter(
    ({ id, contactId }) => customers.has(contactId) && !known.has(id),
  )
  const billed = shop.rows<ChangedRow>(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'invoice'
       AND id IN (SELECT value FROM json_each(:ids))`,
    { ids: JSON.stringify(open.map(({ id }) => id)) },
  )
  return [...rows, ...billed]
}

const recordsOf = (shop: Shop, { entity }: Conflict) =>
  entity === 'contact' ? contacts(shop) : products(shop)

/**
 * A conflict beside what is in use now: the record may have been edited again since. Where the earlier
 * values are back by then, or the record is gone, nothing is left to decide.
 */
function asOfNow(shop: Shop, conflict: Saved<Conflict>): Saved<Conflict>[] {
  const record = recordsOf(shop, conflict).find(conflict.recordId)
  if (!record) return []
  const values = new Map<string, unknown>(Object.entries(record))
  // Keeps the fields in which the earlier values still differ from the record. If they were name
  // Tea and price 100, and the record now has Tea and 120, only the price is left, with 100 as
  // server and 120 as client. A field that the record lacks counts as null.
  const others = Object.entries(conflict.versions.server).filter(
    ([field, value]) => !isSame(field, value, values.get(field) ?? null),
  )
  if (others.length === 0) return []
  const client = Object.fromEntries(others.map(([field]) => [field, values.get(field) ?? null]))
  return [{ ...conflict, versions: { server: Object.fromEntries(others), client } }]
}

const LEFT = {
  signedOut: { type: 'DEVICE_SIGNED_OUT', summary: 'signed a device out' },
  removed: { type: 'DEVICE_REMOVED', summary: 'removed a device' },
} as const

/**
 * Ends a device for both routes. Members may end a device that carries their own user id; for
 * another it takes the owner or an admin, and this is checked before anything is logged or ended.
 */
function leave({ shop, user, params: { id }, log }: Call<'{id}'>, state: 'signedOut' | 'removed') {
  const device = shop.records<Device>('device', 'Device').get(id)
  if (device.userId !== user.id && user.role !== 'owner' && user.role !== 'admin') {
    refuse(403, 'NOT_ALLOWED', 'Only the owner or an admin can sign out another device.')
  }
  const told = { subject: device.label }
  log({ ...LEFT[state], ...told })
  // The same device may be in use in other shops. There it is told as signed out even when it was
  // removed here, under the label it has in this shop.
  for (const other of endDeviceElsewhere(shop, user.id, device.deviceId)) {
    keepActivity(other, user.id, { ...LEFT.signedOut, ...told })
  }
  return sentDevice(shop, endDevice(shop, id, state))
}

function sentDevice(shop: Shop, device: Saved<Device>) {
  return {
    ...device,
    // Every device names its application: one that names none is a server without counters.
    app: device.app ?? 'full',
    isActive: device.state === 'active',
    isThisInstall: device.deviceId === shop.device,
  }
}

const billIdsOf = (rows: readonly ChangedRow[]): string[] =>
  rows.flatMap(({ kind, id }) => (kind === 'invoice' ? id : []))

/** Among all that a phone reads at first, few are still to be paid. */
const openBills = (shop: Shop, rows: readonly ChangedRow[]): Saved<Bill>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'invoice'
         AND id IN (SELECT value FROM json_each(:ids)) AND json_extract(data, '$.balanceDuePaise') > 0`,
      { ids: JSON.stringify(billIdsOf(rows)) },
    )
    .map((row) => saved<Bill>(row))

interface ForBills {
  payTerms: ReturnType<typeof termsForPhones>
  keptBack: ReturnType<typeof keptBackOf>
}

function changedRecord(
  shop: Shop,
  row: ChangedRow,
  { sentParty, payTerms, keptBack }: ForPhones & ForBills,
) {
  switch (row.kind) {
    case 'contact':
      return sentParty(saved<Contact>(row))
    case 'product':
      return sentProduct(shop, saved<Product>(row))
    case 'invoice':
      // The bill passes through withReturned, then withPaidOut, and sentBill shapes the result
      // before the two extra fields join it. A paid bill gets null as its terms, because openBills
      // asks only for a balance above 0.
      return {
        ...sentBill(withPaidOut(shop, withReturned(shop, saved<Bill>(row)))),
        payTerms: payTerms.get(row.id) ?? null,
        keptBack: keptBack.get(row.id) ?? null,
      }
    case 'restaurantOrder':
      return sentOrder(shop, saved<Order>(row))
    default:
      return saved<object>(row)
  }
}

function nowText(shop: Shop): string {
  return new Date(shop.db.now()).toISOString()
}

/**
 * An offset is turned into UTC: 2026-10-30T11:30:00+05:30 becomes 2026-10-30T06:00:00.000Z. A
 * missing or unreadable moment gives null, which the caller takes as a first read rather than an
 * error.
 */
function momentOf(sent: string | undefined): string | null {
  const time = Date.parse(sent ?? '')
  return Number.isNaN(time) ? null : new Date(time).toISOString()
}
