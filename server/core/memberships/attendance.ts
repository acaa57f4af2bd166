/*
 * Records who came on which day and tells who should have come. A mark ties an enrolment to a day,
 * whether a name was ticked or a card read, and both ways end in markPresent, which refuses days
 * to come and members who are not expected. The day's list, the cards and the class tests rest on
 * the same test of absence, so a new reason for staying away belongs there.
 */
import { reminderPhoneOf } from '#/desks/memberships/rules/enrolmentFacts'
import { dayPlus } from '#/billing/lawDays'
import { dayLabel } from '#/billing/upcomingRate'
import type { AttendanceDay, AttendanceRow } from '#/desks/memberships/rules/classDesk'
import { CARD_KEYS, type EnrolmentSection } from '#/desks/memberships/rules/enrolment'
import { scanOutcome } from '#/ui/reader/rules/scan'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { type Enrolled, enrolments, todayIn } from './enrolments'
import { givenBackOn } from './renew'

interface Mark {
  enrolmentId: string
  day: string
  /** Whether somebody ticked the name, or a card was read. */
  via: string
}

const DAYS_SHOWN = 60

const marks = (shop: Shop) => shop.records<Mark>('attendanceMark', 'Mark')

/**
 * Marks are looked up by day for the list and by enrolment for one member; each index covers only
 * the marks among all records.
 */
export const ATTENDANCE_INDEXES = `
  CREATE INDEX IF NOT EXISTS attendance_by_day ON records (business_id, json_extract(data, '$.day'))
    WHERE kind = 'attendanceMark';
  CREATE INDEX IF NOT EXISTS attendance_by_member
    ON records (business_id, json_extract(data, '$.enrolmentId')) WHERE kind = 'attendanceMark';
`

/** Who comes: the student, where somebody else pays. */
export const nameOf = (shop: Shop, { tradeFields, contactId }: Enrolled): string =>
  tradeFields?.['studentName'] ?? contacts(shop.whole).find(contactId)?.displayName ?? ''

/** Why somebody is not expected on a day; null for who is. */
function absence(shop: Shop, e: Enrolled, day: string): string | null {
  // The first reason that fits is the one shown. The day of leaving is already a day of absence,
  // while the last valid day still counts as expected.
  const { startOn, validTill, cancelledOn, pausedOn, pausedUntil } = e
  if (cancelledOn && day >= cancelledOn) return `${nameOf(shop, e)} has left.`
  if (day < startOn) return `${nameOf(shop, e)} starts on ${dayLabel(startOn)}.`
  if (validTill && day > validTill) {
    return `The time of ${nameOf(shop, e)} ended on ${dayLabel(validTill)}: renew it first.`
  }
  // The pause takes in its first day but not pausedUntil: frozen from the 5th until the 10th, a
  // member is away from the 5th to the 9th and expected on the 10th. Without an end the pause
  // stays open.
  const isFrozen = pausedOn && day >= pausedOn && (!pausedUntil || day < pausedUntil)
  if (isFrozen) return `${nameOf(shop, e)} is frozen: press Resume first.`
  const givenBack = givenBackOn(shop, e)
  return givenBack && day >= givenBack ? 'Not paid: the bill was given back' : null
}

export const isExpected = (shop: Shop, e: Enrolled, day: string): boolean =>
  absence(shop, e, day) === null

interface Asked {
  day: string
  section: EnrolmentSection
  classBatch?: string | undefined
}

/** Everybody who is expected on a day, and whoever came all the same. */
export function attendanceOf(shop: Shop, { day, section, classBatch }: Asked): AttendanceDay {
  // Keyed by enrolment, so that each row finds its mark and the id needed to undo it.
  const came = new Map(
    marks(shop)
      .list({ where: { day } })
      .map((mark) => [mark.enrolmentId, mark.id]),
  )
  // Whoever has a mark stays on the list even if they have since left or been frozen; otherwise
  // the mark could not be seen here. Without a class batch the whole section is listed.
  const items = enrolments(shop)
    .list({ where: { section } })
    .filter((e) => !classBatch || e.tradeFields?.['classBatch'] === classBatch)
    .filter((e) => came.has(e.id) || isExpected(shop, e, day))
    .map((e): AttendanceRow => ({
      enrolmentId: e.id,
      name: nameOf(shop, e),
      phone:
        reminderPhoneOf(e.tradeFields) ?? (contacts(shop.whole).find(e.contactId)?.phone || null),
      memberNo: e.tradeFields?.['memberNo'] ?? null,
      classBatch: e.tradeFields?.['classBatch'] ?? null,
      present: came.has(e.id),
      markId: came.get(e.id) ?? null,
    }))
    .toSorted((a, b) => a.name.localeCompare(b.name))
  const present = items.filter((one) => one.present).length
  return { counts: { present, absent: items.length - present, total: items.length }, items }
}

