import { deskKeep } from '#/net/keep/rules/effects'

/** None of its writes waits for a connection. */
export const vehicles = deskKeep(
  ['/auto-parts', '/old-items', '/used-vehicles', '/vehicle-deals', '/vehicle-enquiries'],
  {},
)
