import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const salonGuide: AreaGuide = { screens: [], topics: [] }
