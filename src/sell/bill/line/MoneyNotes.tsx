/*
 * Puts the money side of a bill line into words: its amount and tax, how it lies beside the MRP,
 * and warnings about price, margin and stock. amountText and mrpParts turn the reckoned view into
 * text, and the components only show it. Parts that do not apply become false or null and are
 * dropped by joined. Purchase margins appear only where setting.modes.costs is on.
 */
import { offMrpPaise, overMrpPaise } from '#/billing/lineChecks'
import { formatPaise, qtyToMillis } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { rowMrp } from '#/masters/items/rules/unitRates'
import { mrpPerWord } from '#/trade/rules/mrpPerWord'
import { nameOf } from '../draft/billRow'
import { shortText } from '../rules/shortText'
import type { LineProps } from './LineProps'
import { Words } from '#/ui/Words'

const joined = (parts: readonly (string | false | null)[]): string =>
  parts.filter(Boolean).join(' · ')

function amountText({ view, setting }: LineProps): string | null {
  const { amounts } = view
  if (!amounts) return null
  const { discountPaise, taxablePaise, taxPaise, cessPaise } = amounts
  // The dot is part of this piece, so a line without a discount starts cleanly with its amount.
  const less = discountPaise > 0 ? trf('Less {0} · ', formatPaise(discountPaise)) : ''
  // A bill of supply charges no tax, so it names the amount alone.
  return setting.modes.billOfSupply
    ? trf('{0}Amount {1}', less, formatPaise(taxablePaise))
    : trf(
        '{0}Taxable {1} · GST {2} est.{3}',
        less,
        formatPaise(taxablePaise),
        formatPaise(taxPaise),
        cessPaise > 0 ? trf(' · Cess {0} est.', formatPaise(cessPaise)) : '',
      )
}

function mrpParts({ row, view, setting }: LineProps) {
  const { product } = row
  const { amounts } = view
  const millis = qtyToMillis(row.qty)
  // Without amounts or a readable quantity there is nothing to compare, and the notes are left out
  // as a whole.
  if (!amounts || millis === null) return null
  // The MRP has to be taken for the unit of this row, with the batch's own MRP and pack size
  // handed in. A row without a product has no MRP; its factor of 1000 thousandths stands for one
  // unit.
  const { mrpPaise, factorMillis } = product
    ? rowMrp(product, row.unit, view.factorMillis, {
        mrpPaise: view.batchMrpPaise,
        packMillis: view.batchPackMillis,
      })
    : { mrpPaise: null, factorMillis: 1000 }
  // With landPaise set, the tax comes on top even if the row says that it is inside, so the
  // comparison with the MRP must not treat the price as inclusive.
  const inclusive = view.inclusive && amounts.landPaise === 0
  const per = mrpPerWord(product?.unit)
  const off = offMrpPaise(mrpPaise, millis, factorMillis, amounts, inclusive)
  const over = overMrpPaise(mrpPaise, millis, factorMillis, amounts, inclusive)
  // A free quantity typed on the row goes before the one from an offer. Text that is no quantity
  // is left out of the notes below.
  const free = row.free || view.offer.free
  return {
    notes: joined([
      mrpPaise
        ? per
          ? trf('MRP {0} per {1}', formatPaise(mrpPaise), tr(per))
          : trf('MRP {0}', formatPaise(mrpPaise))
        : null,
      off > 0 && trf('{0} off MRP', formatPaise(off)),
      qtyToMillis(free) !== null && trf('Free: {0}', free),
      setting.modes.costs &&
        view.marginPaise !== null &&
        trf('Margin {0}', formatPaise(view.marginPaise)),
    ]),
    over,
  }
}

/** What to look at before the line is sold. */
export function LineWarnings(line: LineProps) {
  const { view, setting } = line
  // No comparison counts as nothing over the MRP; the other warnings do not depend on it and can
  // still show.
  const over = mrpParts(line)?.over ?? 0
  const warnings = joined([
    view.isBelowMin && tr('Below the lowest price'),
    over > 0 && trf('{0} over the MRP - check the price', formatPaise(over)),
    setting.modes.costs && (view.marginPaise ?? 0) < 0 && tr('Below purchase price'),
    line.short && shortText(line.short),
    view.batchFault === 'SHORT_ALLOWED' &&
      trf('{0}: its batch holds less than that.', nameOf(line.row)),
  ])
  // With no warning the joined text is empty, and no blank line is drawn.
  return warnings ? <Words tone="warning">{warnings}</Words> : null
}

/** What the line comes to, how that lies beside its MRP, and what to look at. */
export function MoneyNotes(line: LineProps) {
  const amount = amountText(line)
  const notes = mrpParts(line)?.notes
  return (
    <>
      {amount !== null && <Words>{amount}</Words>}
      {notes ? <Words tone="quiet">{notes}</Words> : null}
      <LineWarnings {...line} />
    </>
  )
}
