/*
 * Puts together what the salon knows of a client: hair, tier and notes from the client's file,
 * past sittings, passes and the touch-ups that fall due. Only the file is stored here, under the
 * contact's id; name and phone come from the contact. Reading merges several files of one client,
 * and saving leaves a single one. Last visits and touch-ups are worked out from the sittings at
 * each call.
 */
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
import { contacts } from '../parties/parties'
import { fieldOf } from '../reports/trade/billFacts'
import { expectedFrom } from './appointments'
import { passesOf } from './passes'
import { checkTier, tierOf, touchUpSteps } from './setup'
import { isPaid, type Sitting, sittings } from './sittings'

interface File extends SalonClientFile {
  contactId: string
}

const files = (shop: Shop): Records<File> => shop.records<File>('salonClient')

/** Of a customer who was there twice there are two files: an allergy that one of them knew still counts. */
export function fileOf({ whole }: Shop, contactId: string): SalonClientFile {
  // Newest first, as each field takes its value from the newest file that has one: a tier known
  // only to the older file outlives a null in the newer.
  const all = files(whole).list({ where: { contactId }, newestFirst: true })
  const latest = <Field extends keyof SalonClientFile>(field: Field) =>
    all.find((file) => file[field] !== null)?.[field] ?? null
  // Notes are gathered from all the files, and one that stands word for word in two of them comes
  // out once.
  const notes = new Set(all.flatMap((file) => file.notes ?? []))
  return {
    gender: latest('gender'),
    hairLength: latest('hairLength'),
    tierId: latest('tierId'),
    notes: [...notes].join('\n') || null,
  }
}

const newestFirst = (a: Sitting, b: Sitting): number => b.day.localeCompare(a.day)

const phoneOf = ({ phone }: { phone?: string | null | undefined }): string | null => phone ?? null

/** Who has been late for longer than this does not come for a touch-up any more. */
const LATEST_DAYS = 90

/** A client and a service make one entry: what was done once is due again some weeks later. */
export function touchUps(shop: Shop, ahead: number, contactId?: string): TouchUpDue[] {
  const today = indiaDay(shop.db.now())
  // A touch-up is listed when its day lies between 90 days ago and `ahead` days from now, both
  // ends included.
  const [first = '', last = ''] = [-LATEST_DAYS, ahead].map((days) => addDays(today, days) ?? '')
  const steps = touchUpSteps(shop)
  const latest = new Map<
    string,
    Pick<TouchUpDue, 'contactId' | 'serviceItemId' | 'serviceName' | 'lastOn'>
  >()
  for (const { contactId: whose, day: lastOn, lines } of sittings(shop.whole).list(
    contactId ? { where: { contactId } } : {},
  )) {
    for (const { serviceItemId, name: serviceName } of lines) {
      const key = `${whose} ${serviceItemId}`
      // Services without a touch-up step are passed over, as is a sitting older than the one kept,
      // so the order in which sittings are read does not matter.
      if (!steps.has(serviceItemId) || (latest.get(key)?.lastOn ?? '') > lastOn) continue
      latest.set(key, { contactId: whose, serviceItemId, serviceName, lastOn })
    }
  }
  // From today on. An appointment that names no service counts for each touch-up of its client.
  const expected = expectedFrom(shop, today)
  // Whoever comes for a haircut is not there for her colour.
  const isBooked = (done: { contactId: string; serviceItemId: string }) =>
    expected.some(
      ({ contactId: whose, serviceItemId }) =>
        whose === done.contactId && (!serviceItemId || serviceItemId === done.serviceItemId),
    )
  return [...latest.values()]
    .filter((done) => !isBooked(done))
    .flatMap((done) => {
      // With a step of 42 days, what was done on 1 March is due on 12 April.
      const dueOn = addDays(done.lastOn, steps.get(done.serviceItemId) ?? 0) ?? done.lastOn
      const client = first <= dueOn && dueOn <= last && contacts(shop).find(done.contactId)
      return client && client.isActive
        ? { ...done, dueOn, name: client.displayName, phone: phoneOf(client) }
        : []
    })
    .toSorted((a, b) => a.dueOn.localeCompare(b.dueOn))
}

/**
 * Goes over the sittings once to find each last visit, and not once more for each contact.
 */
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
    allergy: fieldOf(client, 'allergy') || null,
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
      isPaid: isPaid(shop, { lines }),
      services: lines.map(({ name, stylist }) => ({ name, stylist })),
    })),
  }
}

export function saveClient(
  shop: Shop,
  contactId: string,
  file: SalonClientFile,
): SalonClientRecord {
  // The contact and the tier are looked at before the first write, so a failure there leaves the
  // files as they were.
  contacts(shop).get(contactId)
  checkTier(shop, file.tierId)
  const [first, ...others] = files(shop.whole).list({ where: { contactId } })
  if (first) files(shop.whole).change(first.id, file)
  else files(shop.whole).add({ ...file, contactId })
  // The others must go: fileOf would fill a field that was just cleared from one of them, and
  // bring an old note back.
  for (const { id } of others) files(shop.whole).remove(id)
  return clientRecord(shop, contactId)
}
