import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const complianceGuide: AreaGuide = { screens: [], topics: [] }
