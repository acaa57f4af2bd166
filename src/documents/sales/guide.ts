import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const salesGuide: AreaGuide = { screens: [], topics: [] }
