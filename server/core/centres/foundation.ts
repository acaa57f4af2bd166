import type { CentreFoundation } from '#/settings/team/centres/client'
import type { Shop } from '../../frame/shop'
import type { Person } from './people'

export const DAY = 86_400_000

/** One thing that a centre looks at. */
export interface Finding {
  evidence: CentreFoundation['evidence'][number]
  /** From 0 to 1, how much of it is as it should be; missing where it only informs. */
  share?: number
  blocker?: string | false
  /** It cannot wait. */
  isGrave?: boolean
}

/** The part of a whole; nothing at all is as it should be. */
export const shareOf = (good: number, all: number): number => (all === 0 ? 1 : good / all)

export const namesOf = (people: readonly Person[]): string =>
  people.map(({ name }) => name).join(', ')

export function foundationOf(findings: readonly Finding[]): CentreFoundation {
  const shares = findings.flatMap(({ share }) => share ?? [])
  const blockers = findings.flatMap(({ blocker }) => blocker || [])
  const isLocked = findings.some(({ isGrave }) => isGrave)
  return {
    // Rounded down: 100 says that nothing is left to do.
    readinessScore: Math.floor((100 * shares.reduce((sum, one) => sum + one, 0)) / shares.length),
    status: isLocked ? 'locked' : blockers.length > 0 ? 'partial' : 'ready',
    blockers,
    evidence: findings.map(({ evidence }) => evidence),
  }
}

const UNSEEN_DAYS = 90

/** Whoever has not been here for long may have left, and their phone still opens the shop. */
export function seenLately(shop: Shop, people: readonly Person[]): Finding {
  const since = new Date(shop.db.now() - UNSEEN_DAYS * DAY).toISOString()
  const unseen = people.filter(({ lastSeenAt }) => lastSeenAt < since)
  return {
    evidence: {
      key: 'seen',
      label: 'People who can open the shop',
      detail: 'Seen in the last 90 days',
      value: outOf(people, unseen),
    },
    share: shareOf(people.length - unseen.length, people.length),
    blocker:
      unseen.length > 0 && `Not seen for 90 days, but can still open the shop: ${namesOf(unseen)}.`,
  }
}

export const outOf = (all: readonly unknown[], missing: readonly unknown[]): string =>
  `${all.length - missing.length}/${all.length}`
