import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'

/** Asked before something leaves the shop: once it is gone, its money is hard to come by. */
export const askUnpaid = (duePaise: number): string | undefined =>
  duePaise > 0 ? trf('{0} is still to pay. Deliver anyway?', formatPaise(duePaise)) : undefined
