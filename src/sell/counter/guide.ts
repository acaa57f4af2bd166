import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const counterGuide: AreaGuide = { screens: [], topics: [] }
