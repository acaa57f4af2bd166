/*
 * Rewrites the held month after attendance is sent: the man-days are replaced and the bill, priced
 * on the old ones, is dropped. Other months stay untouched.
 */
import { deskKeep, does, rewrites } from '#/net/keep/rules/effects'
import type { ManpowerMonth, MonthBody } from './contract'

/**
 * Man-days of [0, 3] clear the problem, while [0, 0] keep it.
 */
export const manpower = deskKeep(['/manpower'], {
  'PUT /manpower/contracts/{id}/month': does<MonthBody>(({ id, body: { month, mandays } }) =>
    rewrites<ManpowerMonth>(
      `/manpower/contracts/${id}/month`,
      // The server prices the month anew.
      ({ problem }, asked) =>
        asked['month'] === month
          ? { mandays, bill: null, problem: mandays.some((days) => days > 0) ? null : problem }
          : {},
    ),
  ),
})
