import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const returnsGuide: AreaGuide = { screens: [], topics: [] }
