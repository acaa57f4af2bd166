import { startTransition } from 'react'
import type { Route } from '#/shell/areas'
import { leaveForms } from '#/ui/page/useAskedBack'
import { type CoachStep, nextStep } from '#/assistant/rules/coachSteps'
import { guideShell } from '../guideShell'
import type { GuideTalk } from '../GuideTalk'

/** Opens a screen. What is typed on the one on show would be gone, so that is asked about first. */
export function go(talk: GuideTalk, route: Route, then?: () => void): void {
  leaveForms(() => {
    talk.set({ isOpen: false })
    // The words of the answer come first; a screen takes longer to draw.
    startTransition(() => guideShell().open(route))
    then?.()
  })
}

/** A screen of the guide's rows; one that nothing opens by itself stays closed. */
export function goToScreen(talk: GuideTalk, id: string, then?: () => void): void {
  const route = talk.screen(id)?.route
  if (route) go(talk, route, then)
}

/** Brings a step's screen to the top, unless it is there. */
function bring(talk: GuideTalk, { screenId }: CoachStep, then: () => void): void {
  const route = talk.screen(screenId)?.route
  if (route && screenId !== talk.screenId) go(talk, route, then)
  else then()
}

/** Leads through the steps on the screens themselves; a run that is on gives way. */
export function showStep(
  talk: GuideTalk,
  steps: readonly CoachStep[],
  entryId: number | null,
): void {
  const [first] = steps
  if (!first) return
  bring(talk, first, () => talk.set({ isOpen: false, coach: { steps, index: 0, entryId } }))
}

export function coachNext(talk: GuideTalk): void {
  const run = talk.state.coach
  const index = run && nextStep(run.steps, run.index)
  const step = run && index !== null ? run.steps[index] : undefined
  if (!run || index === null || !step) endCoach(talk)
  else {
    const show = () => talk.set({ coach: { ...run, index } })
    // The screen of the step before may still be on its way: it is not opened a second time.
    if (step.screenId === run.steps[run.index]?.screenId) show()
    else bring(talk, step, show)
  }
}

/** Done, or closed by hand: then whether it helped is asked where the person is. */
export function endCoach(talk: GuideTalk): void {
  const { coach } = talk.state
  if (!coach) return
  const { entryId } = coach
  talk.set({ coach: null, ...(entryId !== null && { toast: entryId }) })
  if (entryId !== null) talk.patch(entryId, { finished: true })
}

/** Whoever opens another screen by hand has no use for the step any more. */
export const coachShouldClose = (
  previous: string,
  current: string,
  stepScreen: string | null,
): boolean => stepScreen !== null && current !== previous && current !== stepScreen
