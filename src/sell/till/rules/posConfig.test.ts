/*
 * Pins down by example what each trade and its sections offer at the counter, and how
 * cleanPosConfig makes a full record of stored or received data. The second test measures results
 * against the defaults of 'kirana'. Where field order matters it compares JSON text, since toEqual
 * ignores the order of keys.
 */
import { expect, test } from 'vitest'
import { cleanPosConfig } from './cleanPosConfig'
import { deskActionsFor, familiesFor, posOffered } from './counterOffer'
import { defaultPosConfig, defaultRules } from './defaultPosConfig'
import { floorToolsFor } from './floorTools'

test('every trade gets the counter that suits its sections', () => {
  // Joining with commas checks members and order at once; '' means that there are no desk actions.
  const offer = (trade: string, ...sections: string[]) => [
    familiesFor(trade, sections).join(),
    deskActionsFor(trade, sections).join(),
  ]
  expect(offer('kirana')).toEqual(['scan,tiles', ''])
  expect(offer('kirana', 'sweets', 'delivery')).toEqual(['tiles,scan', 'deliverySheet,orders'])
  expect(offer('transport')).toEqual(['desk', 'lorryReceipts,newBill,bills,payment'])
  expect(offer('automobile')).toEqual(['search,scan', ''])
  expect(offer('automobile', 'workshop')).toEqual([
    'desk',
    'jobCards,serviceDue,newBill,bills,payment',
  ])
  expect(floorToolsFor('automobile', ['workshop'])).toEqual(['addCustomer', 'payQr'])
  expect(offer('manufacturing', 'chemicals')[1]).toBe('loads,newBill,bills,payment')
  expect(offer('manufacturing')[1]).toBe('factory,newBill,bills,payment')
  expect(offer('jewellery')).toEqual(['weight', 'rateBoard,orders'])
  // A section can leave a trade without a counter, and the config is then null instead of some
  // general default.
  expect([posOffered('automobile', ['washing']), posOffered('cinema', null)]).toEqual([
    false,
    false,
  ])
  expect([defaultPosConfig('cinema', null), cleanPosConfig({}, 'cinema', null)]).toEqual([
    null,
    null,
  ])
})

test('whatever was stored or sent becomes a valid record, with its fields in their order', () => {
  const start = defaultPosConfig('kirana', null)
  expect(start?.rules).toEqual(defaultRules('kirana'))
  for (const raw of [null, 'text', [1], { layout: 5, rules: [] }]) {
    expect(JSON.stringify(cleanPosConfig(raw, 'kirana', null))).toBe(JSON.stringify(start))
  }

  const many = Array.from({ length: 70 }, (_, i) => `item-${i}`)
  // A bad single value (10_001, 30.5) gives way to the default, while lists lose just their bad
  // entries.
  const cleaned = cleanPosConfig(
    {
      rules: {
        discountCapBps: 10_001,
        autoLockSeconds: 30.5,
        payModes: ['UPI', 'CARD', 'UPI'],
        managerPinFor: ['deleteLine', 'launch', 'void'],
        quickCashPaise: [0, 500, 500, 1.5, 100_000_001],
        customerScreen: { idleLine: 'x'.repeat(100) },
      },
      layout: {
        family: 'weight',
        tablesFirst: true,
        favourites: [many[3], 'with space', 'x'.repeat(65), ...many],
        categoryColours: { fruit: 'c3', milk: 'c9', 'a b': 'c1' },
        deskActions: ['tables'],
      },
      v: 7,
    },
    'kirana',
    ['delivery'],
  )
  // Item 3 leads and its repeat is dropped; with items 0 to 59 that makes 60, so items 60 to 69
  // fall off. CASH is added, and quick cash keeps its duplicates.
  expect(cleaned).toEqual({
    v: 1,
    layout: {
      ...start?.layout,
      favourites: [many[3], ...many.filter((id) => id !== many[3])].slice(0, 60),
      categoryColours: { fruit: 'c3' },
      deskActions: ['deliverySheet'],
    },
    rules: {
      ...start?.rules,
      payModes: ['CASH', 'UPI', 'CARD'],
      managerPinFor: ['void', 'deleteLine'],
      quickCashPaise: [500, 500],
      customerScreen: { on: false, showDues: false, idleLine: 'x'.repeat(80) },
    },
  })
  // Cleaning a clean record must change nothing, not even the order of its keys.
  expect(JSON.stringify(cleanPosConfig(cleaned, 'kirana', ['delivery']))).toBe(
    JSON.stringify(cleaned),
  )

  // An empty PIN list is a valid choice and stays empty, but payment modes get CASH back. 10_000
  // is still accepted.
  const rules = { payModes: [], managerPinFor: [], discountCapBps: 10_000 }
  expect(cleanPosConfig({ rules }, 'restaurant', null)?.rules).toMatchObject({
    ...rules,
    payModes: ['CASH'],
  })
})
