/*
 * Prices the same bill lines once with dinero.js and once with decimal.js. Both functions return
 * gross, discount, net, tax and total for each line, then the sums for the bill, as plain numbers
 * of paise. Amounts are rounded at each step and the rounded ones are summed, so the bill agrees
 * with its lines.
 */
import Decimal from 'decimal.js'
import { add, dinero, halfUp, multiply, subtract, toSnapshot, transformScale } from 'dinero.js'
import { INR } from 'dinero.js/currencies'

// A bill priced as the manuals of both libraries do it: from the whole numbers that are stored to
// the whole paise that are stored.

const rupees = (paise) => dinero({ amount: paise, currency: INR })
const toPaise = (amount) => transformScale(amount, 2, halfUp)
const paiseOf = (amount) => toSnapshot(amount).amount

export function dineroBill(lines) {
  const nothing = rupees(0)
  let [taxable, tax, discount] = [nothing, nothing, nothing]
  const items = lines.map(({ unitPricePaise, qtyMillis, discountBps, gstRateBps }) => {
    // Scale 3 reads the quantity as thousandths: 1999 paise times 1500 is 2998.5, rounded to 2999.
    // With 1000 basis points off, 300 goes, 2699 stays, and 1800 basis points of tax add 486,
    // making 3185.
    const gross = toPaise(multiply(rupees(unitPricePaise), { amount: qtyMillis, scale: 3 }))
    const off = discountBps ? toPaise(multiply(gross, { amount: discountBps, scale: 4 })) : nothing
    const net = discountBps ? subtract(gross, off) : gross
    const gst = toPaise(multiply(net, { amount: gstRateBps, scale: 4 }))
    taxable = add(taxable, net)
    tax = add(tax, gst)
    discount = add(discount, off)
    return [gross, off, net, gst, add(net, gst)].map(paiseOf)
  })
  return { items, bill: [taxable, tax, discount, add(taxable, tax)].map(paiseOf) }
}

export function decimalBill(lines) {
  const nothing = new Decimal(0)
  let [taxable, tax, discount] = [nothing, nothing, nothing]
  const items = lines.map(({ unitPricePaise, qtyMillis, discountBps, gstRateBps }) => {
    const gross = new Decimal(unitPricePaise).times(qtyMillis).div(1000).round()
    const off = discountBps ? gross.times(discountBps).div(10_000).round() : nothing
    const net = discountBps ? gross.minus(off) : gross
    const gst = net.times(gstRateBps).div(10_000).round()
    taxable = taxable.plus(net)
    tax = tax.plus(gst)
    discount = discount.plus(off)
    return [gross, off, net, gst, net.plus(gst)].map(Number)
  })
  return { items, bill: [taxable, tax, discount, taxable.plus(tax)].map(Number) }
}
