/*
 * Writes rows with raw column values and reads them back through the records' getters, which pins
 * how stored text, empty strings and nulls come out. The database is reset before each test, and
 * database.write hands back what its callback returns. The test of tax rates also moves the clock,
 * since that answer depends on the day.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { customers, database, invoiceLines, invoices, payments, products } from '../database'

beforeEach(() => database.reset())

describe('records', () => {
  it('read badly stored values as empty ones', async () => {
    const { party, item, line, payment } = await database.write(() => ({
      party: customers.create({
        tags: '["till",7,"vip"]',
        custom_fields: '["a"]',
        contact_persons: '{"name":"Anil"}',
        billing_address: 'no JSON',
        gstin: '',
      }),
      item: products.create({ auto_part: '[1]', unit_rates: '{}', trade_fields: '"text"' }),
      line: invoiceLines.create({ serial_numbers: 'null' }),
      payment: payments.create({ server_id: '', allocations: '5' }),
    }))
    // The 7 drops out of the tags because it is no text. Valid JSON of the wrong shape counts as
    // empty too, such as an object where contact persons need a list.
    expect(party).toMatchObject({
      tags: ['till', 'vip'],
      customFields: {},
      contactPersons: [],
      billingAddress: null,
      gstin: null,
    })
    expect(item).toMatchObject({ autoPart: null, unitRates: [], tradeFields: {} })
    // Neither row was given a value: the item answers null, the line false.
    expect([item.priceIncludesTax, line.priceIncludesTax]).toEqual([null, false])
    expect(line.serialNumbers).toEqual([])
    expect(payment).toMatchObject({ serverId: null, allocations: [] })
  })

  it('give a party its initials', async () => {
    // Two words give their first letters and a third is ignored; a single word gives up to two of
    // its own. Vowel signs are left out.
    for (const [name, initials] of [
      ['  anil   kumar shah ', 'AK'],
      ['ravi', 'RA'],
      ['x', 'X'],
      ['', ''],
      ['नीता पटेल', 'नप'],
    ] as const) {
      const party = await database.write(() => customers.create({ name }))
      expect([name, party.initials]).toEqual([name, initials])
    }
  })

  it('show a bill’s best number', async () => {
    const bill_options = JSON.stringify({ offline: { number: 'OFF/7' } })
    // An invoice number wins over the offline one, an empty one counts as none, and an error no
    // longer promises a number.
    for (const [values, shown] of [
      [{ invoice_number: 'INV-1', bill_options }, 'INV-1'],
      [{ invoice_number: '', bill_options, sync_status: 'error' }, 'OFF/7'],
      [{ sync_status: 'error' }, 'No number yet'],
      [{ sync_status: 'pending' }, 'Number follows'],
      [{}, 'Number follows'],
    ] as const) {
      const bill = await database.write(() => invoices.create(values))
      expect(bill.displayNumber).toBe(shown)
    }
  })

  it('tax an item at the rate of the present day in India', async () => {
    const [item, unrated] = await database.write(() => [
      products.create({
        gst_rate_bps: 1200,
        cess_rate_bps: 100,
        gst_rate_changes: JSON.stringify([
          { from: '2026-04-01', rateBps: 500, exempt: false },
          { from: '2026-06-01', rateBps: 0, exempt: true },
        ]),
      }),
      products.create({}),
    ])
    vi.useFakeTimers({ toFake: ['Date'] })
    const on = (time: string) => {
      vi.setSystemTime(time)
      return [item?.gstRateBps, item?.cessRateBps]
    }
    // India is 5:30 ahead of UTC, so 18:29 is still 23:59 on 31 March there, and one minute later
    // the change of 1 April holds.
    expect(on('2026-03-31T18:29:00Z')).toEqual([1200, 100])
    expect(on('2026-03-31T18:30:00Z')).toEqual([500, 100])
    // An exempt change takes the cess of 100 away as well.
    expect(on('2026-06-01T06:00:00Z')).toEqual([0, 0])
    vi.useRealTimers()
    expect(unrated?.gstRateBps).toBeNull()
  })

  it('name a variant and what an item is also found by', async () => {
    const item = await database.write(() =>
      products.create({ variant_size: 'M', variant_colour: 'Red', salt_composition: 'Iron' }),
    )
    expect([item.variantLabel, item.searchNames]).toEqual(['M · Red', 'Iron'])
    await database.write(() => item.update({ variant_size: null, aliases: 'shirt', name: 'x' }))
    expect([item.variantLabel, item.searchNames]).toEqual(['Red', 'shirt,Iron'])
  })
})
