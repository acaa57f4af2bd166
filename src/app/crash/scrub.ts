/** Containing one of these is enough: better a harmless field too many than a customer's number. */
export const SENSITIVE_KEY =
  /authorization|cookie|password|token|secret|otp|jwt|api[_-]?key|session|refresh|pin|email|phone|mobile|gstin|pan|aadhaar|account|ifsc|upi|address|name/i

/** In this order: a GSTIN contains a PAN, and what is left of a phone number is a long number. */
export const SCRUB_RULES: readonly (readonly [RegExp, string])[] = [
  [/eyJ[\w-]{5,}\.[\w-]{5,}\.[\w-]{5,}/g, '[token]'],
  [/\bBearer\s+[\w.~+/=-]+/gi, 'Bearer [token]'],
  [/[\w.%+-]+@[A-Za-z0-9-]+(?:\.[A-Za-z0-9-]+)+/g, '[email]'],
  [/\b\d{2}[A-Z]{5}\d{4}[A-Z][1-9A-Z]Z[0-9A-Z]\b/g, '[gstin]'],
  [/\b[A-Z]{5}\d{4}[A-Z]\b/g, '[pan]'],
  // A query or a fragment can carry anything.
  [/(https?:\/\/[^\s?#"'<>)]+)[?#][^\s"'<>)]*/g, '$1'],
  [/(?:\+?91[\s-]?)?[6-9]\d{4}[\s-]?\d{5}\b/g, '[phone]'],
  [/\b\d{9,}\b/g, '[number]'],
]

/** The text without what could tell whose it is. */
export function scrubText(value: string | null | undefined, max = 1000): string {
  // Cut first, so that a huge message costs little, but not so short that a rule misses its end.
  let text = (value ?? '').slice(0, 2 * max)
  for (const [pattern, shown] of SCRUB_RULES) text = text.replace(pattern, shown)
  return text.slice(0, max)
}

/** Any value the same way, a few levels deep. */
export function scrubValue(value: unknown, depth = 0): unknown {
  if (value === undefined || value === null) return value
  if (typeof value === 'number' || typeof value === 'boolean') return value
  if (typeof value === 'string') return scrubText(value, 300)
  if (depth > 3) return '[deep]'
  if (Array.isArray(value)) return value.slice(0, 20).map((item) => scrubValue(item, depth + 1))
  if (typeof value !== 'object') return '[value]'
  const fields = Object.entries(value).slice(0, 30)
  return Object.fromEntries(
    fields.map(([name, field]) => [
      name,
      SENSITIVE_KEY.test(name) ? '[Filtered]' : scrubValue(field, depth + 1),
    ]),
  )
}
