import type { FC } from 'react'
import type { CardProps } from '../../parts/deskProps'

export const ExtraFeeCard: FC<Omit<CardProps, 'open'>> = () => null
