/*
 * Works out what brokers earn on loads that left in a month, what is due to them, and records the
 * payment. Nothing but the payment is stored: commission is computed again from the lines, the
 * standing challan and the goods that came back. A load paid in an earlier month returns with a
 * negative share if it has since lost worth, and lowers what is due now. brokerMonth and
 * markBrokerPaid both build on brokered, so the screen and the payment follow one rule.
 */
import { computeLine } from '#/billing/computeLine'
import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type { BrokerMonth } from '#/desks/loads/client'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { challans, millisBack } from '../challans/challans'
import { gstInPrice } from '../items/gstInPrice'
import { products } from '../items/items'
import { challanOf, type Load, type LoadLine, loads, nameOf, statusOf, sumIfKnown } from './loads'

/** A broker brings the price of the goods, and no GST that may be inside it. */
function earnsOn(shop: Shop): (line: LoadLine) => number | null {
  const isInPrice = gstInPrice(shop)
  const isTaxed = chargesGst(shop)
  // A price of 11800 paise with 18 percent GST inside counts as 10000. In a shop that charges no
  // GST the rate is zero and nothing is taken out.
  return ({ productId, ratePaise, millis }) => {
    if (ratePaise === null) return null
    const item = products(shop.whole).get(productId)
    return computeLine({
      qtyMillis: millis,
      unitPricePaise: ratePaise,
      gstRateBps: isTaxed ? (item.defaultGstRateBps ?? 0) : 0,
      priceIncludesTax: isInPrice(item),
    }).taxablePaise
  }
}

/** What of a load came back with a credit note: nobody has brought that to a buyer. */
function backPaise(shop: Shop, load: Load): number {
  const challan = challanOf(shop, load)
  if (!challan) return 0
  // Returns are known by product, not by line, so lines of one product are taken together. If they
  // hold 10000 millis worth 90000 paise and 2000 came back, 18000 is taken off. The cap keeps a
  // product from losing more than the load carried.
  return [...Map.groupBy(load.lines, ({ productId }) => productId)].reduce(
    (sum, [productId, own]) => {
      const millis = own.reduce((all, one) => all + one.millis, 0)
      const back = Math.min(millis, millisBack(shop, challan, productId))
      return sum + timesOver(sumIfKnown(own.map(earnsOn(shop))) ?? 0, back, millis)
    },
    0,
  )
}

/**
 * Base 400000 paise at 250 basis points gives 10000. One line without a rate makes both results
 * null, and returns are then not looked at.
 */
export const commissionOf = (shop: Shop, load: Load) => {
  const { brokerBps, lines } = load
  const worthPaise = sumIfKnown(lines.map(earnsOn(shop)))
  const basePaise = worthPaise === null ? null : worthPaise - backPaise(shop, load)
  return {
    basePaise,
    commissionPaise: basePaise === null ? null : timesOver(basePaise, brokerBps, 10_000),
  }
}

/**
 * The loads that left with a broker by the end of a month, by the day on which they left. Of earlier ones there are
 * only those for which he has too much since: goods mostly come back after he was paid.
 */
function brokered(shop: Shop, month: string) {
  return loads(shop)
    .list()
    .flatMap((load) => {
      const { brokerContactId, brokerPaidOn, challanId } = load
      if (!brokerContactId) return []
      // Looked up directly and not with challanOf, which hides a cancelled challan: a load that
      // was paid and then came back must still be found.
      const challan = challanId ? challans(shop.whole).find(challanId) : null
      const on = challan && indiaDay(challan.dispatchedAt ?? challan.challanDate)
      // Compares text: "2025-03-31" sorts before "2025-04", while "2025-04-01" sorts after it.
      const isEarlier = on !== null && on < month
      // An earlier load needs a payment to stay in; a load of a later month drops out here.
      if (!on || !(isEarlier ? brokerPaidOn : on.startsWith(month))) return []
      const { basePaise, commissionPaise } = commissionOf(shop, load)
      const isBack = statusOf(shop, load) !== 'DISPATCHED'
      // An older payment without a recorded sum counts as the commission worked out now.
      const paidPaise = brokerPaidOn === null ? 0 : (load.brokerPaidPaise ?? commissionPaise ?? 0)
      const earnedPaise = isBack ? 0 : commissionPaise
      // An earlier load stays if more was paid than is earned: 10000 paid and 8000 earned leaves
      // 2000 to take off. An unknown commission does not count as too much. A load of this month
      // that came back stays if it was paid.
      if (isEarlier ? paidPaise <= (earnedPaise ?? paidPaise) : isBack && paidPaise === 0) return []
      return { ...load, brokerContactId, on, isEarlier, isBack, basePaise, earnedPaise, paidPaise }
    })
}

