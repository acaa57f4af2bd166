import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const bankingGuide: AreaGuide = { screens: [], topics: [] }
