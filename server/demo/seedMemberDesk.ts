/*
 * Fills the daily desk of a membership shop: a trainer, attendance, a class with its timetable and
 * a marked test, and the cable round with its units, complaints and door money. The days are
 * reckoned from one India day that seedMemberDesk reads once and passes down. Enrolments must
 * exist beforehand, since the attendance, the test sheet and the subscribers are all read from
 * what is stored.
 */
import { dayPlus } from '#/billing/lawDays'
import { indiaDay } from '#/billing/indiaDay'
import { attendanceOf, markMember } from '../core/memberships/attendance'
import { addTest, giveMarks, testSheet } from '../core/memberships/classTests'
import { assignComplaint, logComplaint } from '../core/memberships/complaints'
import { collect, handOver } from '../core/memberships/doorMoney'
import { enrolments } from '../core/memberships/enrolments'
import { addBook, collectors } from '../core/memberships/receiptBooks'
import { addPeriod } from '../core/memberships/timetable'
import { saveTrainer } from '../core/memberships/trainers'
import { addUnits, issueUnit, unitList } from '../core/memberships/units'
import { addUpstreamBill } from '../core/memberships/upstream'
import type { Shop } from '../frame/shop'

const DAYS = 14
const CLASS = 'Std 10 - Morning'

/** Nobody comes every day. */
function seedDays(shop: Shop, today: string): void {
  // Counts from 14 down to 1, so the oldest day is marked first and today stays unmarked.
  for (let back = DAYS; back > 0; back -= 1) {
    const day = dayPlus(today, -back)
    for (const section of ['gym', 'coaching'] as const) {
      attendanceOf(shop, { day, section }).items.forEach(({ enrolmentId }, at) => {
        // Leaves out every third day, shifted by the place in the list: with back at 14 the first
        // member is marked (14 % 3 is 2) and the second is not (15 % 3 is 0).
        if ((back + at) % 3 !== 0) markMember(shop, enrolmentId, day)
      })
    }
  }
}

function seedClass(shop: Shop, today: string): void {
  const subjects = ['Maths', 'Science', 'English', 'Maths', 'Science']
  // The place in the list serves as the weekday, so Maths falls on 0 and 3.
  subjects.forEach((subject, weekday) =>
    addPeriod(shop, { className: CLASS, weekday, startTime: '07:00', endTime: '08:00', subject }),
  )
  const test = { classBatch: CLASS, name: 'Unit test 1', maxMarks: 50 }
  const { id } = addTest(shop, { ...test, testDate: dayPlus(today, -5) })
  // Marks drop by 4 a row: 41.5, 37.5, 33.5. They stay above zero for up to eleven rows.
  const marks = testSheet(shop, id).rows.map(({ enrolmentId }, at) => ({
    enrolmentId,
    absent: false,
    marks: 41.5 - at * 4,
  }))
  giveMarks(shop, id, { marks })
}

function seedLines(shop: Shop, today: string): void {
  addUnits(shop, { kind: 'BOX', model: 'HD', serials: ['SB-20411', 'SB-20412', 'SB-20413'] })
  addUnits(shop, { kind: 'ROUTER', serials: ['RT-7001', 'RT-7002'] })
  const subscribers = enrolments(shop).list({ where: { section: 'subscription' } })
  const units = unitList(shop, {}).items
  subscribers.slice(0, 2).forEach(({ id: enrolmentId }, at) => {
    const unit = units[at]
    if (unit) issueUnit(shop, unit.id, { enrolmentId, depositPaise: 500_00, source: 'CASH' })
  })
  const [first, second] = subscribers
  const [collector] = collectors(shop)
  // The units were issued before this check, so a lone subscriber still gets one but no complaint
  // is logged.
  if (!first || !second) return
  const logged = logComplaint(shop, {
    enrolmentId: first.id,
    category: 'NO_SIGNAL',
    description: 'No picture since last night',
  })
  assignComplaint(shop, logged.id, 'Imran')
  logComplaint(shop, {
    enrolmentId: second.id,
    category: 'SLOW_NET',
    description: 'Slow in the evenings',
  })
  // Steps back from the first of the month, which works for months of any length: 2025-03-14 gives
  // 2025-03-01, then 2025-02-28, then 2025-02.
  const month = dayPlus(`${today.slice(0, 7)}-01`, -1).slice(0, 7)
  addUpstreamBill(shop, { month, provider: 'City Cable', amountPaise: 18_500_00, dueOn: today })
  if (!collector) return
  const { userId: collectorUserId } = collector
  const { id: bookId } = addBook(shop, { collectorUserId, label: 'A', fromNo: 1, toNo: 100 })
  collect(shop, { enrolmentId: second.id, amountPaise: 300_00, source: 'CASH', bookId })
  // Of the 300 rupees just collected 100 are handed over, which leaves 200 of them open.
  handOver(shop, { collectorUserId, day: today, handedPaise: 100_00 })
}

/** Two weeks at the door, in the class and on the round. */
export function seedMemberDesk(shop: Shop): void {
  const today = indiaDay(shop.db.now())
  saveTrainer(shop, { name: 'Ravi', rateBps: 1000 })
  seedDays(shop, today)
  seedClass(shop, today)
  seedLines(shop, today)
}
