/*
 * Judges how well the accounts of a shop are guarded, from its people and its activity log.
 * Two-step login, shut sign-ins and people not seen lately have a share, and foundationOf takes
 * the plain average of the three; the other findings only show a number. With two-step login at 1
 * of 2 and the others in order, that is 2.5 of 3, so 83.
 */
import type { CentreFoundation } from '#/settings/team/centres/client'
import { SECURITY_EVENTS, SECURITY_KINDS } from '#/settings/team/centres/rules/securityEvents'
import type { Shop } from '../../frame/shop'
import { DAY, type Finding, foundationOf, namesOf, outOf, seenLately, shareOf } from './foundation'
import { peopleOf, type Person } from './people'
import { countSince } from './securityLog'

const MONTH = 30 * DAY
const WEEK = 7 * DAY

/**
 * In each entry of SECURITY_EVENTS the second place holds the kind, so this finds the log types
 * that belong to one kind.
 */
const typesOf = (kind: string): string[] =>
  Object.keys(SECURITY_EVENTS).filter((type) => SECURITY_EVENTS[type]?.[1] === kind)

/** A guessed password is enough for whoever has no second step. */
function twoStep(people: readonly Person[]): Finding {
  // Only these two roles are weighed. If nobody holds either, shareOf gives 1 and nothing is
  // blocked.
  const leading = people.filter(({ role }) => role === 'owner' || role === 'admin')
  const missing = leading.filter((person) => !person.hasTwoStep)
  return {
    evidence: {
      key: 'twoStep',
      label: 'Owner and admins with two-step login',
      value: outOf(leading, missing),
    },
    share: shareOf(leading.length - missing.length, leading.length),
    blocker:
      missing.length > 0 &&
      `Can change everything, but have no two-step login: ${namesOf(missing)}.`,
  }
}

function refused(shop: Shop): Finding {
  const now = shop.db.now()
  // Two spans are at work: a shut sign-in of the last 7 days takes the share to 0 and locks the
  // centre, while the number shown covers 30 days. One from 10 days ago is still counted in the
  // value, but no longer blocks.
  const shut = countSince(shop, ['LOGIN_SHUT'], now - WEEK)
  return {
    evidence: {
      key: 'refused',
      label: 'Refused sign-ins',
      detail: 'In the last 30 days',
      value: countSince(shop, ['LOGIN_REFUSED', 'LOGIN_SHUT'], now - MONTH),
    },
    share: shut > 0 ? 0 : 1,
    blocker:
      shut > 0 &&
      'Somebody kept trying wrong passwords this week. The log below says on whose account.',
    isGrave: shut > 0,
  }
}

function happened(shop: Shop, key: string, label: string, types: readonly string[]): Finding {
  const value = countSince(shop, types, shop.db.now() - MONTH)
  return { evidence: { key, label, detail: 'In the last 30 days', value } }
}

const mayTakeOut = (people: readonly Person[]): Finding => ({
  evidence: {
    key: 'download',
    label: 'People who may download lists',
    value: people.filter(({ boxes }) => boxes.includes('data.export')).length,
  },
})

export function securityFoundation(shop: Shop): CentreFoundation {
  const people = peopleOf(shop)
  return foundationOf([
    twoStep(people),
    refused(shop),
    seenLately(shop, people),
    mayTakeOut(people),
    happened(shop, 'people', 'Changes of people and rights', typesOf(SECURITY_KINDS.PEOPLE)),
    happened(shop, 'copies', 'Copies of the data taken', typesOf(SECURITY_KINDS.COPY)),
  ])
}
