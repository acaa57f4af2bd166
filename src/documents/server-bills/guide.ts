/*
 * An empty guide: it gives the assistant no screens or topics.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'

export const serverBillsGuide: AreaGuide = { screens: [], topics: [] }