export interface Marked {
  id: string
  name: string
  /** Two phones at one door, or a card that was held there twice. */
  already: boolean
}

function markPresent(shop: Shop, e: Enrolled, day: string, via: string): Marked {
  if (day > todayIn(shop)) refuse(422, 'DAY_TO_COME', 'That day is still to come.')
  const name = nameOf(shop, e)
  // This comes before the test of absence, so a repeated tick gets its old mark back instead of a
  // second one or a refusal, even when the member is no longer expected.
  const before = marks(shop)
    .list({ where: { enrolmentId: e.id } })
    .find((mark) => mark.day === day)
  if (before) return { id: before.id, name, already: true }
  const problem = absence(shop, e, day)
  if (problem) refuse(409, 'NOT_EXPECTED', problem)
  return { id: marks(shop).add({ enrolmentId: e.id, day, via }).id, name, already: false }
}

/** Without a day, the one on which it was pressed. */
export const markMember = (shop: Shop, id: string, day = todayIn(shop)): Marked =>
  markPresent(shop, enrolments(shop).get(id), day, 'DESK')

/** Whoever holds a card to the reader is here now, whatever day the desk looks at. */
export function markCard(shop: Shop, code: string, via: string): Marked {
  const today = todayIn(shop)
  // Cards are read for gym members only.
  const members = enrolments(shop)
    .list({ where: { section: 'gym' } })
    .filter(({ status }) => status !== 'CANCELLED')
  const keysOf = ({ tradeFields }: Enrolled) => CARD_KEYS.map((key) => tradeFields?.[key])
  // Who came back on a new pack has the card of the old one.
  const now = scanOutcome(
    members.filter((e) => isExpected(shop, e, today)),
    code,
    keysOf,
  )
  // The wider search runs only when no expected member has the card. It lets a frozen or expired
  // member be found after all, so that markPresent can refuse with the actual reason rather than
  // call the card unknown. Two expected members with one card are not searched further.
  const found = now.kind === 'none' ? scanOutcome(members.toReversed(), code, keysOf) : now
  if (found.kind === 'found') return markPresent(shop, found.row, today, via)
  return found.kind === 'many'
    ? refuse(409, 'CARD_TWICE', `More than one member has the card ${code}. Tick the name below.`)
    : refuse(409, 'CARD_UNKNOWN', `No member has the card ${code}.`)
}

export function undoMark(shop: Shop, enrolmentId: string, markId: string): void {
  enrolments(shop).get(enrolmentId)
  // The mark must belong to the enrolment it is undone for, or an id from another member would
  // remove that member's attendance.
  if (marks(shop).get(markId).enrolmentId !== enrolmentId)
    refuse(404, 'NOT_FOUND', 'Mark not found')
  marks(shop).remove(markId)
}

const byDay = (a: Mark, b: Mark): number => b.day.localeCompare(a.day)

const marksOf = (shop: Shop, enrolmentId: string): Saved<Mark>[] =>
  marks(shop).list({ where: { enrolmentId } }).toSorted(byDay)

/** The newest first. */
export function historyOf(shop: Shop, id: string) {
  enrolments(shop).get(id)
  // Today is one of the 60 days, so the span starts 59 days back.
  const since = dayPlus(todayIn(shop), 1 - DAYS_SHOWN)
  const items = marksOf(shop, id).filter(({ day }) => day >= since)
  return { count: items.length, items: items.map(({ day }) => ({ day })) }
}

/**
 * Not bound to the 60 days of the history; null for somebody who never came.
 */
export const lastSeen = (shop: Shop, id: string): string | null => marksOf(shop, id)[0]?.day ?? null
