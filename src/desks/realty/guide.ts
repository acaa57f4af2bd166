import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const realtyGuide: AreaGuide = { screens: [], topics: [] }
