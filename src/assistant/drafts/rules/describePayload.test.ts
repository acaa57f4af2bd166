/*
 * Pins down how payloads become a bill, a list of fields or a refusal with its reason, and how an
 * unknown kind is named.
 */
import { expect, test } from 'vitest'
import { describePayload } from './describePayload'
import { kindLabel } from './proposals'

/**
 * A spoken line of 2 kilo; what is passed in more overrides these defaults.
 */
const line = (more: object) => ({ quantity: 2, spokenUnit: 'kilo', ...more })
const rice = { name: 'Chawal', unit: 'KGS', sellingPricePaise: 60_00, hsnCode: '1006' }

// One bad part refuses the whole draft: in the fifth row a good rice line does not save the bill
// from the 'x' beside it.
test.each([
  [null, 'not in a form'],
  [[], 'not in a form'],
  [{}, 'arrived empty'],
  [{ lines: [], note: 'x' }, 'no items'],
  [{ lines: [line({ match: rice }), 'x'] }, 'not readable'],
  [{ lines: [line({ spokenItemName: ' ' })] }, 'no name'],
  [{ note: 'x', more: {} }, 'cannot show in full'],
])('%j cannot be shown', (payload, reason) => {
  expect(describePayload(payload)).toMatchObject({
    kind: 'unreadable',
    reason: expect.stringContaining(reason),
  })
})

test('a bill is laid out line by line, with what the shop does not have', () => {
  // In turn: a matched item, a match without price or code and with a blank quantity, and an item
  // that is only spoken of.
  const lines = [
    line({ match: rice }),
    line({ match: { name: 'Haldi' }, quantity: ' ' }),
    { spokenItemName: 'besan', quantity: '1' },
  ]
  expect(describePayload({ lines, customer: { spokenName: 'Gita' } })).toEqual({
    kind: 'invoice',
    customer: 'Gita',
    lines: [
      { name: 'Chawal', quantity: '2 kilo', detail: '₹60.00 each · HSN 1006', matched: true },
      { name: 'Haldi', quantity: '? kilo', detail: null, matched: true },
      { name: 'besan', quantity: '1', detail: expect.stringMatching(/^Not found/), matched: false },
    ],
  })
})

test('anything flat is a list of fields', () => {
  // Here lines is a string and not an array, so it counts as an ordinary field. 1250 basis points
  // become 12.5%.
  const payload = { totalAmountPaise: 250, gstRateBps: 1250, lines: 'x', paid: false, note: null }
  expect(describePayload(payload)).toEqual({
    kind: 'fields',
    fields: [
      { label: 'Total amount', value: '₹2.50' },
      { label: 'Gst rate', value: '12.5%' },
      { label: 'Lines', value: 'x' },
      { label: 'Paid', value: 'false' },
      { label: 'Note', value: '—' },
    ],
  })
  expect(kindLabel('stock_count_draft')).toBe('stock count draft')
})
