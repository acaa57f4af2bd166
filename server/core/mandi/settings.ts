import type { MandiSettings } from '#/desks/mandi/types/settings'
import type { Shop } from '../../frame/shop'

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

export const saveMandiSettings = (shop: Shop, settings: KeptMandiSettings): void =>
  void keptSettings(shop).put(shop.id, settings, START)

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
