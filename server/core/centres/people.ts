/*
 * Lists the members of a shop with what the centres judge them by: their rights, when they were
 * last seen, their second step and their consent. One query finds the members and the latest of
 * their sessions, logged deeds and arrival; the rest is looked up for each person by id. Refused
 * and shut sign-ins do not count as being seen, or wrong passwords typed by somebody else would
 * keep an absent member fresh.
 */
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { accessOf } from '../../frame/access'
import type { Role, Shop } from '../../frame/shop'
import { hasTwoStep } from '../signIn/authenticator'
import { consentsOf, NOTICE_VERSION } from '../consents'

export interface Person {
  name: string
  role: Role
  boxes: readonly AccessBox[]
  recordScope: 'ALL' | 'OWN'
  /** When they last signed in, went on with a session or changed something; else when they came. */
  lastSeenAt: string
  hasTwoStep: boolean
  /**
   * True only for a granted consent to the present version of the notice.
   */
  agreedToNotice: boolean
}

interface Row {
  id: string
  name: string
  role: Role
  /**
   * Compared as text, here by max() and later by seenLately, so sessions, activity and users must
   * all write their times in the same ISO form.
   */
  lastSeenAt: string
}

/** Who can open the shop now, and how safely they do. */
export const peopleOf = (shop: Shop): Person[] =>
  shop
    .rows<Row>(
      `WITH seen AS (
         SELECT user_id, used_at AS at FROM sessions WHERE business_id = :business
         UNION ALL
         SELECT user_id, max(at) FROM activity WHERE business_id = :business
           AND json_extract(deed, '$.type') NOT IN ('LOGIN_REFUSED', 'LOGIN_SHUT') GROUP BY user_id)
       SELECT users.id, name, role, max(users.created_at, coalesce(
         (SELECT max(at) FROM seen WHERE seen.user_id = users.id), '')) AS lastSeenAt
       FROM members JOIN users ON users.id = members.user_id
       WHERE business_id = :business ORDER BY members.rowid`,
    )
    .map(({ id, ...person }) => {
      const { boxes, recordScope } = accessOf(shop, id, person.role)
      return {
        ...person,
        boxes,
        recordScope,
        hasTwoStep: hasTwoStep(shop.db, id),
        agreedToNotice: consentsOf(shop, id).some(
          ({ code, granted, noticeVersion }) =>
            code === 'PRIVACY' && granted && noticeVersion === NOTICE_VERSION,
        ),
      }
    })
