import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const issuedGuide: AreaGuide = { screens: [], topics: [] }
