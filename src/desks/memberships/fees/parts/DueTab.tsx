import type { FC } from 'react'
interface DueTabProps {
  shop: string
  onOpen: (enrolmentId: string) => void
}

export const DueTab: FC<DueTabProps> = () => null
