/*
 * Gives one project a history, which depends on its expected end. A finished project gets a single
 * final RA, billed, and nothing more. One still being built gets an advance, two RAs that recover
 * part of it, a measurement sheet, an approved extra order and a paid week of wages. The
 * quantities are matched to the BOQ lines by position, so the order of those lines matters.
 */
import { indiaDay } from '#/billing/indiaDay'
import { mondayOf, weekDays } from '#/desks/projects/rules/wages'
import { issueBill } from '../core/bills/bills'
import { takeProjectAdvance } from '../core/projects/advance'
import { boqOf } from '../core/projects/boq'
import { createRa, raInput } from '../core/projects/measureRa'
import { markDay, workers } from '../core/projects/muster'
import { projects } from '../core/projects/projects'
import { raBillBills } from '../core/projects/raBilling'
import { createSheet, sheetInput } from '../core/projects/sheets'
import { createOrder, decide } from '../core/projects/variations'
import { createWageSheet, payWageSheet } from '../core/projects/wageSheets'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** How far a site has come: one is finished, and its retention should have been paid; the other is being built. */
export function seedSite(shop: Shop, projectId: string): void {
  const project = projects(shop).get(projectId)
  const dayAgo = (days: number) => indiaDay(shop.db.now() - days * DAY_MS)
  const lines = boqOf(shop, projectId)
  // Quantities are totals to date, not the work since the last RA: 64.25 and later 120 on the
  // first line mean 55.75 more. The certificate is dated one day after the measuring.
  const measure = (days: number, quantities: readonly string[], more: object = {}) =>
    createRa(
      shop,
      projectId,
      raInput.parse({
        measuredOn: dayAgo(days),
        certifiedOn: dayAgo(days - 1),
        lines: quantities.map((cumulativeQty, at) => ({
          boqLineId: lines[at]?.id,
          cumulativeQty,
        })),
        ...more,
      }),
    )
  const bill = (id: string) => issueBill(shop, raBillBills.make(shop, [id]).id)

  // A project without an end date, or one that ends today, still counts as being built.
  const isDone = project.expectedEndOn !== null && project.expectedEndOn < dayAgo(0)
  if (isDone) {
    bill(measure(120, ['320', '310', '8600'], { isFinal: true }).id)
    return
  }
  // The advance must be there before the RAs recover from it. They take back 19,000 and 25,000 of
  // its 1,50,000 rupees.
  takeProjectAdvance(shop, projectId, { amountPaise: 1_50_000_00, source: 'BANK' })
  bill(measure(40, ['64.25', '17.279', '88.5'], { advanceRecoveredPaise: 19_000_00 }).id)
  // Measured but left without a bill, unlike the one before.
  measure(3, ['120', '41.6', '212'], { advanceRecoveredPaise: 25_000_00 })

  // Worked by hand, the wall is 3 × 9.45 × 0.23 × 2.85 = 18.583 and the doors, with their negative
  // count, take off 1.304. That leaves 17.279, the quantity the first RA gives for this BOQ line.
  const wall = { boqLineId: lines[1]?.id, nos: '3', length: '9.45', breadth: '0.23' }
  createSheet(
    shop,
    projectId,
    sheetInput.parse({
      measuredOn: dayAgo(2),
      rows: [
        { ...wall, particulars: 'Ground floor, front', height: '2.85' },
        { ...wall, particulars: 'Doors', nos: '-2', length: '1.35', height: '2.1' },
      ],
    }),
  )
  const order = createOrder(shop, projectId, {
    orderedOn: dayAgo(12),
    title: 'Compound gate',
    lines: [
      {
        kind: 'ADD',
        description: 'MS gate with posts',
        unit: 'NOS',
        qty: '1',
        ratePaise: 38_500_00,
      },
    ],
  })
  const decision = { decision: 'APPROVED', decidedByName: 'Kiran Patel' } as const
  decide(shop, order.id, { ...decision, decidedOn: dayAgo(10) })

  const team = [
    { name: 'Ramesh Vasava', skill: 'Mason', dailyWagePaise: 925_00 },
    { name: 'Savita Rathva', skill: 'Helper', dailyWagePaise: 640_00, otHourPaise: 110_00 },
  ].map((worker) => workers(shop).add({ ...worker, isActive: true }))
  // A day seven days back lies in the previous week, so none of the marked days is still to come.
  const lastWeek = mondayOf(dayAgo(7))
  // Six days of two half days are six full days: 5,550 rupees for the mason and 3,840 for the
  // helper. They are marked before the wage sheet is made for that week.
  for (const day of weekDays(lastWeek).slice(0, 6)) {
    const marks = team.map(({ id }) => ({ workerId: id, halfDays: 2, otMinutes: 0 }))
    markDay(shop, projectId, { day, marks })
  }
  const sheet = createWageSheet(shop, projectId, { weekFrom: lastWeek, deductions: [] })
  payWageSheet(shop, sheet.id, { source: 'CASH', paidOn: dayAgo(0) })
}
