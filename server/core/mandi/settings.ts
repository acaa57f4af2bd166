import type { MandiSettings } from '#/desks/mandi/types/settings'
import type { Shop } from '../../frame/shop'
import { formerShares, keepFormerShare } from '../commission/formerShares'

/** Nothing is charged until the owner has said what. */
const START = {
  farmerCommissionBps: 0,
  buyerCommissionBps: 0,
  marketFeeBps: 0,
  marketFeePaidBy: 'BUYER',
  farmerHamaliPerBagPaise: 0,
  buyerHamaliPerBagPaise: 0,
  weighingPerBagPaise: 0,
  farmerHamaliPerQtlPaise: 0,
  buyerHamaliPerQtlPaise: 0,
  weighingPerQtlPaise: 0,
  commissionRules: [],
  marketFeePassThrough: false,
  billIssuedBy: 'AGENT',
  farmerOnBill: true,
  chargeGst: {},
  chargeGstReason: null,
} satisfies MandiSettings

export type KeptMandiSettings = Required<Omit<MandiSettings, 'updatedAt'>>

export const keptSettings = (shop: Shop) => shop.records<KeptMandiSettings>('mandiSettings')

export const mandiSettingsOf = (shop: Shop): KeptMandiSettings => ({
  ...START,
  ...keptSettings(shop).find(shop.id),
})

const feeOf = ({ marketFeeBps: bps }: KeptMandiSettings) => ({ name: '', bps })

export function saveMandiSettings(shop: Shop, settings: KeptMandiSettings): void {
  const before = { ...feeOf(mandiSettingsOf(shop)), typedOn: '' }
  keepFormerShare(shop, 'market committee', before, feeOf(settings))
  keptSettings(shop).put(shop.id, settings, START)
}

/** The market fee of a month, by its last day. */
export const marketFeeBpsOn = (shop: Shop, day: string): number =>
  formerShares(shop, 'market committee').find(({ until }) => until >= day)?.bps ??
  mandiSettingsOf(shop).marketFeeBps

/** What is charged on the sales of a day: the committee's fee is that of their month, also on a bill that comes later. */
export const mandiSettingsOn = (shop: Shop, day: string): KeptMandiSettings => ({
  ...mandiSettingsOf(shop),
  marketFeeBps: marketFeeBpsOn(shop, day),
})

/** Call it before two kinds of produce become one: of two commissions that of the kept one stays. */
export function joinCommissions(shop: Shop, keepId: string, removeId: string): void {
  const settings = mandiSettingsOf(shop)
  const { commissionRules: all } = settings
  const hasOwn = all.filter(({ productId }) => productId === keepId).map(({ side }) => side)
  const commissionRules = all.filter(
    ({ productId, side }) => productId !== removeId || !hasOwn.includes(side),
  )
  if (commissionRules.length < all.length) {
    saveMandiSettings(shop, { ...settings, commissionRules })
  }
}
