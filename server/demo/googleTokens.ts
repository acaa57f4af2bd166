import { deliver } from '../core/alerts/outbox'
import { issueTicket } from '../core/signIn/tickets'
import type { Database } from '../frame/database'
import { OWNER } from './signIn'

const A_DAY = 24 * 60

/** Takes Google's place on this machine: for the demo shop's owner, and for somebody without a shop. */
export function deliverGoogleTokens(db: Database): void {
  for (const email of [OWNER.email, 'somebody.new@demo.shop']) {
    deliver(email, `Google token: ${issueTicket(db, 'google', email, A_DAY)}`)
  }
}
