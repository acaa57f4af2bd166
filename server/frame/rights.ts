import type { AccessBox } from '#/settings/team/rules/accessGrid'
import type { Answer, Call } from './area'
import type { Access } from './access'
import { MAY_NOT, refuse } from './refusal'
import { roleNames, type Role, type Shop } from './shop'

/** Who gets an answer. */
export type Right =
  | { to: 'everyMember'; isOwnWork?: true }
  /** Any one of them is enough. */
  | {
      to: 'boxes'
      boxes: readonly AccessBox[]
      /** Needed beside it. */
      and?: AccessBox
      evenLater?: 'silent' | 'told'
    }
  | { to: 'roles'; roles: readonly Role[] }

type Work<Route extends string> = (call: Call<Route>) => unknown
type Prepare<Route extends string, Ready> = (call: Call<Route>) => Promise<Ready>
type Finish<Route extends string, Ready> = (call: Call<Route>, ready: Ready) => unknown

function beginning<Route extends string, Ready>(
  work: [Work<Route>] | [Prepare<Route, Ready>, Finish<Route, Ready>],
): Answer<Route>['begin'] {
  if (work.length === 1) return (call) => () => work[0](call)
  const [prepare, finish] = work
  return async (call) => {
    const ready = await prepare(call)
    return () => finish(call, ready)
  }
}

/**
 * For members with this access box, or with one of these.
 *
 *     'GET /rentals': may('billing.read', ({ shop }) => …)
 *
 * Work that takes a second, such as reading a picture, goes first and by itself: what it gives is handed
 * to the answer, and nobody else waits for it. It writes nothing: that is for the answer.
 *
 *     'POST /scans': may('purchases.write', ({ files }) => textIn(files.photo), ({ shop }, text) => …)
 */
export function may<Route extends string>(
  box: AccessBox | readonly AccessBox[],
  answer: Work<Route>,
): Answer<Route>
export function may<Route extends string, Ready>(
  box: AccessBox | readonly AccessBox[],
  prepare: Prepare<Route, Ready>,
  answer: Finish<Route, Ready>,
): Answer<Route>
export function may<Route extends string, Ready>(
  box: AccessBox | readonly AccessBox[],
  ...work: [Work<Route>] | [Prepare<Route, Ready>, Finish<Route, Ready>]
): Answer<Route> {
  const boxes = typeof box === 'string' ? [box] : box
  return { right: { to: 'boxes', boxes }, begin: beginning(work) }
}

/** For whoever may see jobs and works on them, also without a right to write bills. */
export const mayWorkOnJobs = <Route extends string>(work: Work<Route>): Answer<Route> => ({
  right: { to: 'boxes', boxes: ['billing.write', 'inventory.write'], and: 'billing.read' },
  begin: beginning([work]),
})

type Later = <Route extends string>(
  box: AccessBox | readonly AccessBox[],
  work: Work<Route>,
) => Answer<Route>

const sentLater =
  (evenLater: 'silent' | 'told'): Later =>
  (box, work) => ({
    right: { to: 'boxes', boxes: typeof box === 'string' ? [box] : box, evenLater },
    begin: beginning([work]),
  })

/**
 * Also for what a phone recorded while its member still had the box: what was sold and printed then has to
 * reach the books, with the goods and the people that it names, and so has whatever a desk let wait.
 *
 *     'POST /invoices': evenLater('billing.write', ({ shop, body }) => …)
 */
export const evenLater = sentLater('silent')

/**
 * The same for what takes goods out, undoes something or changes a price. The day is the phone's word, so the owner
 * hears of it when its member has the box no more.
 */
export const evenLaterTold = sentLater('told')

/** For these roles alone, whatever their boxes: the team, and how the shop is run. */
export function only<Route extends string>(
  roles: readonly Role[],
  answer: Work<Route>,
): Answer<Route>
export function only<Route extends string, Ready>(
  roles: readonly Role[],
  prepare: Prepare<Route, Ready>,
  answer: Finish<Route, Ready>,
): Answer<Route>
export function only<Route extends string, Ready>(
  roles: readonly Role[],
  ...work: [Work<Route>] | [Prepare<Route, Ready>, Finish<Route, Ready>]
): Answer<Route> {
  return { right: { to: 'roles', roles }, begin: beginning(work) }
}

/** For everybody who works in the shop: their own account, and what every screen needs. */
export function everyMember<Route extends string>(answer: Work<Route>): Answer<Route>
export function everyMember<Route extends string, Ready>(
  prepare: Prepare<Route, Ready>,
  answer: Finish<Route, Ready>,
): Answer<Route>
export function everyMember<Route extends string, Ready>(
  ...work: [Work<Route>] | [Prepare<Route, Ready>, Finish<Route, Ready>]
): Answer<Route> {
  return { right: { to: 'everyMember' }, begin: beginning(work) }
}

/**
 * For work that is somebody's own also on a record that a colleague made, such as handing over what is on one's
 * truck. Who sees only their own records is not stopped before: the answer refuses what is not their work.
 */
export const atOwnWork = <Route extends string>(work: Work<Route>): Answer<Route> => ({
  right: { to: 'everyMember', isOwnWork: true },
  begin: beginning([work]),
})

export const isOwnWork = (right: Right): boolean =>
  right.to === 'everyMember' && right.isOwnWork === true

export function isAllowed(right: Right, { role, boxes }: Access): boolean {
  if (right.to === 'everyMember') return true
  if (right.to === 'roles') return right.roles.includes(role)
  return (
    right.boxes.some((box) => boxes.includes(box)) &&
    (right.and === undefined || boxes.includes(right.and))
  )
}

export { MAY_NOT }

export const whoMay = (right: Right): string =>
  right.to === 'roles' ? `Only ${roleNames(right.roles)} can do this.` : MAY_NOT

/** For what a deed needs on whichever way it is reached; an answer asks its call. */
export function checkMay(shop: Shop, box: AccessBox): void {
  if (!shop.can(box)) refuse(403, 'NOT_ALLOWED', whoMay({ to: 'boxes', boxes: [box] }))
}
