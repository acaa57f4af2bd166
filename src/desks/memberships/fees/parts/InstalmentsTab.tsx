import type { FC } from 'react'
interface InstalmentsTabProps {
  shop: string
  onOpenStudent: (enrolmentId: string) => void
}

export const InstalmentsTab: FC<InstalmentsTabProps> = () => null
