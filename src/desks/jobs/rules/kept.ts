import { deskKeep } from '#/net/keep/rules/effects'

/** None of its writes waits for a connection. */
export const jobs = deskKeep(['/job-orders', '/job-work', '/staff'], {})
