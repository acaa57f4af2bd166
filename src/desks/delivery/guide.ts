import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const deliveryGuide: AreaGuide = { screens: [], topics: [] }
