import type { FC } from 'react'
import type { DeskProps } from '../../parts/deskProps'
import type { EnrolStart } from '../../rules/enrolStart'

interface EnrolFormProps extends DeskProps {
  start: EnrolStart | undefined
  onSaved: (id: string) => void
  onPlans: () => void
}

export const EnrolForm: FC<EnrolFormProps> = () => null
