import type { ComponentType } from 'react'
import type { DraftCardProps } from '../parts/cardProps'
import { notBuilt } from '#/shell/areaRoutes'

export const DraftCard = notBuilt as ComponentType<DraftCardProps> | typeof notBuilt