type Brokered = ReturnType<typeof brokered>

/**
 * Can be negative. A load with unknown commission adds nothing.
 */
const dueOn = (some: Brokered): number =>
  some.reduce((sum, { earnedPaise, paidPaise }) => sum + (earnedPaise ?? 0) - paidPaise, 0)

export function brokerMonth(shop: Shop, month: string): BrokerMonth {
  const brokers = Map.groupBy(brokered(shop, month), ({ brokerContactId }) => brokerContactId)
  const items = [...brokers].flatMap(([brokerContactId, all]) => {
    const own = all.filter(({ isEarlier }) => !isEarlier)
    // What he has too much is taken off something, or waits.
    if (own.length === 0) return []
    // With 10000 due on this month's loads and 2000 too much from earlier ones, 8000 is due and
    // 2000 is shown as taken off.
    return {
      brokerContactId,
      broker: nameOf(shop, brokerContactId),
      commissionPaise: own.reduce((sum, { earnedPaise }) => sum + (earnedPaise ?? 0), 0),
      duePaise: dueOn(all),
      takenOffPaise: dueOn(own) - dueOn(all),
      unpricedLoads: own.filter(({ earnedPaise }) => earnedPaise === null).length,
      rows: own.map((load) => ({
        id: load.id,
        number: load.number,
        on: load.on,
        customerName: nameOf(shop, load.contactId),
        basePaise: load.basePaise,
        bps: load.brokerBps,
        commissionPaise: load.earnedPaise,
        paidOn: load.brokerPaidOn,
        isBack: load.isBack,
      })),
    }
  })
  return {
    month,
    totalCommissionPaise: items.reduce((sum, one) => sum + one.commissionPaise, 0),
    totalDuePaise: items.reduce((sum, one) => sum + one.duePaise, 0),
    items,
  }
}

interface Paid {
  brokerContactId: string
  /** What stood on the screen as due. */
  duePaise?: number | null | undefined
}

/** What nobody could work out yet stays due. */
export function markBrokerPaid(shop: Shop, month: string, { brokerContactId, duePaise }: Paid) {
  const loadsIn = (some: Shop) =>
    brokered(some, month).filter((load) => load.brokerContactId === brokerContactId)
  const own = loadsIn(shop)
  const sum = dueOn(own)
  // The sum sent is held against the due as worked out on shop.seen, while the payment below goes
  // by the shop itself. Without a number there is no comparison.
  if (typeof duePaise === 'number' && duePaise !== dueOn(loadsIn(shop.seen))) {
    refuse(409, 'DUE_CHANGED', 'The commission has changed meanwhile. Look at it again.')
  }
  // If he has been paid too much, nothing is marked, and the surplus stays open for a later month.
  if (sum <= 0) return
  const today = indiaDay(shop.madeAt())
  // Earlier loads are written too: their paid sum falls to what is earned, so the surplus is not
  // taken off again next month. A load that came back loses its paid date, and one paid before
  // keeps its first date.
  for (const { id, isBack, earnedPaise, brokerPaidOn } of own) {
    if (earnedPaise === null) continue
    loads(shop).change(id, {
      brokerPaidOn: isBack ? null : (brokerPaidOn ?? today),
      brokerPaidPaise: earnedPaise,
    })
  }
}
