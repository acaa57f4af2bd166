import type { ComponentType } from 'react'
import type { DocAction } from '#/assistant/rules/cardOf'
import type { LeadingCardProps } from '../parts/cardProps'
import { notBuilt } from '#/shell/areaRoutes'

export const DocCard = notBuilt as ComponentType<LeadingCardProps<DocAction>> | typeof notBuilt
