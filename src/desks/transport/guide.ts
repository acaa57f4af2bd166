import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const transportGuide: AreaGuide = { screens: [], topics: [] }
