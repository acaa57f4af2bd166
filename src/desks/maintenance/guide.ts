import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const maintenanceGuide: AreaGuide = { screens: [], topics: [] }
