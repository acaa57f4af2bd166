import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const billGuide: AreaGuide = { screens: [], topics: [] }
