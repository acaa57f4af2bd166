/*
 * Carries a sign-in through its second step, with the state in the session store: `challenge`
 * holds the token and the way onward, `unsaved` a reply that waits for its recovery codes to be
 * saved. Finishing and cancelling both go through `end`, which clears the two together.
 */
import { tr } from '#/i18n/tr'
import { api } from '#/net/client'
import type { TwoStepEnrolment } from '../client'
import { tidyCode } from '../rules/tidyCode'
import { endUnused } from './inShop'
import type { SignInReply, TwoStepReply } from './replies'
import type { SessionStore } from './SessionStore'

export const twoStepMethods = (session: SessionStore) => {
  const currentToken = () => session.now().challenge?.twoStepToken
  const twoStepToken = (): string => {
    const token = currentToken()
    if (!token) throw new Error(tr('Sign in again.'))
    return token
  }
  // Hands back the challenge it has just cleared, since `goOn` still needs its continuation. A
  // session the challenge came from is ended on success as well as on cancel.
  const end = () => {
    const { challenge } = session.now()
    session.set({ challenge: null, unsaved: null })
    if (challenge?.from) void endUnused(challenge.from)
    return challenge
  }
  // Without a challenge nothing is called, so a second finish does nothing.
  const goOn = async (reply: SignInReply): Promise<void> => end()?.goOn(session, reply)
  return {
    twoStepSecret: async (): Promise<TwoStepEnrolment> =>
      api.ask('/auth/login/two-step/setup', { twoStepToken: twoStepToken() }),

    /** Gives the recovery codes of somebody who has just set it up; the sign-in waits till they are saved. */
    completeTwoStep: async (code: string): Promise<string[] | undefined> => {
      const sent = { twoStepToken: twoStepToken(), code: tidyCode(code) }
      const reply = await api.ask<TwoStepReply>('/auth/login/two-step', sent)
      // Cancelled while the server was asked: nobody is let in who has said no.
      if (currentToken() !== sent.twoStepToken) return undefined
      if (reply.recoveryCodes?.length) {
        // The challenge stays in place meanwhile, because `finishTwoStep` continues through it.
        session.set({ unsaved: reply })
        return reply.recoveryCodes
      }
      await goOn(reply)
      return undefined
    },

    finishTwoStep: async (): Promise<void> => {
      const { unsaved } = session.now()
      if (unsaved) await goOn(unsaved)
    },

    cancelTwoStep: () => void end(),
  }
}
