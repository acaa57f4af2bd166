import { deskKeep, does, rewrites } from '#/net/keep/rules/effects'

interface MonthBody {
  month: string
  /** One for each post, in the contract's order. */
  mandays: readonly number[]
}

export const manpower = deskKeep(['/manpower'], {
  'PUT /manpower/contracts/{id}/month': does<MonthBody>(({ id, body: { month, mandays } }) =>
    rewrites<MonthBody & { bill?: object | null }>(
      `/manpower/contracts/${id}/month`,
      // The server prices the month anew.
      (_, asked) => (asked['month'] === month ? { mandays, bill: null } : {}),
    ),
  ),
})
