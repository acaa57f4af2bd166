import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const laundryGuide: AreaGuide = { screens: [], topics: [] }
