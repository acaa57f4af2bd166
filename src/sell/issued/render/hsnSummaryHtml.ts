/*
 * Adds up the bill's lines by code and rate in one pass, then writes one table row for each group
 * in the order the groups first appear. Amounts stay in paise until they are printed.
 */
import { amount } from '#/devices/print/amount'
import type { LocalBill } from '../types'
import { isBillOfSupply, percentText } from './billHead'
import { escapeHtml } from './escapeHtml'

/** The taxable value and the tax of each code and rate, where the shop or its layout wants them. */
export function hsnSummaryHtml(bill: LocalBill): string {
  // Undefined or false gives no table. Otherwise it is written, but without the class `on` the
  // style keeps it hidden.
  const wanted = bill.furniture?.hsnSummary
  if (wanted === undefined || wanted === false || isBillOfSupply(bill)) return ''
  const groups = new Map<string, { code: string; bps: number; taxable: number; tax: number }>()
  for (const { hsnCode, gstRateBps, taxablePaise, taxPaise, isLiquor } of bill.lines) {
    if (isLiquor) continue
    // The rate is part of the key: one code sold at 500 and at 1800 gives two rows, 5% and 18%.
    const key = `${hsnCode} ${gstRateBps}`
    const { taxable, tax } = groups.get(key) ?? { taxable: 0, tax: 0 }
    groups.set(key, {
      code: hsnCode,
      bps: gstRateBps,
      taxable: taxable + taxablePaise,
      tax: tax + taxPaise,
    })
  }
  const rows = [...groups.values()].map(
    ({ code, bps, taxable, tax }) =>
      `<tr><td>${escapeHtml(code || '-')}</td><td class="n">${amount(taxable)}</td>` +
      `<td class="n">${percentText(bps)}%</td><td class="n">${amount(tax)}</td></tr>`,
  )
  const head =
    '<thead><tr><th>HSN/SAC</th><th class="n">Taxable</th><th class="n">GST</th><th class="n">Tax</th></tr></thead>'
  return `<table class="lines hsn${wanted ? ' on' : ''}">${head}${rows.join('')}</table>`
}
