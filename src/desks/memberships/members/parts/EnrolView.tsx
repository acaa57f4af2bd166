import type { FC } from 'react'
import type { DeskProps } from '../../parts/deskProps'

interface EnrolViewProps extends DeskProps {
  id: string
}

export const EnrolView: FC<EnrolViewProps> = () => null
