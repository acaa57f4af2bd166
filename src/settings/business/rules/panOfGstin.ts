type Text = string | null | undefined

const normal = (text: Text): string => (text ?? '').trim().toUpperCase()

export const isPan = (text: string): boolean => /^[A-Z]{5}\d{4}[A-Z]$/.test(text)

/** A GSTIN carries the PAN of whoever is registered. */
export function panFromGstin(text: Text): string | null {
  const gstin = normal(text)
  const pan = gstin.slice(2, 12)
  return gstin.length === 15 && isPan(pan) ? pan : null
}

/** Whether a single owner or a family is registered, and no firm or company. */
export const isPersonsGstin = (gstin: Text): boolean =>
  ['P', 'H'].includes(panFromGstin(gstin)?.[3] ?? '')

export function panMatchesGstin(pan: Text, gstin: Text): boolean {
  const inside = panFromGstin(gstin)
  return normal(pan) === '' || inside === null || inside === normal(pan)
}
