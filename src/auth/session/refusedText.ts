/*
 * Words a refused sign-out from its counts, by whether the server was reached.
 */
import { trf } from '#/i18n/tr'
import type { SignOutRefusal } from './leaveThisDevice'

/** Why the phone cannot be left yet. */
export function refusedText({ reachedServer, unsynced }: SignOutRefusal): string {
  const { bills, other } = unsynced
  // Offline with no bill and one other record, the second sentence is filled with 0 and 1.
  return reachedServer
    ? trf(
        'The server has not accepted {0} bill(s) and {1} other record(s). Fix or remove them first: see the notices at the top of Invoices, Customers and Items.',
        bills,
        other,
      )
    : trf(
        'You have {0} bill(s) and {1} other record(s) not yet sent — connect to the internet first.',
        bills,
        other,
      )
}
