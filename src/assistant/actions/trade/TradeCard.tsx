import type { ComponentType } from 'react'
import type { TradeCardProps } from '../parts/cardProps'
import { notBuilt } from '#/shell/areaRoutes'

export const TradeCard = notBuilt as ComponentType<TradeCardProps> | typeof notBuilt
