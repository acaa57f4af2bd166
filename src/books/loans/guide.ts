import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const loansGuide: AreaGuide = { screens: [], topics: [] }
