import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const millGuide: AreaGuide = { screens: [], topics: [] }
