/*
 * Turns untyped server data into services that can be billed, and answers what billing asks of
 * them. cleanService goes first: the key, search and tax functions rely on its trimmed texts and
 * whole paise. A service shares the bill line's id field with products, so its id travels under a
 * prefix that serviceKey adds and serviceIdOfKey takes off. Tax comes from the rate in force on a
 * given day.
 */
import { isRecord } from '../net/isRecord'
import { gstRateOn, type GstRateChange, type GstRateInForce } from './gstRates'
import { searchText, searchWords } from './searchText'
import { SAC_RE } from './taxCodes'
import { UNTAXED, type TaxInput } from './taxInput'

/** A service that the shop bills: a repair, labour, a fee. */
export interface ServiceItem {
  id: string
  name: string
  sku: string | null
  sacCode: string | null
  unit: string | null
  sellingPricePaise: number | null
  defaultGstRateBps: number | null
  isGstExempt: boolean
  gstRateChanges: GstRateChange[] | null
  /** The answer to the GST question of its code. */
  gstVariant?: string
}

const textOf = (value: unknown): string | null =>
  (typeof value === 'string' && value.trim()) || null

/**
 * Zero is kept as a real amount; a fraction, a negative or a numeric string becomes null, so 12.5
 * paise is no price.
 */
const amountOf = (value: unknown): number | null =>
  typeof value === 'number' && Number.isSafeInteger(value) && value >= 0 ? value : null

/**
 * A malformed entry is dropped alone and the others stay; null when none is left.
 */
function cleanRateChanges(value: unknown): GstRateChange[] | null {
  if (!Array.isArray(value)) return null
  const changes = value.flatMap((entry: unknown): GstRateChange[] => {
    if (!isRecord(entry)) return []
    const { from, exempt } = entry
    const rateBps = amountOf(entry.rateBps)
    if (typeof from !== 'string' || !/^\d{4}-\d{2}-\d{2}$/.test(from)) return []
    if (rateBps === null || typeof exempt !== 'boolean') return []
    return [{ from, rateBps, exempt, notification: textOf(entry.notification) }]
  })
  return changes.length > 0 ? changes : null
}

/** A service as the server sends it, or null for one that cannot be billed. */
export function cleanService(value: unknown): ServiceItem | null {
  // A missing isActive counts as active.
  if (!isRecord(value) || value.isActive === false) return null
  const [id, name, sac] = [textOf(value.id), textOf(value.name), textOf(value.sacCode)]
  if (!id || !name) return null
  // Spread below: a null adds no key, so the optional field stays absent.
  const gstVariant = textOf(value.gstVariant)
  return {
    id,
    name,
    sku: textOf(value.sku),
    sacCode: sac && SAC_RE.test(sac) ? sac : null,
    unit: textOf(value.unit),
    sellingPricePaise: amountOf(value.sellingPricePaise),
    defaultGstRateBps: amountOf(value.defaultGstRateBps),
    isGstExempt: value.isGstExempt === true,
    gstRateChanges: cleanRateChanges(value.gstRateChanges),
    ...(gstVariant && { gstVariant }),
  }
}

export const SERVICE_KEY_PREFIX = 'svc:'

/** What a bill line carries in place of a product's id. */
export const serviceKey = (id: string): string => `${SERVICE_KEY_PREFIX}${id}`

export const serviceIdOfKey = (key: string): string | null =>
  (key.startsWith(SERVICE_KEY_PREFIX) && key.slice(SERVICE_KEY_PREFIX.length)) || null

/**
 * The words may match in different fields. A search without words matches, as every() holds for an
 * empty list.
 */
export function matchesService(search: string, service: ServiceItem): boolean {
  const texts = [service.name, service.sku, service.sacCode].map((text) => searchText(text ?? ''))
  return searchWords(search).every((word) => texts.some((text) => text.includes(word)))
}

export const serviceRateOn = (service: ServiceItem, day: string): GstRateInForce =>
  gstRateOn(service, day)

/** Null for a service without a GST rate: it cannot be billed. */
export function serviceTaxInput(
  service: ServiceItem,
  billOfSupply: boolean,
  day: string,
): TaxInput | null {
  // Comes before the rate, so that a service without one can still go on a bill of supply.
  if (billOfSupply) return UNTAXED
  const { rateBps } = serviceRateOn(service, day)
  return rateBps === null ? null : { ...UNTAXED, gstRateBps: rateBps }
}
