import type { ComponentType } from 'react'
import { notBuilt } from '#/shell/areaRoutes'

export const AgentProposalsScreen = notBuilt as
  | ComponentType<{ onBack: () => void }>
  | typeof notBuilt
