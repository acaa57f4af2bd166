import { hasTwoStep } from '../../core/signIn/authenticator'
import {
  goOnIn,
  hasPassedSecondStep,
  passSecondStep,
  type SessionTokens,
  startSession,
} from '../../core/signIn/sessions'
import { issueTicket, ticketHolder } from '../../core/signIn/tickets'
import { trustSettingsOf } from '../../core/settings/trust'
import type { House, OpenCall } from '../../frame/area'
import type { Database } from '../../frame/database'
import { refuse } from '../../frame/refusal'
import type { Role } from '../../frame/shop'

const TICKET_MINUTES = 10
const ONBOARDING_MINUTES = 24 * 60

interface SecondStep {
  nextStep: 'two_step' | 'two_step_setup'
  twoStepToken: string
}

export type LetIn =
  | SessionTokens
  | SecondStep
  | { nextStep: 'create_business'; userId: string; onboardingToken: string }

export const isSession = (reply: LetIn): reply is SessionTokens => 'accessToken' in reply

interface Membership {
  business_id: string
  role: Role
}

/** The shops of a person, the one that they were in last on top. */
const shopsOf = (house: House, userId: string) =>
  house.db.rows<Membership>(
    'SELECT business_id, role FROM members WHERE user_id = :userId ORDER BY used_at DESC, rowid',
    { userId },
  )

export const onboarding = (house: House, userId: string) => ({
  nextStep: 'create_business' as const,
  userId,
  onboardingToken: issueTicket(house.db, 'onboarding', userId, ONBOARDING_MINUTES),
})

/** What the way into the shop asks for besides the password. */
function stepInto(
  house: House,
  userId: string,
  { business_id, role }: Membership,
): SecondStep['nextStep'] | null {
  if (hasTwoStep(house.db, userId)) return 'two_step'
  const rules = trustSettingsOf(house.shop(business_id))
  return rules.requireOwnerTwoStep && ['owner', 'admin'].includes(role) ? 'two_step_setup' : null
}

const askFor = (
  { db }: House,
  nextStep: SecondStep['nextStep'],
  ...[kind, holder]: ['twoStep' | 'switch', string]
): SecondStep => ({ nextStep, twoStepToken: issueTicket(db, kind, holder, TICKET_MINUTES) })

/** After the password, the code or Google: the session, or what is still to do before it. */
export function letIn(house: House, userId: string, device: string | null): LetIn {
  const shops = shopsOf(house, userId)
  // The phone asks which shop it is to be once somebody is in one. Who wants another than the one that asks for a
  // second step need not set it up.
  const shop = shops.find((one) => stepInto(house, userId, one) !== 'two_step_setup') ?? shops[0]
  if (!shop) return onboarding(house, userId)
  const step = stepInto(house, userId, shop)
  return step
    ? askFor(house, step, 'twoStep', userId)
    : startSession(house, userId, shop.business_id, device)
}

/** Into another shop of the person: it asks for what a sign-in there asks, unless this one has passed it. */
export function letOver(call: OpenCall, userId: string, businessId: string): LetIn {
  const { house, session } = call
  const { db } = house
  const shop = db.row<Membership>(
    'SELECT business_id, role FROM members WHERE user_id = :userId AND business_id = :businessId',
    { userId, businessId },
  )
  if (!shop) return refuse(403, 'NOT_A_MEMBER', 'You are not a member of this business.')
  const step = stepInto(house, userId, shop)
  // One that was switched off since then has to be set up again.
  const hasPassed = step === 'two_step' && session && hasPassedSecondStep(db, session.sessionId)
  if (!step || hasPassed) return goOnIn(call, userId, businessId)
  return session
    ? askFor(house, step, 'switch', `${session.sessionId} ${businessId}`)
    : askFor(house, step, 'twoStep', userId)
}

/** Somebody whose second step is due. */
interface Waiting {
  userId: string
  /** They have yet to set it up. */
  isNew: boolean
  letIn: (device: string | null) => LetIn
}

export function waitingWith(house: House, twoStepToken: string): Waiting | null {
  const { db } = house
  const signingIn = ticketHolder(db, 'twoStep', twoStepToken)
  const [sessionId = '', businessId = ''] =
    ticketHolder(db, 'switch', twoStepToken)?.split(' ') ?? []
  const userId = signingIn ?? personIn(db, sessionId)
  if (!userId) return null
  return {
    userId,
    isNew: !hasTwoStep(db, userId),
    letIn: (device) => {
      if (signingIn) return letInNow(house, userId, device)
      passSecondStep(db, sessionId)
      return goOnIn({ house, session: { userId, sessionId }, device }, userId, businessId)
    },
  }
}

function letInNow(house: House, userId: string, device: string | null): LetIn {
  const [shop] = shopsOf(house, userId)
  if (!shop) return onboarding(house, userId)
  const passed = { second_step_at: new Date(house.db.now()).toISOString() }
  return startSession(house, userId, shop.business_id, device, passed)
}

const personIn = (db: Database, sessionId: string): string | undefined =>
  db.row<{ user_id: string }>('SELECT user_id FROM sessions WHERE id = :sessionId', { sessionId })
    ?.user_id
