import { schemeInForce } from '#/settings/business/rules/itcScheme'

export const TABLE_SERVICE_DEFAULT_BPS = 500
const WITH_CREDIT_BPS = 1800

/** What a restaurant takes on its food: 5 per cent, or 18 where it chose credit on its purchases. */
export const restaurantRateBps = (scheme: string | null | undefined): number =>
  schemeInForce('restaurant', scheme) === 'WITH_ITC' ? WITH_CREDIT_BPS : TABLE_SERVICE_DEFAULT_BPS
