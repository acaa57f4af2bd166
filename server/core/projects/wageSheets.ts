/*
 * Turns a week of muster marks into a wage sheet and pays it out as one expense of the project. A
 * new sheet takes the project's marks of that week that are on no sheet yet, works out each
 * worker's pay and writes its id on those marks, so that a day is not put on two sheets. The
 * status is not stored but derived from the cancel flag, the expense and the pay day. Cancelling
 * takes the id off the marks again, which frees the days for another sheet.
 */
import { z } from 'zod'
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { mondayOf, musterDayPaise, weekDays } from '#/desks/projects/rules/wages'
import type { WageSheet, WageSheetHead } from '#/desks/projects/types/site'
import { day, paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { expenses } from '../expenses/entries'
import { payOut } from '../expenses/payOut'
import { type Mark, marks, marksWithin, workers } from './muster'
import { tellIfLost } from '../team/tellOwner'
import { openProject, projects } from './projects'

/**
 * What one worker gets for the week, fixed when the sheet is made. A later change of name or wage
 * does not reach it.
 */
interface Line {
  workerId: string
  workerName: string
  otMinutes: number
  earnedPaise: number
  deductionPaise: number
  netPaise: number
}

interface Sheet {
  projectId: string
  number: string
  weekFrom: string
  weekTo: string
  /**
   * Half days worked, under the key "workerId|day". The printed sheet looks them up with the same
   * key, so the two must stay alike.
   */
  grid: Record<string, number>
  lines: readonly Line[]
  /** The wages as they were paid. That expense voided, the sheet waits to be paid again. */
  expenseId: string | null
  paidOn: string | null
  cancelReason: string | null
  isCancelled: boolean
}

export const wageSheets = (shop: Shop): Records<Sheet> =>
  shop.records<Sheet>('wageSheet', 'Wage sheet')

export const WAGES = 'Labour wages'

/**
 * The same worker may appear more than once in the deductions. createWageSheet adds those up.
 */
export const wageInput = z.object({
  weekFrom: day,
  deductions: z
    .array(z.object({ workerId: text(100), paise: paise.min(1) }))
    .max(500)
    .default([]),
})

export const wagePayment = z.object({ source: z.enum(['CASH', 'UPI', 'BANK']), paidOn: day })

/** Days at the same wage are added up first: so a week of odd minutes is rounded once. */
function earnedFor(own: readonly Mark[]): number {
  // Marks go together only when both the daily wage and the overtime rate are the same, so a raise
  // in midweek makes two groups. A mark with no overtime rate has an empty second part and stays
  // apart from those that have one. Without marks the result is 0.
  const sameWage = Map.groupBy(own, (mark) => `${mark.dailyWagePaise}|${mark.otHourPaise ?? ''}`)
  return [...sameWage.values()].reduce((sum, same) => {
    const { dailyWagePaise, otHourPaise } = same[0]!
    const halfDays = same.reduce((all, mark) => all + mark.halfDays, 0)
    const minutes = same.reduce((all, mark) => all + mark.otMinutes, 0)
    return sum + musterDayPaise(halfDays, minutes, dailyWagePaise, otHourPaise)
  }, 0)
}

export function createWageSheet(
  shop: Shop,
  projectId: string,
  { weekFrom, deductions }: z.output<typeof wageInput>,
): Saved<Sheet> {
  openProject(shop, projectId)
  // With a fixed first day, two sheets cover either the same week or none of the same days.
  if (mondayOf(weekFrom) !== weekFrom) refuse(422, 'NO_MONDAY', 'A wage sheet begins on a Monday')
  const days = weekDays(weekFrom)
  const weekTo = days.at(-1) ?? weekFrom
  // Marks of other projects, marks already on a sheet and marks with neither half days nor
  // overtime are left out. A day with overtime alone counts.
  const open = marksWithin(shop, weekFrom, weekTo).filter(
    (mark) =>
      mark.projectId === projectId &&
      mark.wageSheetId === null &&
      mark.halfDays + mark.otMinutes > 0,
  )
  if (open.length === 0) {
    refuse(409, 'NOTHING_MARKED', 'No day of this week waits for a wage sheet')
  }
  const byWorker = Map.groupBy(open, ({ workerId }) => workerId)
  const off = new Map<string, number>()
  for (const { workerId, paise: part } of deductions) {
    // Added up before the check, so that two parts cannot pass one by one: 30000 and 40000 against
    // 50000 earned are refused as 70000.
    off.set(workerId, (off.get(workerId) ?? 0) + part)
  }
  for (const [workerId, deductionPaise] of off) {
    // A worker without open marks this week has earned 0, so an advance entered for them is
    // refused and not silently dropped.
    const earnedPaise = earnedFor(byWorker.get(workerId) ?? [])
    if (deductionPaise > earnedPaise) {
      refuse(
        422,
        'ADVANCE_TOO_HIGH',
        `An advance of ${formatPaise(deductionPaise)} is more than the ${formatPaise(earnedPaise)} earned this week`,
      )
    }
  }
  const lines = [...byWorker].map(([workerId, own]): Line => {
    // Worked out as in the check above, so the net pay cannot fall below 0.
    const earnedPaise = earnedFor(own)
    const deductionPaise = off.get(workerId) ?? 0
    return {
      workerId,
      workerName: workers(shop).get(workerId).name,
      otMinutes: own.reduce((sum, mark) => sum + mark.otMinutes, 0),
      earnedPaise,
      deductionPaise,
      netPaise: earnedPaise - deductionPaise,
    }
  })
  // The number runs over the wage sheets of all projects, unlike a count per project: with 11
  // sheets there, the next is WS-0012. The lines are sorted by name, while the grid needs no
  // order.
  const sheet = wageSheets(shop).add({
    projectId,
    number: `WS-${String(wageSheets(shop).count() + 1).padStart(4, '0')}`,
    weekFrom,
    weekTo,
    grid: Object.fromEntries(
      open.map(({ workerId, day: on, halfDays }) => [`${workerId}|${on}`, halfDays]),
    ),
    lines: lines.toSorted((a, b) => a.workerName.localeCompare(b.workerName)),
    expenseId: null,
    paidOn: null,
    cancelReason: null,
    isCancelled: false,
  })
  // Comes after the sheet is added, because the marks need its id. Without this step the same days
  // would be open for a second sheet.
  for (const { id } of open) marks(shop).change(id, { wageSheetId: sheet.id })
  return sheet
}

/**
 * A sheet without an expense is paid once it has a pay day, which happens when the advances took
 * up all the wages. With an expense, it is paid as long as that is not voided, and a draft again
 * afterwards.
 */
function statusOf(shop: Shop, { isCancelled, expenseId, paidOn }: Sheet): WageSheet['status'] {
  if (isCancelled) return 'CANCELLED'
  if (expenseId === null) return paidOn === null ? 'DRAFT' : 'PAID'
  return expenses(shop.whole).get(expenseId).voidedAt === null ? 'PAID' : 'DRAFT'
}

const sumOf = (lines: readonly Line[], field: 'earnedPaise' | 'deductionPaise' | 'netPaise') =>
  lines.reduce((sum, line) => sum + line[field], 0)

function headOf(shop: Shop, sheet: Saved<Sheet>): WageSheetHead {
  const { id, weekFrom, weekTo, lines } = sheet
  const netPaise = sumOf(lines, 'netPaise')
  return { id, weekFrom, weekTo, status: statusOf(shop, sheet), workers: lines.length, netPaise }
}

export function wageSheetList(shop: Shop, projectId: string): { items: WageSheetHead[] } {
  projects(shop).get(projectId)
  const own = wageSheets(shop).list({ where: { projectId }, newestFirst: true })
  return { items: own.map((sheet) => headOf(shop, sheet)) }
}

export function sentWageSheet(shop: Shop, id: string): WageSheet {
  const sheet = wageSheets(shop).get(id)
  projects(shop).get(sheet.projectId)
  const { number, grid, lines, paidOn, cancelReason, weekFrom } = sheet
  // The stored pay day stays when the expense is voided. It is therefore sent only while the
  // derived status is PAID.
  const head = headOf(shop, sheet)
  return {
    ...head,
    number,
    grid,
    lines,
    cancelReason,
    days: weekDays(weekFrom),
    earnedPaise: sumOf(lines, 'earnedPaise'),
    deductionPaise: sumOf(lines, 'deductionPaise'),
    paidOn: head.status === 'PAID' ? paidOn : null,
  }
}

/** The week's wages are one expense of their project. */
export function payWageSheet(
  shop: Shop,
  id: string,
  { source, paidOn }: z.output<typeof wagePayment>,
): void {
  const sheet = wageSheets(shop).get(id)
  projects(shop).get(sheet.projectId)
  // Asked before any money is booked. A sheet whose expense was voided counts as a draft and
  // passes, so it can be paid again.
  const status = statusOf(shop, sheet)
  if (status === 'CANCELLED') refuse(409, 'SHEET_CANCELLED', 'This sheet is cancelled')
  if (status === 'PAID') refuse(409, 'SHEET_PAID', 'This wage sheet is already paid')
  const amountPaise = sumOf(sheet.lines, 'netPaise')
  const { number, weekFrom, weekTo } = sheet
  const notes = `${number} · ${dayDigits(weekFrom)} – ${dayDigits(weekTo)}`
  // What was all taken in advance is paid already.
  const expense =
    amountPaise > 0
      ? payOut(shop, {
          category: WAGES,
          partyName: null,
          amountPaise,
          mode: source,
          day: paidOn,
          notes,
        })
      : null
  // There is no expense when the net comes to 0: nothing is then booked, and the sheet is only
  // marked with its pay day below.
  if (expense) {
    expenses(shop).change(expense.id, { contractProjectId: sheet.projectId })
    tellIfLost(shop, 'finance.write', { amountPaise, reason: notes })
  }
  // Overwrites the id of an earlier, voided expense. With no expense the pay day alone makes the
  // sheet count as paid, so it must be set in that case too.
  wageSheets(shop).change(id, { expenseId: expense?.id ?? null, paidOn: expense?.day ?? paidOn })
}

/** Its days can go on another sheet. One of which nothing was left to pay has no expense that could be voided. */
export function cancelWageSheet(shop: Shop, id: string, cancelReason: string): void {
  const sheet = wageSheets(shop).get(id)
  projects(shop).get(sheet.projectId)
  const status = statusOf(shop, sheet)
  // A sheet paid without an expense passes, as voiding one could never bring it back to a draft.
  if (status === 'CANCELLED' || (status === 'PAID' && sheet.expenseId !== null)) {
    refuse(
      409,
      'SHEET_PAID',
      'Only a wage sheet that is not paid can be cancelled. For a paid one, void its expense first.',
    )
  }
  // The lines and the grid stay on the sheet, so a cancelled one can still be shown and printed.
  wageSheets(shop).change(id, { isCancelled: true, cancelReason })
  for (const mark of marksWithin(shop, sheet.weekFrom, sheet.weekTo)) {
    // The week can hold marks of other sheets and projects. Only those with this sheet's id are
    // freed.
    if (mark.wageSheetId === id) marks(shop).change(mark.id, { wageSheetId: null })
  }
}
