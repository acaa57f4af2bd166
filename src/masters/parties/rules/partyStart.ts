import type { FirstValues } from '#/shell/areaRoutes'

const KEYS = [
  ...(['name', 'phone', 'gstin', 'email', 'stateCode'] as const),
  ...(['address', 'city', 'pincode', 'creditLimit', 'creditDays'] as const),
] as const

type PartyStartTexts = Partial<Record<(typeof KEYS)[number], string>>

/** What a route knows of a new party, as it would be typed. */
export const partyStartOf = (values: FirstValues | undefined): PartyStartTexts =>
  Object.fromEntries(
    KEYS.flatMap((key) => {
      const value = values?.[key]
      return typeof value === 'string' || typeof value === 'number' ? [[key, String(value)]] : []
    }),
  )
