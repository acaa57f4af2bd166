import type { ServiceItem } from '#/billing/serviceItem'

/** Stitching to measure is new work, at another rate of GST. */
const ALTERATION = /alteration|tailoring|ऑल्टरेशन|(?<!नाप से )सिलाई|[ઑઓ]લ્ટરેશન|(?<!માપ પ્રમાણે )સિલાઈ/i

export type AlterationPick = { kind: 'one'; service: ServiceItem } | { kind: 'open' }

/** The shop's alteration service, if there is exactly one that it can be. */
export function alterationPick(
  services: readonly ServiceItem[] | null | undefined,
): AlterationPick {
  const [service, second] = (services ?? []).filter(({ name }) => ALTERATION.test(name))
  return service && !second ? { kind: 'one', service } : { kind: 'open' }
}

export const showsAlterationButton = (templateKey: string): boolean => templateKey === 'garments'
