import type { FC } from 'react'
import type { CardProps } from '../../parts/deskProps'

interface MemberDeskCardProps extends CardProps {
  shop: string
  /** Under the shop's name on a certificate. */
  address?: string | undefined
}

export const MemberDeskCard: FC<MemberDeskCardProps> = () => null
