import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const businessGuide: AreaGuide = { screens: [], topics: [] }
