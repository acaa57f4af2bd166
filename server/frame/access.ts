import { ACCESS_GRID, type AccessBox, GRID_BOXES } from '#/settings/team/rules/accessGrid'
import type { RecordScope } from '#/settings/team/rules/recordScope'
import { withNeeds } from '#/settings/team/rules/toggleBox'
import { usualBoxes } from '#/settings/team/rules/usualBoxes'
import type { Records } from './records'
import type { Role, Shop } from './shop'

/** What was chosen for one member, by their user id. */
export interface ChosenAccess extends RecordScope {
  preset: string | null
  /** Null while nobody has chosen: then the role decides. */
  boxes: readonly string[] | null
  /** Beside those of the role: what the member had before anything asked for it. */
  besides?: readonly AccessBox[]
  /** The owner may let an admin do it. */
  canDeleteBusiness?: boolean
  /** What the member had until each change, the oldest first. */
  before?: readonly Before[]
}

interface Before extends Pick<Access, 'role' | 'boxes'>, Partial<RecordScope> {
  until: string
}

export interface Access extends RecordScope {
  role: Role
  boxes: readonly AccessBox[]
}

const START: ChosenAccess = {
  preset: null,
  boxes: null,
  recordScope: 'ALL',
  billAnyCustomer: false,
}

const SEEN = new Set(
  ACCESS_GRID.flatMap(({ lines }) => lines.flatMap(({ cells }) => cells.see ?? [])),
)

export const looksOnly = (role: Role): boolean => role === 'viewer' || role === 'ca'

const chosen = (shop: Shop): Records<ChosenAccess> => shop.records<ChosenAccess>('memberAccess')

export const chosenAccess = (shop: Shop, userId: string): ChosenAccess =>
  chosen(shop).find(userId) ?? START

export function chooseAccess(shop: Shop, userId: string, choice: Partial<ChosenAccess>): void {
  chosen(shop).put(userId, choice, START)
}

const MOST_BEFORE = 20

/** To be called before a member's rights change: their phone may still hold what they sold. */
export function rememberAccess(shop: Shop, userId: string, role: Role): void {
  const { before = [] } = chosenAccess(shop, userId)
  const now = { until: shop.db.stamp(), ...accessOf(shop, userId, role) }
  chooseAccess(shop, userId, { before: [...before, now].slice(-MOST_BEFORE) })
}

/** Long enough for a phone that was out of reach; a request may name any day. */
const OLD_RIGHTS_LAST_MS = 30 * 86_400_000

/** What a member may send that was recorded at a moment: what they may now, or could then. */
export function accessSince(shop: Shop, userId: string, access: Access, recordedAt: Date): Access {
  const then = chosenAccess(shop, userId).before?.find(
    ({ until }) => recordedAt.getTime() < Date.parse(until),
  )
  if (!then || shop.db.now() - Date.parse(then.until) > OLD_RIGHTS_LAST_MS) return access
  const role = looksOnly(access.role) ? then.role : access.role
  return {
    role,
    boxes: [...access.boxes, ...then.boxes],
    // A bill names a customer whom its maker may no longer see.
    recordScope: then.recordScope === 'ALL' ? 'ALL' : access.recordScope,
    billAnyCustomer: access.billAnyCustomer || then.billAnyCustomer === true,
  }
}

export const forgetAccess = (shop: Shop, userId: string): void => chosen(shop).remove(userId)

/** What a member may see and do now. Nobody restricts the owner, and who only looks never changes. */
export function accessOf(shop: Shop, userId: string, role: Role): Access {
  if (role === 'owner') {
    return { role, boxes: GRID_BOXES, recordScope: 'ALL', billAnyCustomer: false }
  }
  const { boxes, besides = [], recordScope, billAnyCustomer } = chosenAccess(shop, userId)
  const held = withNeeds(boxes ?? [...usualBoxes(role), ...besides])
  return {
    role,
    boxes: looksOnly(role) ? held.filter((box) => SEEN.has(box)) : held,
    recordScope,
    billAnyCustomer,
  }
}
