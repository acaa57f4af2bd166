import type { ComponentType } from 'react'
import type { RiskAction } from '#/assistant/rules/cardOf'
import type { LeadingCardProps, StaffResult } from '../parts/cardProps'
import { notBuilt } from '#/shell/areaRoutes'

export const RiskCard = notBuilt as
  | ComponentType<LeadingCardProps<RiskAction, StaffResult>>
  | typeof notBuilt
