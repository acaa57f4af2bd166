import type { FC } from 'react'
interface ComplaintsTabProps {
  onOpenSubscriber: (enrolmentId: string) => void
}

export const ComplaintsTab: FC<ComplaintsTabProps> = () => null
