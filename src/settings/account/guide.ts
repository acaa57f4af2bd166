import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const accountGuide: AreaGuide = { screens: [], topics: [] }
