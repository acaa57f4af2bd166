import type { FC } from 'react'
import type { EnrolmentSection } from '../../rules/enrolment'

interface AttendanceTabProps {
  shop: string
  sections: readonly EnrolmentSection[]
}

export const AttendanceTab: FC<AttendanceTabProps> = () => null
