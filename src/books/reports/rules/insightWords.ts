import { nearestOver } from '#/billing/rounding'

/** A figure, and the same of the period before. */
export interface Comparison {
  current: number
  prior: number
}

export function trend({ current, prior }: Comparison): 'up' | 'down' | 'flat' {
  if (current === prior) return 'flat'
  return current > prior ? 'up' : 'down'
}

/** The change in whole percent; null when there was nothing before. */
export const changePct = ({ current, prior }: Comparison): number | null =>
  prior === 0 ? null : nearestOver((current - prior) * 100, Math.abs(prior))

export function marginText(bps: number | null): string {
  if (bps === null) return '—'
  const size = Math.abs(bps)
  return `${bps < 0 ? '-' : ''}${Math.floor(size / 100)}.${String(size % 100).padStart(2, '0')}%`
}

/** In English whatever the application speaks: the customer's language is not known. */
export const winBackText = (name: string, shop: string): string =>
  `Namaste ${name}, it has been a while since your last visit to ${shop}. We have fresh stock and would be happy to serve you again. Thank you!`
