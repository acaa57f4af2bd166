/*
 * Gives the read-only shape in which facts are looked up.
 */
import type { SerialFacts } from '#/documents/purchases/rules/unitFacts'

/** By serial number. */
export type UnitFacts = Readonly<Record<string, SerialFacts>>

export const IMEI2_MAX = 25
