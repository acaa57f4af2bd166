/*
 * Removes people and shops from the database. A person's account goes only if no shop would lose
 * its sole owner; each shop they belonged to first gets a nameless record of the membership. A
 * shop is archived before its rows are deleted, and then those of its team with nothing left to
 * sign in for are erased too. Both paths end in the same erasure of a user, which reads the email
 * and phone first and blanks them last.
 */
import { forgetProfessional, hasBooksToSee } from '../accountants/forget'
import { DELETED_USER, emailVerified, type User, userWithId } from '../signIn/users'
import type { Database } from '../../frame/database'
import { refuse } from '../../frame/refusal'
import type { Role, Shop } from '../../frame/shop'
import { tablesWith } from '../../frame/tablesWith'
import { archiveShop } from './archives'

/** What a person did stays, under that name. */
const KEPT = ['activity']

/** Erases whoever it was: the login, its devices, and their name wherever it stands. */
function eraseUser(db: Database, id: string): void {
  // Read up front, since the last statement below sets both to NULL.
  const { email, phone } = userWithId(db, id)
  forgetProfessional(db, id)
  // The logs of the shops that invited them.
  db.run(
    `UPDATE activity SET deed = json_set(deed, '$.targetEmail', NULL)
     WHERE business_id IN (SELECT business_id FROM records WHERE kind = 'teamInvitation'
                           AND lower(json_extract(data, '$.invitedEmail')) = lower(:email))
       AND lower(json_extract(deed, '$.targetEmail')) = lower(:email)`,
    { email },
  )
  for (const table of tablesWith(db, 'user_id')) {
    if (!KEPT.includes(table)) db.run(`DELETE FROM ${table} WHERE user_id = :id`, { id })
  }
  db.run('DELETE FROM tickets WHERE holder = :id', { id })
  for (const address of [email, phone]) {
    if (!address) continue
    db.run('DELETE FROM codes WHERE address = lower(:address)', { address })
    // Compares the tail of the secret instead of putting the address in the LIKE pattern, where an
    // underscore would match any character. The leading colon keeps a longer address with the same
    // ending from matching.
    db.run(
      `DELETE FROM guesses WHERE secret LIKE 'code:%' AND substr(secret, -length(:end)) = :end`,
      {
        end: `:${address.toLowerCase()}`,
      },
    )
  }
  const erased = { id, name: DELETED_USER }
  for (const field of ['$.userName', '$.senderName']) {
    // The NOT NULL test keeps json_set from adding the field to records that never had it.
    db.run(
      `UPDATE records SET data = json_set(data, :field, :name)
       WHERE json_extract(data, :field) IS NOT NULL
         AND (made_by = :id OR json_extract(data, '$.userId') = :id)`,
      { ...erased, field },
    )
  }
  // Comes after the update of activity, which finds the inviting shops through these very records.
  db.run(
    `DELETE FROM records WHERE kind = 'teamInvitation'
       AND lower(json_extract(data, '$.invitedEmail')) = lower(:email)`,
    { email },
  )
  db.run('DELETE FROM invitations WHERE lower(email) = lower(:email)', { email })
  // The row itself stays, so that whatever still holds the id finds a name to show.
  db.run(
    'UPDATE users SET name = :name, email = NULL, phone = NULL, password = NULL WHERE id = :id',
    erased,
  )
}

interface Membership {
  businessId: string
  role: Role
  createdAt: string
  owners: number
}

/** Erases a person, and not what they made in their shops. */
export function eraseAccount(shop: Shop, id: string): void {
  const { db } = shop
  const memberships = db.rows<Membership>(
    `SELECT business_id AS businessId, role, users.created_at AS createdAt,
       (SELECT count(*) FROM members AS other
        WHERE other.business_id = members.business_id AND other.role = 'owner') AS owners
     FROM members JOIN users ON users.id = user_id WHERE user_id = :id`,
    { id },
  )
  // Looks at every shop before anything is written: somebody who is one of two owners here but the
  // only one there is refused altogether.
  if (memberships.some(({ role, owners }) => role === 'owner' && owners === 1)) {
    refuse(
      409,
      'ONLY_OWNER',
      'You are the only owner of a business. Delete its business data first, or make another team member an owner.',
    )
  }
  for (const { businessId, role, createdAt } of memberships) {
    const past = { userId: id, role, createdAt, name: DELETED_USER, email: null, phone: null }
    db.run(
      `INSERT OR REPLACE INTO records (business_id, kind, id, created_at, updated_at, data)
       VALUES (:businessId, 'pastMember', :id, :at, :at, :data)`,
      { businessId, id, at: db.stamp(), data: JSON.stringify(past) },
    )
  }
  eraseUser(db, id)
}

/** Seals a shop's books and takes the shop away from everybody. */
export function eraseBusiness(shop: Shop, tokenFor: (name: string) => string): void {
  const { db } = shop
  // Read before the deletion below, which takes the rows of members with it.
  const team = shop.rows<User & { role: Role }>(
    `SELECT users.*, role FROM members JOIN users ON users.id = user_id
     WHERE business_id = :business`,
  )
  const emails = team.flatMap((person) =>
    person.role === 'owner' && person.email && emailVerified(db, person) ? person.email : [],
  )
  archiveShop(shop, tokenFor, emails)
  for (const table of tablesWith(db, 'business_id')) {
    shop.run(`DELETE FROM ${table} WHERE business_id = :business`)
  }
  for (const { id } of team) {
    // This shop's memberships are gone by now, so a row found here belongs to another shop.
    const other = db.row('SELECT 1 FROM members WHERE user_id = :id', { id })
    if (!other && !hasBooksToSee(db, id)) eraseUser(db, id)
  }
}
