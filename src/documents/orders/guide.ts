import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const ordersGuide: AreaGuide = { screens: [], topics: [] }
