/*
 * Finds the grants a user holds across all shops, to tell whether there are books to see, and to
 * wipe the user out of them when the account goes. Grants belong to a shop, so a query over the
 * whole database finds them first and a Shop is then made for each.
 */
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'
import { DELETED_USER } from '../signIn/users'
import { messages, threadOf } from './chat'
import { grants, isOpen, personOf, statusOf } from './grants'

const givenTo = (db: Database, userId: string) =>
  db.rows<{ id: string; business: string }>(
    `SELECT id, business_id AS business FROM records
     WHERE kind = 'caGrant' AND json_extract(data, '$.professionalId') = :userId`,
    { userId },
  )

/** Whether somebody looks after the books of any shop, or was asked to. */
export const hasBooksToSee = (db: Database, userId: string): boolean =>
  givenTo(db, userId).some(({ id, business }) => {
    const shop = new Shop(db, business)
    const grant = grants(shop).get(id)
    // Both checks are needed: isOpen goes by the stored status, which never says "expired".
    return isOpen(grant) && statusOf(shop, grant) !== 'expired'
  })

/** Ends what somebody might see of any shop's books, and erases their name there: their account is deleted. */
export function forgetProfessional(db: Database, userId: string): void {
  for (const { id, business } of givenTo(db, userId)) {
    const shop = new Shop(db, business)
    const grant = grants(shop).get(id)
    // Read before the grant is changed, because the old name is what has to be replaced in the
    // activity log below.
    const { name } = personOf(grant)
    // An open grant is revoked even if its time had run out; one that was declined or revoked
    // keeps its status.
    grants(shop).change(id, {
      person: { name: DELETED_USER, email: null },
      ...(isOpen(grant) && { status: 'revoked' }),
    })
    for (const { id: written, side } of threadOf(shop, id)) {
      if (side === 'ca') messages(shop).change(written, { senderName: DELETED_USER })
    }
    shop.run(
      `UPDATE activity
       SET deed = json_set(deed, '$.subject', replace(json_extract(deed, '$.subject'), :name, :erased))
       WHERE business_id = :business AND json_extract(deed, '$.resourceId') = :id`,
      { id, name, erased: DELETED_USER },
    )
  }
}
