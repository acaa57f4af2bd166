import type { GuideReply } from './guideReply'
import type { GuideScreen } from '#/trade/rules/guide/guideScreen'

/** What the coach shows at a time: a place on a screen, and what to say of it. */
export interface CoachStep {
  readonly screenId: string
  /** Null for the screen as a whole. */
  readonly anchor: string | null
  readonly say: string
}

/** The steps of an answer that this shop has: nobody is led to a screen that is not there. */
export function coachSteps(reply: GuideReply, screens: readonly GuideScreen[]): CoachStep[] {
  const isHere = ({ screenId, anchor }: CoachStep) => {
    const screen = screens.find(({ id }) => id === screenId)
    return screen
      ? anchor === null || (screen.anchors ?? []).some(({ id }) => id === anchor)
      : false
  }
  if (reply.kind === 'navigate') {
    return reply.steps
      .map(({ route, anchor, say }) => ({ screenId: route, anchor, say: say || reply.say }))
      .filter(isHere)
  }
  if (reply.kind !== 'prepare' || !reply.route) return []
  return [{ screenId: reply.route, anchor: reply.anchor, say: reply.say }].filter(isHere)
}

/** Null after the last one. */
export const nextStep = (steps: readonly CoachStep[], index: number): number | null =>
  index + 1 < steps.length ? index + 1 : null
