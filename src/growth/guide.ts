import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const growthGuide: AreaGuide = { screens: [], topics: [] }
