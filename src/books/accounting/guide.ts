import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const accountingGuide: AreaGuide = { screens: [], topics: [] }
