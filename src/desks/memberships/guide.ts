import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const membershipsGuide: AreaGuide = { screens: [], topics: [] }
