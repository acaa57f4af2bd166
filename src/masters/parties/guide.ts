import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const partiesGuide: AreaGuide = { screens: [], topics: [] }
