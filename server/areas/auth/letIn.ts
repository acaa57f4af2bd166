import { startSession, type SessionTokens } from '../../core/sessions'
import { issueTicket } from '../../core/tickets'
import { trustSettingsOf } from '../../core/trust'
import type { House } from '../../frame/area'
import type { Role } from '../../frame/shop'
import { hasTwoStep } from '../../core/authenticator'

const TICKET_MINUTES = 10
const ONBOARDING_MINUTES = 24 * 60

export type LetIn =
  | SessionTokens
  | { nextStep: 'two_step' | 'two_step_setup'; twoStepToken: string }
  | { nextStep: 'create_business'; userId: string; onboardingToken: string }

export const isSession = (reply: LetIn): reply is SessionTokens => 'accessToken' in reply

/** The shop that the person was in last. */
const lastShop = (house: House, userId: string) =>
  house.db.row<{ business_id: string; role: Role }>(
    `SELECT members.business_id, members.role FROM members
     LEFT JOIN sessions USING (business_id, user_id)
     WHERE user_id = :userId ORDER BY sessions.used_at DESC, members.rowid LIMIT 1`,
    { userId },
  )

export const onboarding = (house: House, userId: string) => ({
  nextStep: 'create_business' as const,
  userId,
  onboardingToken: issueTicket(house.db, 'onboarding', userId, ONBOARDING_MINUTES),
})

/** After the password, the code or Google: the session, or what is still to do before it. */
export function letIn(house: House, userId: string, device: string | null): LetIn {
  const shop = lastShop(house, userId)
  if (!shop) return onboarding(house, userId)
  if (hasTwoStep(house.db, userId)) {
    const twoStepToken = issueTicket(house.db, 'twoStep', userId, TICKET_MINUTES)
    return { nextStep: 'two_step', twoStepToken }
  }
  const rules = trustSettingsOf(house.shop(shop.business_id))
  if (rules.requireOwnerTwoStep && ['owner', 'admin'].includes(shop.role)) {
    const twoStepToken = issueTicket(house.db, 'twoStepSetup', userId, TICKET_MINUTES)
    return { nextStep: 'two_step_setup', twoStepToken }
  }
  return startSession(house, userId, shop.business_id, device)
}

/** After the second step. */
export function letInNow(house: House, userId: string, device: string | null): LetIn {
  const shop = lastShop(house, userId)
  return shop ? startSession(house, userId, shop.business_id, device) : onboarding(house, userId)
}
