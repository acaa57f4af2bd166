import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const scanGuide: AreaGuide = { screens: [], topics: [] }
