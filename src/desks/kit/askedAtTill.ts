import { isAt, withoutQuery } from '#/net/keep/paths'
import type { PosAction } from '#/sell/till/rules/roleCan'
import { whoMay } from './maySend'

/**
 * What a till asks a manager for, by the right that its account needs. Goods that come in, and what is made of them,
 * are the daily work of many desks: nobody is asked for those.
 */
const BY_RIGHT: ReadonlyMap<unknown, PosAction> = new Map([
  ['billing.adjust', 'refund'],
  ['billing.refund', 'refund'],
  ['catalog.write', 'priceChange'],
  ['finance.write', 'seeReports'],
])

const BY_PATH: readonly (readonly [path: string, PosAction])[] = [
  ['/delivery/wallets/{id}/pay-back', 'refund'],
  ['/enrolments/{id}/concession', 'discountOverCap'],
  ['/rentals/{id}/return-deposit', 'refund'],
  ['/salon/passes/{id}/give-back', 'refund'],
]

/** What the person at a till must be allowed there to save this; undefined for what everybody does. */
export function askedAtTill(sends: string): PosAction | undefined {
  const path = withoutQuery(sends.replace(/^\S+ /, ''))
  const [, action] = BY_PATH.find(([one]) => isAt(one, path)) ?? []
  return action ?? BY_RIGHT.get(whoMay(sends))
}
