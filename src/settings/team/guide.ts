import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const teamGuide: AreaGuide = { screens: [], topics: [] }
