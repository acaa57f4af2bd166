import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const manpowerGuide: AreaGuide = { screens: [], topics: [] }
