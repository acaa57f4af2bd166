import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const travelGuide: AreaGuide = { screens: [], topics: [] }
