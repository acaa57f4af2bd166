import type { ComponentType } from 'react'
import type { MoneyCardProps } from '../parts/cardProps'
import { notBuilt } from '#/shell/areaRoutes'

export const MoneyCard = notBuilt as ComponentType<MoneyCardProps> | typeof notBuilt
