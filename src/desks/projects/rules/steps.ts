import { trk } from '#/i18n/tr'

export const PROJECT_STEPS = ['ACTIVE', 'ON_HOLD', 'COMPLETED', 'CLOSED'] as const
export type ProjectStep = (typeof PROJECT_STEPS)[number]

const NEXT: Readonly<Record<ProjectStep, readonly ProjectStep[]>> = {
  ACTIVE: ['ON_HOLD', 'COMPLETED'],
  ON_HOLD: ['ACTIVE', 'COMPLETED'],
  COMPLETED: ['ACTIVE', 'CLOSED'],
  CLOSED: ['COMPLETED'],
}

/** Why a project cannot go from one step to another; null when it can. */
export function projectStepProblem(from: ProjectStep, to: ProjectStep): string | null {
  if (to === from) return trk('The project is already at this step')
  if (NEXT[from].includes(to)) return null
  if (from === 'CLOSED') {
    return trk('A closed project can only be reopened (it goes back to completed)')
  }
  return to === 'CLOSED'
    ? trk('Mark the project completed first')
    : trk('A project cannot move to this step')
}

export const nextProjectSteps = (from: ProjectStep): ProjectStep[] => [...NEXT[from]]

/** Whoever finds a project on hold, or open again, wants to know why. */
export const stepNeedsReason = (from: ProjectStep, to: ProjectStep): boolean =>
  to === 'ON_HOLD' || from === 'CLOSED'

export const raBillAllowed = (step: ProjectStep): boolean =>
  step === 'ACTIVE' || step === 'COMPLETED'

export const advanceAllowed = (step: ProjectStep): boolean => step !== 'CLOSED'
