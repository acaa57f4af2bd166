import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type {
  SalonClientFile,
  SalonClientRecord,
  SalonClientRow,
  TouchUpDue,
} from '#/desks/salon/rules/salon'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties'
import { passesOf } from './passes'
import { checkTier, setupOf, tierOf } from './setup'
import { type Sitting, sittings } from './sittings'

/** Under the id of the customer. */
const files = (shop: Shop): Records<SalonClientFile> => shop.records<SalonClientFile>('salonClient')

const NOTHING: SalonClientFile = { gender: null, hairLength: null, tierId: null, notes: null }

export const fileOf = ({ whole }: Shop, contactId: string): SalonClientFile =>
  files(whole).find(contactId) ?? NOTHING

const newestFirst = (a: Sitting, b: Sitting): number => b.day.localeCompare(a.day)

const phoneOf = ({ phone }: { phone?: string | null | undefined }): string | null => phone ?? null

/** A client and a service make one entry: what was done once is due again some weeks later. */
export function touchUps(shop: Shop, ahead: number, contactId?: string): TouchUpDue[] {
  const last = addDays(indiaDay(shop.db.now()), ahead) ?? ''
  const latest = new Map<string, TouchUpDue>()
  const all = sittings(shop.whole).list(contactId ? { where: { contactId } } : {})
  for (const { contactId: whose, day, lines } of all) {
    for (const { serviceItemId, name: serviceName } of lines) {
      const days = setupOf(shop, serviceItemId).touchUpDays
      const key = `${whose} ${serviceItemId}`
      if (days === null || (latest.get(key)?.lastOn ?? '') > day) continue
      const client = contacts(shop).find(whose)
      if (!client) continue
      latest.set(key, {
        contactId: whose,
        serviceItemId,
        serviceName,
        name: client.displayName,
        phone: phoneOf(client),
        lastOn: day,
        dueOn: addDays(day, days) ?? day,
      })
    }
  }
  return [...latest.values()]
    .filter(({ dueOn }) => dueOn <= last)
    .toSorted((a, b) => a.dueOn.localeCompare(b.dueOn))
}

export function clientRows(shop: Shop): (SalonClientRow & { id: string })[] {
  const lastVisits = new Map<string, string>()
  for (const { contactId, day } of sittings(shop.whole).list()) {
    if (day > (lastVisits.get(contactId) ?? '')) lastVisits.set(contactId, day)
  }
  return contacts(shop)
    .list({ where: { isActive: true } })
    .filter(({ type }) => type !== 'VENDOR')
    .map((client) => ({
      id: client.id,
      contactId: client.id,
      name: client.displayName,
      phone: phoneOf(client),
      lastVisit: lastVisits.get(client.id) ?? null,
    }))
    .toSorted((a, b) => a.name.localeCompare(b.name))
}

export function clientRecord(shop: Shop, contactId: string): SalonClientRecord {
  const client = contacts(shop).get(contactId)
  const { tierId, gender, hairLength, notes } = fileOf(shop, contactId)
  const visits = sittings(shop.whole).list({ where: { contactId } }).toSorted(newestFirst)
  return {
    name: client.displayName,
    phone: phoneOf(client),
    gender,
    hairLength,
    notes,
    tier: tierOf(shop, tierId),
    lastVisit: visits[0]?.day ?? null,
    touchUps: touchUps(shop, 7, contactId),
    passes: passesOf(shop, contactId),
    sittings: visits.map(({ id, day, lines, note, invoiceId }) => ({
      id,
      day,
      note,
      invoiceId,
      services: lines.map(({ name, stylist }) => ({ name, stylist })),
    })),
  }
}

export function saveClient(
  shop: Shop,
  contactId: string,
  file: SalonClientFile,
): SalonClientRecord {
  contacts(shop).get(contactId)
  checkTier(shop, file.tierId)
  files(shop.whole).put(contactId, file, file)
  return clientRecord(shop, contactId)
}
