/*
 * Shows what an invitation token offers and then redeems it. Both calls post the same token, and
 * accepting may be answered with a second step instead of a session.
 */
import { tr } from '#/i18n/tr'
import { api } from '#/net/client'
import type { SessionTokens, TwoStepChallenge } from './replies'

export interface BusinessNames {
  tradeName?: string | null
  legalName?: string | null
}

export interface InvitationPreview {
  business: BusinessNames
  role: string
  invitedEmail: string
  expiresAt: string
}

/**
 * Blanks count as no name: a trade name of '  ' falls through to the legal name.
 */
export const businessLabel = ({ tradeName, legalName }: BusinessNames): string =>
  tradeName?.trim() || legalName?.trim() || tr('Unnamed business')

export const previewInvitation = (token: string) =>
  api.ask<InvitationPreview>('/auth/team-invitations/preview', { token })

/** A new account has no session yet: its onboarding token speaks for it. */
export const acceptInvitation = (token: string, onboardingToken?: string | null) =>
  api.ask<SessionTokens | TwoStepChallenge>(
    '/auth/team-invitations/accept',
    { token },
    onboardingToken ? { headers: { Authorization: `Bearer ${onboardingToken}` } } : {},
  )
