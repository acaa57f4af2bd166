import { keepActivity } from '../../frame/activity'
import type { Database } from '../../frame/database'
import { Shop } from '../../frame/shop'

/**
 * For `checkGuess`: tells each shop of a person that somebody tried to sign in as them and failed. A guess
 * that comes too soon is not looked at, so nobody fills the log with them.
 */
export const refusedSignIn =
  (db: Database, user: { id: string } | undefined, device: string | null) =>
  (isShut: boolean): void => {
    if (!user) return
    const told = isShut
      ? { type: 'LOGIN_SHUT', summary: 'was locked out after many wrong tries' }
      : { type: 'LOGIN_REFUSED', summary: 'was refused at sign-in' }
    const shops = db.rows<{ id: string }>(
      'SELECT business_id AS id FROM members WHERE user_id = :id',
      { id: user.id },
    )
    for (const { id } of shops) keepActivity(new Shop(db, id, { device }), user.id, told)
  }
