import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const rechargeGuide: AreaGuide = { screens: [], topics: [] }
