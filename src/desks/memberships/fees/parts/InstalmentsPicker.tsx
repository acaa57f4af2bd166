import type { FC } from 'react'
import type { FeePlan, PlannedInstalment } from '../../rules/enrolment'

interface InstalmentsPickerProps {
  plan: Pick<FeePlan, 'id' | 'section' | 'billingMode'>
  startOn: string
  /**
   * Null for a fee that is paid at once. "asking" from the moment on which the switch is on, or a choice has
   * changed, until the rows of just these choices are there: nobody is enrolled meanwhile.
   */
  onChange: (rows: readonly PlannedInstalment[] | 'asking' | null) => void
}

export const InstalmentsPicker: FC<InstalmentsPickerProps> = () => null
