import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const jobworkGuide: AreaGuide = { screens: [], topics: [] }
