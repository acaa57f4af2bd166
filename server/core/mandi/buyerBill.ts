import { indiaDay } from '#/billing/indiaDay'
import { millisToQtyString } from '#/billing/units'
import { CHARGE_WORDS } from '#/desks/mandi/rules/chargeWords'
import { gramsPerUnit } from '#/desks/mandi/rules/tare'
import type { ChargeHead } from '#/desks/mandi/types/settings'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { DeskCharge, DeskLine } from '../deskBills/contents'
import { products } from '../items/items'
import { rateOfDay } from '../rates/rateChanges'
import {
  buyerCharges,
  type Charge,
  CHARGE_HEADS,
  type ChargedSale,
  type ChargePart,
} from './charges'
import { lots } from './lots'
import { type Names, namesFor } from './names'
import type { Sale } from './sales'
import { type KeptMandiSettings, mandiSettingsOn } from './settings'

/** Support to farming, under which farm produce goes through a market. */
const FARM_SAC = '998619'
/** Trade on somebody's behalf. */
const COMMISSION_SAC = '996111'

interface BilledSale {
  hsnCode: string | null
  line: DeskLine
  charged: ChargedSale
}

function billedSale(
  shop: Shop,
  sale: Saved<Sale>,
  settings: KeptMandiSettings,
  names: Names,
  billDate: string,
): BilledSale {
  const lot = lots(shop).get(sale.lotId)
  const item = products(shop).get(lot.productId)
  const gstRateBps = rateOfDay(shop, item, billDate) ?? 0
  const isFarmers = settings.billIssuedBy === 'FARMER'
  const farmer = (isFarmers || settings.farmerOnBill) && names.party(lot.contactId).name
  const { quantityMilli, bags, amountPaise } = sale
  return {
    hsnCode: item.hsnCode || null,
    line: {
      of: sale.id,
      productId: lot.productId,
      quantity: millisToQtyString(quantityMilli),
      unit: lot.unit,
      unitPricePaise: sale.ratePaise,
      priceIncludesTax: false,
      // A farmer who sells what he grew is not registered, and charges no GST.
      gstRateBps: isFarmers ? 0 : gstRateBps,
      description: [farmer, lot.vehicleNo].filter(Boolean).join(' · ') || null,
      tradeFields: { lotNo: String(lot.lotNo), ...(bags > 0 && { bagCount: String(bags) }) },
    },
    charged: {
      productId: lot.productId,
      produce: item.name,
      amountPaise,
      bags,
      gstRateBps,
      grams: Math.round((quantityMilli * (gramsPerUnit(lot.unit) ?? 0)) / 1000),
    },
  }
}

/** The market fee is a part of what the goods cost, and has their code. */
const codeOf = (head: ChargeHead, part: ChargePart, billed: readonly BilledSale[]): string => {
  const goods = billed.find(({ charged }) => charged.gstRateBps === part.gstRateBps)
  if (head === 'marketFee' && !part.pureAgent && goods?.hsnCode) return goods.hsnCode
  return head === 'commission' && part.gstRateBps > 0 ? COMMISSION_SAC : FARM_SAC
}

const asBilled = (
  charges: Record<ChargeHead, Charge>,
  billed: readonly BilledSale[],
): DeskCharge[] =>
  CHARGE_HEADS.flatMap((head) =>
    charges[head].parts.map((part) => ({
      // By this name the bill's market fee is found again.
      ...part,
      name: CHARGE_WORDS[head],
      sacCode: codeOf(head, part, billed),
    })),
  )

/** What stands on the bill of some sales: the produce of each, and what the shop takes for it. */
export function contentOf(
  shop: Shop,
  sold: readonly Saved<Sale>[],
  settings = mandiSettingsOn(shop, sold[0]?.saleDate ?? indiaDay(shop.madeAt())),
  billDate = indiaDay(shop.madeAt()),
) {
  const names = namesFor(shop.whole)
  const billed = sold.map((sale) => billedSale(shop, sale, settings, names, billDate))
  const charges = buyerCharges(
    settings,
    billed.map(({ charged }) => charged),
  )
  const lines = billed.map(({ line }) => line)
  return { charges, content: { lines, additionalCharges: asBilled(charges, billed) } }
}
