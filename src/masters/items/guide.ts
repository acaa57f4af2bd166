import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const itemsGuide: AreaGuide = { screens: [], topics: [] }
