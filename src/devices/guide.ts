import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const devicesGuide: AreaGuide = { screens: [], topics: [] }
