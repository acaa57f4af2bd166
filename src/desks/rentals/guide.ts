import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const rentalsGuide: AreaGuide = { screens: [], topics: [] }
