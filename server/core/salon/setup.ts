/*
 * Keeps the salon's rate card and member tiers, and works out from them what a client pays for a
 * service. Setups are stored under the id of their service, and setupOf gives a blank one where
 * none was saved. Names, own prices and the active state stay with the items and are joined on at
 * each read.
 */
import type {
  HairLength,
  MemberTier,
  ProductUsage,
  RateGroup,
  SalonServiceSetup,
  SalonSetup,
  VariantRate,
} from '#/desks/salon/rules/salon'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { products, services } from '../items/items'

type Tier = Omit<MemberTier, 'id'>

export const tiers = (shop: Shop): Records<Tier> => shop.records<Tier>('salonTier', 'Tier')

/** Under the id of its service. */
interface ServiceSetup {
  rates: VariantRate[]
  touchUpDays: number | null
  usage: ProductUsage[]
}

/**
 * Stands in for a missing setup and fills the gaps of a first one. One object serves all such
 * services, so its arrays must not be changed in place.
 */
const NOTHING: ServiceSetup = { rates: [], touchUpDays: null, usage: [] }

const setups = (shop: Shop): Records<ServiceSetup> => shop.records<ServiceSetup>('salonService')

export const setupOf = ({ whole }: Shop, serviceId: string): ServiceSetup =>
  setups(whole).find(serviceId) ?? NOTHING

/** After how many days each service is due again that the salon still gives. */
export function touchUpSteps({ whole }: Shop): ReadonlyMap<string, number> {
  // A service that is switched off can still have a setup, so the setups alone would list it too.
  const all = services(whole).list({ where: { isActive: true } })
  const given = new Set(all.map(({ id }) => id))
  return new Map(
    setups(whole)
      .list()
      .flatMap(({ id, touchUpDays }) =>
        touchUpDays === null || !given.has(id) ? [] : [[id, touchUpDays] as const],
      ),
  )
}

export function changeSetup(
  { whole: shop }: Shop,
  serviceId: string,
  changes: Partial<ServiceSetup>,
): { id: string } {
  services(shop).get(serviceId)
  // Both lookups drop their result and stand before the write, so that one that fails leaves the
  // setup as it was.
  for (const { productId } of changes.usage ?? []) products(shop).get(productId)
  setups(shop).put(serviceId, changes, { ...NOTHING, ...changes })
  return { id: serviceId }
}

export function saveTier(shop: Shop, { id, ...tier }: Partial<MemberTier> & Tier): Saved<Tier> {
  return id ? tiers(shop).change(id, tier) : tiers(shop).add(tier)
}

export function setup({ whole: shop }: Shop): SalonSetup {
  const all = services(shop)
    .list({ where: { isActive: true } })
    .map(({ id, name, sellingPricePaise }): SalonServiceSetup => {
      const { rates, touchUpDays, usage } = setupOf(shop, id)
      return { id, name, sellingPricePaise, rates, touchUpDays, usage }
    })
    .toSorted((a, b) => a.name.localeCompare(b.name))
  const used = new Set(all.flatMap(({ usage }) => usage.map(({ productId }) => productId)))
  return {
    tiers: tiers(shop).list(),
    services: all,
    products: [...used].map((id) => {
      const { name, unit = null } = products(shop).get(id)
      return { id, name, unit }
    }),
  }
}

interface Client {
  gender: RateGroup | null
  hairLength: HairLength | null
}

/** A price by the length of the hair goes before one by the rate group, and that before the service's own. */
export function pricePaiseOf(
  shop: Shop,
  serviceId: string,
  { hairLength, gender }: Client,
): number | null {
  const { rates } = setupOf(shop, serviceId)
  const priceFor = (wanted: string | null) =>
    rates.find(({ variant }) => variant === wanted)?.pricePaise ?? null
  // With 90000 for the hair length and 70000 for the gender, the answer is 90000. A rate of 0 is a
  // price too and ends the search: only null goes on to the next.
  return (
    priceFor(hairLength) ??
    priceFor(gender) ??
    services(shop.whole).get(serviceId).sellingPricePaise
  )
}

/**
 * An id whose tier is not found gives null as well, which saveVisit turns into a discount of 0.
 */
export function tierOf(shop: Shop, tierId: string | null): MemberTier | null {
  return tierId === null ? null : (tiers(shop.whole).find(tierId) ?? null)
}

export function checkTier(shop: Shop, tierId: string | null): void {
  if (tierId !== null && !tierOf(shop, tierId)) refuse(404, 'NOT_FOUND', 'Tier not found')
}
