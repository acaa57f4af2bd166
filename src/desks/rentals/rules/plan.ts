import type { RentalBody } from './booking'

type Instalment = NonNullable<RentalBody['advancePlan']>[number]

export interface PlanState extends Instalment {
  state: 'paid' | 'overdue' | 'open'
}

/** Which instalments the money that was taken ahead has paid, the earliest first. */
export function planStates(
  plan: readonly Instalment[],
  takenPaise: number,
  today: string,
): PlanState[] {
  let left = takenPaise
  return [...plan]
    .sort((one, other) => one.dueOn.localeCompare(other.dueOn))
    .map((part) => {
      left -= part.amountPaise
      return { ...part, state: left >= 0 ? 'paid' : part.dueOn < today ? 'overdue' : 'open' }
    })
}
