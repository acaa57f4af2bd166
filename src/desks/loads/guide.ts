import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const loadsGuide: AreaGuide = { screens: [], topics: [] }
