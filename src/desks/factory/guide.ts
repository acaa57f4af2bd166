import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const factoryGuide: AreaGuide = { screens: [], topics: [] }
