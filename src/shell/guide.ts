import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const shellGuide: AreaGuide = { screens: [], topics: [] }
