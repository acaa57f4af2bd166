import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const projectsGuide: AreaGuide = { screens: [], topics: [] }
