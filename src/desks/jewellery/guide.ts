import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const jewelleryGuide: AreaGuide = { screens: [], topics: [] }
