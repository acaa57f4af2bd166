import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const labGuide: AreaGuide = { screens: [], topics: [] }
