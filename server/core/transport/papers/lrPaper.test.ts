/*
 * Writes receipts for a test transporter, prints them with lrPaper and looks for telling phrases
 * in the HTML. The first case compares a default receipt with one at the carrier's risk, the
 * second follows a delivery branch onto the paper.
 */
import { expect, it } from 'vitest'
import type { LorryReceiptBody } from '#/desks/transport/rules/lorryReceipt'
import { transporter } from '#server/demo/testTransporter'
import { lorryReceipts } from '../lorryReceipts'
import { lrPaper } from './lrPaper'

it('says on paper who really bears the risk and the GST', async () => {
  const { shop, write, party } = await transporter()
  const registered = await party('Gujarat Steel', { gstin: '24AAACC1206D1ZM' })
  // Saves a receipt with the given changes and prints it as read back from the records, so
  // defaults set on saving are tested too.
  const paper = async (more?: Partial<LorryReceiptBody>) =>
    lrPaper(shop, lorryReceipts(shop).get((await write(more)).data.id), 1, 'A4')
  const usual = await paper()
  expect(usual).toContain('Goods are carried at owner')
  // The dot matches the slash of the closing tag, which would otherwise need escaping in the
  // pattern.
  expect(usual).toMatch(/GST payable by<.td><td class="n">Transporter/)
  const other = await paper({ riskBy: 'CARRIER', consignorContactId: registered.id })
  expect(other).not.toContain('Goods are carried at owner')
  expect(other).toMatch(/GST payable by<.td><td class="n">Consignor/)
})

it('tells where the branch is that hands the goods out', async () => {
  const { shop, write, make } = await transporter()
  const branch = { name: 'Pune', code: 'PUN', address: '12 Market Yard' }
  const { id: deliveryBranchId } = await make('/consignment-notes/branches', branch)
  const { id } = (await write({ deliveryBranchId })).data
  expect(lrPaper(shop, lorryReceipts(shop).get(id), 1, 'A4')).toContain('Pune, 12 Market Yard')
})
