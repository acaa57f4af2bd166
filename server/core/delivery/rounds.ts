import type { RoundAssignments, RoundMember } from '#/desks/delivery/types/round'
import { accessOf } from '../../frame/access'
import type { Member } from '../../frame/area'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Role, Shop } from '../../frame/shop'
import { seesHousehold, type Subscription, subscriptions } from './subscriptions'

interface Round {
  route: string
  /** Who walks it. */
  userId: string | null
  /** Who did before, and until when: marks may arrive days after they were made. */
  before?: readonly { userId: string | null; until: number }[]
}

const rounds = (shop: Shop): Records<Round> => shop.records<Round>('deliveryRound')

/** Whoever may mark a delivery. */
const membersOf = (shop: Shop): RoundMember[] =>
  shop
    .rows<RoundMember & { role: Role }>(
      `SELECT users.id AS userId, name, phone, role FROM members JOIN users ON users.id = members.user_id
       WHERE business_id = :business ORDER BY members.rowid`,
    )
    .filter(({ userId, role }) => accessOf(shop, userId, role).boxes.includes('billing.write'))

/** Who walks each route. One whose boy has left is nobody's: somebody else has to find its doors. */
function walkersOf(shop: Shop): ReadonlyMap<string, string | null> {
  const members = new Set(membersOf(shop).map(({ userId }) => userId))
  return new Map(
    rounds(shop)
      .list()
      .map(({ route, userId }) => [route, userId !== null && members.has(userId) ? userId : null]),
  )
}

/**
 * Whose doors a member sees and marks: those of his own routes, and of routes that are nobody's. The owner and
 * the admins see all. Who sees only their own customers still walks the routes that were given to him.
 */
export function roundOf(
  shop: Shop,
  { id: userId, role }: Pick<Member, 'id' | 'role'>,
): (subscription: Saved<Subscription>) => boolean {
  const walkers = walkersOf(shop)
  const seesAll = role === 'owner' || role === 'admin'
  const sees = seesHousehold(shop)
  return (subscription) => {
    const { route } = subscription
    const walker = (route !== null && walkers.get(route)) || null
    if (walker === userId) return true
    return (seesAll || walker === null) && sees(subscription)
  }
}

/** Whose doors a member may mark: also those that were his when he was there. */
export function marksOf(
  shop: Shop,
  user: Pick<Member, 'id' | 'role'>,
): (subscription: Saved<Subscription>, madeAt: number) => boolean {
  const [walks, sees] = [roundOf(shop, user), seesHousehold(shop)]
  const before = new Map(
    rounds(shop)
      .list()
      .map((round) => [round.route, round.before ?? []]),
  )
  const isHis = (subscription: Saved<Subscription>, madeAt: number): boolean => {
    if (walks(subscription)) return true
    const then = before.get(subscription.route ?? '')?.find(({ until }) => madeAt < until)
    return then?.userId === user.id || (then?.userId === null && sees(subscription))
  }
  return (subscription, madeAt) => {
    const then = subscription.routesBefore?.find(({ until }) => madeAt < until)
    return (
      isHis(subscription, madeAt) ||
      (then !== undefined && isHis({ ...subscription, route: then.route }, madeAt))
    )
  }
}

export function assignments(shop: Shop): RoundAssignments {
  const routes = new Set(
    subscriptions(shop)
      .list()
      .flatMap(({ route }) => route ?? []),
  )
  const walkers = walkersOf(shop)
  return {
    items: [...routes]
      .toSorted((a, b) => a.localeCompare(b))
      .map((route) => ({ route, userId: walkers.get(route) ?? null })),
    members: membersOf(shop),
  }
}

const MOST_BEFORE = 50

export function assign(shop: Shop, { route, userId }: Pick<Round, 'route' | 'userId'>): void {
  if (userId !== null && !membersOf(shop).some((member) => member.userId === userId)) {
    refuse(404, 'NOT_FOUND', 'Member not found')
  }
  const there = rounds(shop).first({ route })
  if (there?.userId === userId) return
  const old = { userId: there?.userId ?? null, until: shop.db.now() }
  const before = [...(there?.before ?? []), old].slice(-MOST_BEFORE)
  if (there) rounds(shop).change(there.id, { userId, before })
  else rounds(shop).add({ route, userId, before })
}
