/** What a piece carries besides its serial number. */
export interface PieceFacts {
  engineNo?: string
  colour?: string
  keyNo?: string
  imei2?: string
}

/** By serial number. */
export type UnitFacts = Readonly<Record<string, PieceFacts>>

export const IMEI2_MAX = 25
