import { z } from 'zod'
import { contacts } from '../core/parties'
import { deviceNamed, endDevice, type Device } from '../core/devices'
import { noteEdit, type Conflict } from '../core/edits'
import { products, sentProduct, type Product } from '../core/items'
import { offlineLineOf } from '../core/numbers'
import { takeSeat } from '../core/seats'
import { area, type Member } from '../frame/area'
import { text } from '../frame/input'
import { saved, type RecordRow, type Saved } from '../frame/records'
import { refuse } from '../frame/refusal'
import type { Shop } from '../frame/shop'

const EPOCH = new Date(0).toISOString()
const CHANGES_A_PAGE = 500

/** What a phone keeps a copy of: the name of each list, and the kind of record in it. */
const STREAMS = {
  contacts: 'contact',
  products: 'product',
  invoices: 'invoice',
  payments: 'payment',
  itemCategories: 'itemCategory',
  customFields: 'customField',
  restaurantAreas: 'restaurantArea',
  restaurantTables: 'restaurantTable',
  restaurantStations: 'restaurantStation',
  restaurantOrders: 'restaurantOrder',
}

interface ChangedRow extends RecordRow {
  kind: string
}

const registration = z.object({
  deviceId: text(100),
  platform: text(10),
  label: text(100).nullish(),
  app: z.literal('counter').nullish(),
  pairedToId: z.string().nullish(),
})

export const answers = area({
  answers: {
    'GET /sync/changes': ({ shop, query }) => {
      const since = momentOf(query.since) ?? EPOCH
      const sinceId = query.sinceId ?? ''
      const rows = shop.rows<ChangedRow>(
        `SELECT * FROM records
         WHERE business_id = :business AND (updated_at, id) > (:since, :sinceId)
           AND kind IN (SELECT value FROM json_each(:kinds))
         ORDER BY updated_at, id LIMIT :limit`,
        { since, sinceId, kinds: JSON.stringify(Object.values(STREAMS)), limit: CHANGES_A_PAGE },
      )
      const last = rows.at(-1)
      return {
        scope: { key: 'all', streams: Object.keys(STREAMS), recordScope: 'ALL' },
        changes: Object.fromEntries(
          Object.entries(STREAMS).map(([stream, kind]) => [
            stream,
            rows.filter((row) => row.kind === kind).map(changedRecord),
          ]),
        ),
        nextCursor: last
          ? { since: last.updated_at, sinceId: last.id }
          : { since, sinceId: sinceId || null },
        hasMore: rows.length === CHANGES_A_PAGE,
      }
    },

    'GET /sync/conflicts': ({ shop, query }) => ({
      conflicts: shop.records<Conflict>('conflict').list({
        where: { resolution: query.resolution },
        newestFirst: true,
        limit: Number(query.limit) || 100,
      }),
    }),

    'POST /sync/conflicts/{id}/resolve': ({ shop, params, body }) => {
      const { resolution } = body(z.object({ resolution: z.enum(['keepClient', 'keepServer']) }))
      const conflicts = shop.records<Conflict>('conflict', 'Conflict')
      const conflict = conflicts.get(params.id)
      if (conflict.resolution === 'UNRESOLVED' && resolution === 'keepServer') {
        const records = conflict.entity === 'contact' ? contacts(shop) : products(shop)
        const { id, updatedAt } = records.change(conflict.recordId, conflict.versions.server)
        noteEdit(shop, id, updatedAt)
      }
      return conflicts.change(params.id, { resolution })
    },

    'POST /devices/register': ({ shop, user, body }) => {
      const sent = body(registration)
      const devices = shop.records<Device>('device')
      const known = deviceNamed(shop, sent.deviceId)
      const { app = null, pairedToId = null } = sent
      const now = {
        ...sent,
        // The owner may have named it since.
        label: known?.label ?? sent.label ?? null,
        app,
        pairedToId: app && takeSeat(shop, known, sent.deviceId, pairedToId),
        state: 'active' as const,
        lastSeenAt: nowText(shop),
        userId: user.id,
        userName: user.name,
      }
      const device = known
        ? devices.change(known.id, now)
        : devices.add({ ...now, offlineTag: `M${devices.count() + 1}` })
      return { ...sentDevice(shop, device), offlineLine: offlineLineOf(shop, device) }
    },

    'GET /devices': ({ shop }) => ({
      devices: shop
        .records<Device>('device')
        .list()
        .filter((device) => device.state !== 'removed')
        .map((device) => sentDevice(shop, device)),
    }),

    'GET /devices/status/{deviceId}': ({ shop, params }) => {
      const device = deviceNamed(shop, params.deviceId)
      if (!device || device.state === 'removed') return { status: 'unknown' }
      shop.records<Device>('device').change(device.id, { lastSeenAt: nowText(shop) })
      return { status: device.state }
    },

    'GET /devices/{deviceId}/offline-line': ({ shop, params }) => {
      const device = deviceNamed(shop, params.deviceId)
      if (device?.state !== 'active') {
        return refuse(403, 'OFFLINE_LINE_NOT_YOURS', 'This phone is not one of the shop’s devices.')
      }
      return offlineLineOf(shop, device)
    },

    'POST /devices/{id}/sign-out': ({ shop, user, params }) =>
      leave(shop, user, params.id, 'signedOut'),
    'DELETE /devices/{id}': ({ shop, user, params }) => leave(shop, user, params.id, 'removed'),
  },
})

function leave(shop: Shop, user: Member, id: string, state: 'signedOut' | 'removed') {
  const device = shop.records<Device>('device', 'Device').get(id)
  if (device.userId !== user.id && user.role !== 'owner' && user.role !== 'admin') {
    refuse(403, 'NOT_ALLOWED', 'Only the owner or an admin can sign out another device.')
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

function changedRecord(row: ChangedRow) {
  return row.kind === 'product' ? sentProduct(saved<Product>(row)) : saved<object>(row)
}

function nowText(shop: Shop): string {
  return new Date(shop.db.now()).toISOString()
}

function momentOf(sent: string | undefined): string | null {
  const time = Date.parse(sent ?? '')
  return Number.isNaN(time) ? null : new Date(time).toISOString()
}
