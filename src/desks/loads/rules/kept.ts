import { deskKeep } from '#/net/keep/rules/effects'

/** None of its writes waits for a connection. */
export const loads = deskKeep(['/manufacturing/loads'], {})
