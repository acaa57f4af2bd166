import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const moneyGuide: AreaGuide = { screens: [], topics: [] }
