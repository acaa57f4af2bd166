import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const reportsGuide: AreaGuide = { screens: [], topics: [] }
