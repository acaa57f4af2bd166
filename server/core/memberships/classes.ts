/*
 * Keeps the list of classes (or areas, for subscribers) and tells how many enrolments each one
 * holds. An enrolment carries the class name and not an id, so the counts come from one grouped
 * query over the enrolments and are joined to the classes by exact name. Adding a class first
 * searches its own section, which makes a name unique there apart from case and spacing.
 */
import type { ClassSection, EnrolmentClass } from '#/desks/memberships/rules/enrolment'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { todayIn } from './enrolments'

/** A class or batch; for subscribers an area or route. */
export interface ClassRecord {
  name: string
  section: ClassSection
  isActive: boolean
}

export const classes = (shop: Shop) => shop.records<ClassRecord>('enrolmentClass', 'Class')

/** Where an enrolment names it. */
const FIELD = { coaching: 'classBatch', subscription: 'area' } as const

/**
 * Cancelled enrolments are left out and paused ones count whatever their end date. The others
 * count up to and including validTill, and without one they count as well, since today stands in
 * for it.
 */
function studentsIn(shop: Shop, section: ClassSection): Map<string, number> {
  const rows = shop.whole.rows<{ name: string; n: number }>(
    `SELECT json_extract(data, '$.tradeFields.${FIELD[section]}') AS name, count(*) AS n FROM records
     WHERE business_id = :business AND kind = 'enrolment'
       AND json_extract(data, '$.section') = :section
       AND json_extract(data, '$.status') <> 'CANCELLED'
       AND (json_extract(data, '$.status') = 'PAUSED'
         OR coalesce(json_extract(data, '$.validTill'), :today) >= :today)
     GROUP BY 1`,
    { section, today: todayIn(shop) },
  )
  return new Map(rows.map(({ name, n }) => [name, n]))
}

export function classList(
  shop: Shop,
  section: ClassSection,
  activeOnly: boolean,
): EnrolmentClass[] {
  const students = studentsIn(shop, section)
  // When all are asked for, the filter is undefined and not false, which would ask for the
  // switched-off ones.
  return classes(shop)
    .list({ where: { section, isActive: activeOnly || undefined } })
    .map(({ id, name, isActive }) => ({ id, name, isActive, students: students.get(name) ?? 0 }))
}

const plain = (name: string): string => name.toLowerCase().replace(/\s+/g, ' ')

/** Typed again, it is the one that is there: a class that was switched off is on again. */
export function addClass(
  shop: Shop,
  { name, section }: Pick<ClassRecord, 'name' | 'section'>,
): Saved<ClassRecord> {
  // Switched-off classes are searched too, so "batch  a" finds "Batch A" and the stored spelling
  // stays.
  const there = classes(shop)
    .list({ where: { section } })
    .find((one) => plain(one.name) === plain(name))
  if (!there) return classes(shop).add({ name, section, isActive: true })
  if (there.isActive) refuse(409, 'CLASS_THERE', `${there.name} is there already.`)
  return classes(shop).change(there.id, { isActive: true })
}
