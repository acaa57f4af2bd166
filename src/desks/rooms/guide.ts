import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const roomsGuide: AreaGuide = { screens: [], topics: [] }
