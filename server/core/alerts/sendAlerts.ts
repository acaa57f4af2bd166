import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { languageAtHand, type PaperLanguage } from '#/i18n/languageOf'
import type { NotificationPreferences } from '#/money/reminders/client'
import { serverSentence } from '#/net/serverSentence'
import { accessOf } from '../../frame/access'
import { type Role, Shop } from '../../frame/shop'
import { type Alert, alertsOf } from './alerts'
import { readIds } from './alertsRead'
import { businessOf } from '../business/business'
import { languageSpokenBy } from '../devices/devices'
import { preferencesOf } from '../messages/preferences'
import { addressOf } from '../messages/reach'
import { isConnected } from '../messages/settings'
import { deliver } from './outbox'

/** What a member was told, and when it was last looked for. */
interface Told {
  ids: string[]
  lookedAt: string
}

const toldTo = (shop: Shop) => shop.records<Told>('alertsTold')

const HOUR_MS = 3_600_000
const MOST_LINES = 10

/** Whoever sleeps is not woken for a reorder level. */
const DAY_HOURS = { from: 8, until: 21 }

const hourInIndia = (now: number): number => new Date(now + 5.5 * HOUR_MS).getUTCHours()

const mondayOf = (day: string): string =>
  addDays(day, -((new Date(`${day}T00:00:00Z`).getUTCDay() + 6) % 7)) ?? day

/** With a summary they are gathered for a day or a week, without one for an hour. */
function isTime(
  cadence: NotificationPreferences['digestCadence'],
  last: string | undefined,
  now: number,
): boolean {
  if (!last) return true
  if (cadence === 'off') return now - Date.parse(last) >= HOUR_MS
  const today = indiaDay(now)
  return indiaDay(last) < (cadence === 'daily' ? today : mondayOf(today))
}

interface Person {
  id: string
  role: Role
  phone: string | null
  email: string | null
}

/** The shop as this member sees it. */
function alertsFor(shop: Shop, { id, role }: Person): Alert[] {
  const { boxes, recordScope, billAnyCustomer } = accessOf(shop, id, role)
  const viewer = recordScope === 'OWN' ? { userId: id, billAnyCustomer } : null
  const seen = new Shop(shop.db, shop.id, { device: null, userId: id, boxes, viewer }).seen
  return alertsOf(seen, (box) => boxes.includes(box), { id, role })
}

function textOf(shop: Shop, alerts: readonly Alert[], { tr, trf }: PaperLanguage): string {
  const { tradeName, legalName } = businessOf(shop)
  const more = alerts.length - MOST_LINES
  const said = (sentence: string): string => serverSentence(sentence, tr, trf)
  return [
    tradeName || legalName,
    ...alerts.slice(0, MOST_LINES).map(({ title, body }) => `${said(title)}. ${said(body)}`),
    ...(more > 0 ? [trf('And {0} more under Notifications', more)] : []),
  ].join('\n')
}

/** Takes the alerts of the shop to its people by the ways that the owner chose, each of them once. */
export function sendAlerts(shop: Shop): void {
  const { channels, digestCadence } = preferencesOf(shop)
  const outside = channels.filter((channel) => channel !== 'in_app')
  // A summary has to come from somewhere: the list in the application has none.
  const wanted = outside.length === 0 && digestCadence !== 'off' ? (['email'] as const) : outside
  const ways = wanted.filter((channel) => isConnected(shop, channel))
  const now = shop.db.now()
  const hour = hourInIndia(now)
  if (ways.length === 0 || hour < DAY_HOURS.from || hour >= DAY_HOURS.until) return

  const people = shop.rows<Person>(
    `SELECT users.id, role, phone, email FROM members JOIN users ON users.id = user_id
     WHERE business_id = :business`,
  )
  const addressesOf = (one: Person) => ways.flatMap((way) => addressOf(shop, one, way) ?? [])
  // One a minute: the tills wait while the books are gone through, and each member sees others of them.
  const person = people.find(
    (one) =>
      addressesOf(one).length > 0 &&
      isTime(digestCadence, toldTo(shop).find(one.id)?.lookedAt, now),
  )
  // Whose language is still being read is told a minute later.
  const language = person && languageAtHand(languageSpokenBy(shop, person.id))
  if (!language) return
  const known = new Set([...(toldTo(shop).find(person.id)?.ids ?? []), ...readIds(shop, person.id)])
  const all = alertsFor(shop, person)
  // The owner has an e-mail of each change already.
  const fresh = all.filter(({ id, change }) => !known.has(id) && !change)
  const told = { ids: all.map(({ id }) => id), lookedAt: new Date(now).toISOString() }
  toldTo(shop).put(person.id, told, told)
  if (fresh.length === 0) return
  const text = textOf(shop, fresh, language)
  for (const to of addressesOf(person)) deliver(to, text)
}
