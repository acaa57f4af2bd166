import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const restaurantGuide: AreaGuide = { screens: [], topics: [] }
