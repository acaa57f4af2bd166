import { appPinOf, saveAppPin } from '../core/signIn/appPin'
import type { Database } from '../frame/database'
import { ownerOf } from './signIn'
import type { Trade } from './trades'

/** Gives the owner of a demo shop an app-lock PIN, unless there is one: phones would ask for it anew. */
export function lockOwner(db: Database, trade: Trade, pin: string): void {
  const owner = db.row<{ id: string }>('SELECT id FROM users WHERE email = :email', {
    email: ownerOf(trade).email,
  })
  if (owner && !appPinOf(db, owner.id)) saveAppPin(db, owner.id, pin)
}
