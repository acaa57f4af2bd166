import type { FC } from 'react'
interface CollectionTabProps {
  shop: string
  onOpen: (enrolmentId: string) => void
}

export const CollectionTab: FC<CollectionTabProps> = () => null
