import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const vehiclesGuide: AreaGuide = { screens: [], topics: [] }
