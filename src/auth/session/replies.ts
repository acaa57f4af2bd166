export interface SessionTokens {
  accessToken: string
  refreshToken: string
}

/** An account without a business. */
export interface OnboardingResult {
  userId: string
  nextStep: 'create_business'
  onboardingToken: string
}

export interface TwoStepChallenge {
  /** The shop may ask for two-step login of somebody who has yet to set it up. */
  nextStep: 'two_step' | 'two_step_setup'
  twoStepToken: string
  /** The session on the way to another shop, which counts until the step is passed or given up. */
  from?: SessionTokens
}

export type SignInReply = SessionTokens | OnboardingResult | TwoStepChallenge

export type TwoStepReply = SignInReply & { recoveryCodes?: string[] }

export interface OtpVerifyReply {
  tokens?: SessionTokens
  /** The number is the person's, and has no account yet. */
  registrationToken?: string
  nextStep?: string
  onboardingToken?: string
  twoStepToken?: string
}

const nextStepOf = (reply: object): unknown => ('nextStep' in reply ? reply.nextStep : undefined)

export const isTwoStep = (reply: object): reply is TwoStepChallenge =>
  ['two_step', 'two_step_setup'].some((step) => step === nextStepOf(reply))

export const isOnboarding = (reply: object): reply is OnboardingResult =>
  nextStepOf(reply) === 'create_business'
