import { computeLine } from '../../../billing/computeLine'
import { formatPaise, millisToQtyString, qtyToMillis } from '../../../billing/units'
import { tr, trf } from '../../../i18n/tr'
import { pricingOf } from '../../../store/writes/priceDraft'
import { amountToPaise, isLooseUnit, qtyMillisForAmount } from '../../counter/rules/looseGoods'
import { nameOf, unitOf } from '../draft/billRow'
import { billLine } from '../estimate/billLine'
import type { LineProps } from './LineProps'
import { NumberBox } from './NumberBox'
import { Words } from './Words'

/** What a quantity of the line costs; null while it has no price. */
function totalOf({ row, view, setting }: LineProps, qtyMillis: number): number | null {
  if (view.pricePaise === null || !view.amounts) return null
  const qty = millisToQtyString(qtyMillis)
  const line = billLine({ ...row, qty }, view.pricePaise, view.offer)
  return computeLine(pricingOf(line, setting.modes.billOfSupply, setting.day)).totalPaise
}

/** "Sugar for fifty rupees": the quantity follows from the money. */
export function ByAmount(line: LineProps) {
  const { row, view, setting, change } = line
  const unit = unitOf(row)
  if (!setting.trade.prefOn('bill.byAmount') || !isLooseUnit(unit) || view.jewel) return null

  const type = (byAmount: string) => {
    const paise = amountToPaise(byAmount)
    const millis = paise && qtyMillisForAmount(paise, (qty) => totalOf(line, qty))
    const qty = millis ? { qty: millisToQtyString(millis) } : {}
    change({ do: 'row', rowId: row.rowId, values: { ...qty, byAmount } })
  }
  const asked = amountToPaise(row.byAmount)
  const millis = qtyToMillis(row.qty)
  const total = asked && millis ? totalOf(line, millis) : null
  const isFound =
    total !== null &&
    asked !== null &&
    qtyMillisForAmount(asked, (qty) => totalOf(line, qty)) === millis
  return (
    <>
      <NumberBox
        label={trf('Rupee amount of {0} to sell', nameOf(row))}
        before={tr('Sell by amount')}
        value={row.byAmount}
        onChange={type}
        placeholder="50"
        state={row.byAmount !== '' && asked === null ? 'danger' : 'plain'}
      />
      {asked !== null &&
        (isFound ? (
          <Words>{trf('{0} {1} for {2}', row.qty, unit, formatPaise(total))}</Words>
        ) : (
          <Words tone="warning">{tr('Set the price first, or the amount is too small')}</Words>
        ))}
    </>
  )
}
