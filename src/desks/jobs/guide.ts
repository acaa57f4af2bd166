import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const jobsGuide: AreaGuide = { screens: [], topics: [] }
