import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const dataGuide: AreaGuide = { screens: [], topics: [] }
