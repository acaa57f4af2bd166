import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const careGuide: AreaGuide = { screens: [], topics: [] }
