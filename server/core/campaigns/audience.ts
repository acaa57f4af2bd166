/*
 * Finds which contacts of a shop can be greeted, and whose birthday or anniversary is near. Both
 * lists start from the same filtered contacts and give each one the same member fields. Consent is
 * only reported here, so people who did not agree are listed too; sendBatch is where they are left
 * out.
 */
import { indiaDay, startOfDay } from '#/billing/indiaDay'
import type { AudienceMember, Occasion, OccasionRow } from '#/growth/greetings/client'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { consentOn } from '../messages/contactConsents'
import { type Contact, contacts } from '../parties/parties'

const DAY_MS = 86_400_000

const greeted = (shop: Shop): Saved<Contact>[] =>
  contacts(shop)
    .list({ where: { isActive: true } })
    .filter(
      ({ type, displayName, gstin, phone }) =>
        type !== 'VENDOR' &&
        Boolean(phone?.trim()) &&
        !isWalkInParty({ name: displayName, gstin: gstin ?? null }),
    )

const memberOf = (shop: Shop, { id, displayName, phone }: Saved<Contact>): AudienceMember => ({
  contactId: id,
  name: displayName,
  phone: phone ?? '',
  consent: consentOn(shop, id, 'whatsapp') ?? 'unknown',
})

export const audienceOf = (shop: Shop): AudienceMember[] =>
  greeted(shop)
    .map((contact) => memberOf(shop, contact))
    .toSorted((a, b) => a.name.localeCompare(b.name))

const OCCASIONS: readonly Occasion[] = ['birthday', 'anniversary']

/** "1990-03-14", as the form of a party keeps it among the fields of the trade. */
function dayOf({ tradeFields }: Contact, occasion: Occasion): string | null {
  // The fields of the trade are loosely typed, so the value is checked before use. The pattern
  // tests the shape alone, and the cut drops whatever follows the day, such as a time.
  const day =
    tradeFields && typeof tradeFields === 'object' && occasion in tradeFields
      ? (tradeFields as Record<string, unknown>)[occasion]
      : null
  return typeof day === 'string' && /^\d{4}-\d\d-\d\d/.test(day) ? day.slice(0, 10) : null
}

/**
 * Date.UTC counts months from 0, so this asks for 29 February; in a common year that rolls over to
 * 1 March, and the month is no longer 1.
 */
const isLeapYear = (year: number): boolean => new Date(Date.UTC(year, 1, 29)).getUTCMonth() === 1

/** In a year without the 29 of February it is kept on the 28. */
const keptOn = (monthDay: string, year: number): string =>
  monthDay === '02-29' && !isLeapYear(year) ? '02-28' : monthDay

/** Whose day is today or within so many days; the nearest first. */
export function comingOccasions(shop: Shop, days: number): OccasionRow[] {
  const today = startOfDay(indiaDay(shop.db.now()))
  // Steps of 24 hours land on successive days because India has no daylight saving. Today is at 0,
  // so days = 7 gives eight entries, and the index is the number of days away.
  const coming = Array.from({ length: days + 1 }, (_, at) => indiaDay(today + at * DAY_MS))
  return greeted(shop)
    .flatMap((contact) =>
      OCCASIONS.flatMap((occasion): OccasionRow[] => {
        const since = dayOf(contact, occasion)
        if (!since) return []
        const monthDay = since.slice(5)
        // Each coming day is compared using its own year, so a window across New Year works: seen
        // from 30 December, 2 January is found at 3.
        const daysAway = coming.findIndex(
          (day) => day.slice(5) === keptOn(monthDay, Number(day.slice(0, 4))),
        )
        // Counted to the year of the day found: 1990-03-14 met on 2025-03-14 gives 35. Without a
        // match this is NaN, and the next line drops the row.
        const turns = Number(coming[daysAway]?.slice(0, 4)) - Number(since.slice(0, 4))
        if (daysAway < 0) return []
        return [
          {
            ...memberOf(shop, contact),
            occasion,
            turns: turns > 0 ? turns : null,
            daysAway,
            monthDay: coming[daysAway]?.slice(5) ?? monthDay,
          },
        ]
      }),
    )
    .toSorted((a, b) => a.daysAway - b.daysAway || a.name.localeCompare(b.name))
}
