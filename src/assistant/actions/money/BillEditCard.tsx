import type { ComponentType } from 'react'
import type { BillEditCardProps } from '../parts/cardProps'
import { notBuilt } from '#/shell/areaRoutes'

export const BillEditCard = notBuilt as ComponentType<BillEditCardProps> | typeof notBuilt
