import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const mandiGuide: AreaGuide = { screens: [], topics: [] }
