import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const authGuide: AreaGuide = { screens: [], topics: [] }
