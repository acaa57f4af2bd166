import type { FC } from 'react'
import type { DeskProps } from '../../parts/deskProps'

export const PlansTab: FC<Pick<DeskProps, 'words' | 'sections'>> = () => null
