import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const stockGuide: AreaGuide = { screens: [], topics: [] }
