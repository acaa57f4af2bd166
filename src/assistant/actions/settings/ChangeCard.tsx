import type { ComponentType } from 'react'
import type { ChangeCardProps } from '../parts/cardProps'
import { notBuilt } from '#/shell/areaRoutes'

export const ChangeCard = notBuilt as ComponentType<ChangeCardProps> | typeof notBuilt
