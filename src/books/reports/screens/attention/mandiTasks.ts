/*
 * Turns the mandi summary into tasks, each a finished sentence with a button label and the screen
 * it opens. Three checks run in a fixed order and each adds at most one task, so a count of zero
 * leaves its task out and an agent with nothing open gets an empty list.
 */
import { formatPaise } from '#/billing/units'
import type { MandiSummary } from '#/desks/mandi/types/bills'
import { tr, trf } from '#/i18n/tr'
import type { DashboardKey } from '#/shell/menuRoutes'
import { shortDate } from '#/ui/dates'

interface Task {
  text: string
  /**
   * Left out by the task for lots that wait for a patti.
   */
  tone?: 'danger' | 'warning'
  action: string
  opens: DashboardKey
}

/** What a commission agent still owes his buyers and farmers: a bill, their money, a patti. */
export function mandiTasks({ unbilled, pattisToPay, lotsToSettle }: MandiSummary): Task[] {
  const tasks: Task[] = []
  const { sales, valuePaise, earlierSales, oldestDay } = unbilled
  if (sales > 0) {
    const text = trf('{0} sales ({1}) are not billed yet', sales, formatPaise(valuePaise))
    // With 5 sales of which 2 are earlier ones the tone is danger; with 5 and none earlier it is a
    // warning. Without an oldest day the sentence ends after the amount.
    tasks.push({
      text: oldestDay ? `${text} · ${trf('oldest {0}', shortDate(oldestDay))}` : text,
      tone: earlierSales > 0 ? 'danger' : 'warning',
      action: tr('Bill them'),
      opens: 'mandi:bills',
    })
  }
  const { count, duePaise } = pattisToPay
  if (count > 0) {
    tasks.push({
      text: trf('{0} pattis to pay: {1}', count, formatPaise(duePaise)),
      tone: 'warning',
      action: tr('Open pattis'),
      opens: 'mandi:pattis',
    })
  }
  if (lotsToSettle > 0) {
    tasks.push({
      text: trf('{0} sold lots wait for a patti', lotsToSettle),
      action: tr('Make a patti'),
      opens: 'mandi:pattis',
    })
  }
  return tasks
}
