import type { FC } from 'react'
import type { DeskProps } from '../../parts/deskProps'

interface EnrolListProps extends DeskProps {
  onOpen: (id: string) => void
  onNew: () => void
}

export const EnrolList: FC<EnrolListProps> = () => null
