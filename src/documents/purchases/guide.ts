import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const purchasesGuide: AreaGuide = { screens: [], topics: [] }
