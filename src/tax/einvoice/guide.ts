import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const einvoiceGuide: AreaGuide = { screens: [], topics: [] }
