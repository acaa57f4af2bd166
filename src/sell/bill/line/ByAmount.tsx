import { useEffect } from 'react'
import { computeLine } from '#/billing/computeLine'
import { formatPaise, millisToQtyString, qtyToMillis } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { pricingOf } from '#/store/writes/priceDraft'
import { amountToPaise, isLooseUnit, qtyMillisForAmount } from '#/sell/counter/rules/looseGoods'
import { nameOf, unitOf } from '../draft/billRow'
import { billLine, percentOff, rupeesOff } from '../estimate/billLine'
import type { LineProps } from './LineProps'
import { NumberBox } from './NumberBox'
import { Words } from '#/ui/Words'

/** What a quantity of the line costs; null while it has no price. */
function totalOf({ row, view, setting }: LineProps, qtyMillis: number): number | null {
  const isPriced = view.pricePaise !== null && view.rateBps !== null
  // The quantity that stands there may be none: it is what is looked for.
  if (!isPriced || percentOff(row) === null || rupeesOff(row) === null) return null
  const qty = millisToQtyString(qtyMillis)
  const line = billLine({ ...row, qty, inclusive: view.inclusive }, view.pricePaise, view.offer)
  return computeLine(pricingOf(line, setting.modes.billOfSupply, setting.day)).totalPaise
}

const isOffered = ({ row, view, setting }: LineProps): boolean =>
  setting.trade.prefOn('bill.byAmount') && isLooseUnit(unitOf(row)) && !view.jewel

/** The quantity that costs what was typed; null where nothing was, or none does. */
function foundFor(line: LineProps): number | null {
  const asked = amountToPaise(line.row.byAmount)
  return asked === null ? null : qtyMillisForAmount(asked, (qty) => totalOf(line, qty))
}

/** The line was sold for fifty rupees, and its price has changed since. */
export function isOffAmount(line: LineProps): boolean {
  if (line.row.byAmount === '' || !isOffered(line)) return false
  const found = foundFor(line)
  return found !== null && found !== qtyToMillis(line.row.qty)
}

/** "Sugar for fifty rupees": the quantity follows from the money. */
export const ByAmount = (line: LineProps) => (isOffered(line) ? <AmountBox {...line} /> : null)

function AmountBox(line: LineProps) {
  const { row, change } = line
  const { byAmount } = row
  const asked = amountToPaise(byAmount)
  const found = foundFor(line)

  const type = (text: string) => {
    const paise = amountToPaise(text)
    const millis = paise && qtyMillisForAmount(paise, (qty) => totalOf(line, qty))
    const qty = millis ? { qty: millisToQtyString(millis) } : {}
    change({ do: 'row', rowId: row.rowId, values: { ...qty, byAmount: text } })
  }
  // Fifty rupees stay fifty rupees when the price, or an offer, comes after them.
  useEffect(() => {
    if (found !== null && found !== qtyToMillis(row.qty)) type(byAmount)
  }, [found]) // oxlint-disable-line react/exhaustive-deps

  const total = found === null ? null : totalOf(line, found)
  return (
    <>
      <NumberBox
        label={trf('Rupee amount of {0} to sell', nameOf(row))}
        before={tr('Sell by amount')}
        value={byAmount}
        onChange={type}
        placeholder="50"
        state={byAmount !== '' && asked === null ? 'danger' : 'plain'}
      />
      {asked !== null &&
        (found !== null && total !== null ? (
          <Words>
            {trf('{0} {1} for {2}', millisToQtyString(found), unitOf(row), formatPaise(total))}
          </Words>
        ) : (
          <Words tone="warning">{tr('Set the price first, or the amount is too small')}</Words>
        ))}
    </>
  )
}
