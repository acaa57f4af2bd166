import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const emptiesGuide: AreaGuide = { screens: [], topics: [] }
