import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const retailGuide: AreaGuide = { screens: [], topics: [] }
