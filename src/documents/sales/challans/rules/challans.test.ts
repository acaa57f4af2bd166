/*
 * Checks the challan rules on plain values, with no screen or server: the day by which goods on
 * approval must be billed, the body built from a draft, and the reason a challan begins with.
 */
import { expect, it } from 'vitest'
import { tradeView } from '#/trade/rules/tradeView'
import { approvalDue } from './approvalDue'
import {
  challanBody,
  type ChallanDraft,
  EMPTY_ADDRESS,
  EMPTY_CHALLAN,
  ewayDigits,
} from './challanForm'
import { usualReason } from './reasonText'

const out = { reason: 'SUPPLY_ON_APPROVAL', status: 'DISPATCHED' } as const

// The deadline is six calendar months after the Indian day of dispatch, and 31 August lands on 28
// February because there is no 31st. `soon` starts one calendar month earlier: 1 September is 30
// days ahead, 28 January is 31, so no fixed count of days passes all rows. The deadline day itself
// is still `soon`.
it.each([
  // 20:00 in Greenwich is the next day in India.
  ['2025-03-31T20:00:00Z', '2025-08-31', '2025-10-01', 'open'],
  ['2025-03-31T20:00:00Z', '2025-09-01', '2025-10-01', 'soon'],
  ['2025-03-31T20:00:00Z', '2025-10-01', '2025-10-01', 'soon'],
  ['2025-03-31T20:00:00Z', '2025-10-02', '2025-10-01', 'due'],
  ['2025-08-31T06:00:00Z', '2026-01-27', '2026-02-28', 'open'],
  ['2025-08-31T06:00:00Z', '2026-01-28', '2026-02-28', 'soon'],
])(
  'goods sent on approval at %s are on %s to be billed by %s',
  (dispatchedAt, today, by, state) => {
    expect(approvalDue({ ...out, dispatchedAt }, today)).toEqual({ by, state })
    // Goods that are back have no deadline, whatever the day.
    expect(approvalDue({ ...out, dispatchedAt, receivedBackAt: today }, today)).toBeNull()
  },
)

const tea = { lineId: 'a', productId: 'p1', name: 'Tea', unit: 'PCS', qty: '3', rate: '' }
/**
 * Both rows hold product `p1`, so only the line id can tell which batch belongs to which.
 */
const draft: ChallanDraft = {
  ...EMPTY_CHALLAN,
  party: { serverId: 'c1', name: 'Kiran' },
  rows: [tea, { ...tea, lineId: 'b', qty: '1' }],
  picked: { a: { batchId: 'b1', serials: [] }, b: { batchId: 'b2', serials: [] } },
}
const bodyOf = (changes: Partial<ChallanDraft>, serial: string[] = [], existing?: object) =>
  challanBody({
    draft: { ...draft, ...changes },
    reason: 'LINE_SALE',
    notes: '',
    existing: existing as Parameters<typeof challanBody>[0]['existing'],
    tracked: { serial: new Set(serial), batch: new Set(['p1']) },
    trade: tradeView('kirana', null, {}),
    knowsTradeFields: true,
  })

// `toEqual` passes over keys that are undefined, so the nulls are what this pins down.
it('sends the batch of each row, and null only for what was emptied', () => {
  const existing = { ewayBillNumber: '123456789012', shipTo: {}, challanDate: '2026-12-22' }
  expect(bodyOf({}, [], existing)).toEqual({
    contactId: 'c1',
    reason: 'LINE_SALE',
    challanDate: '2026-12-22',
    contractProjectId: null,
    ewayBillNumber: null,
    shipTo: null,
    lines: [
      { productId: 'p1', quantity: '3', batchId: 'b1' },
      { productId: 'p1', quantity: '1', batchId: 'b2' },
    ],
  })
})

// The dashed e-way number holds 11 digits, one short of the 12 in the test above.
it.each<[string, Partial<ChallanDraft>, string[]]>([
  ['Choose a customer', { party: null }, []],
  ['Check the items', { rows: [] }, []],
  ['Check the items', { rows: [{ ...tea, qty: '2.5' }] }, ['p1']],
  ['Check the details', { ewayBillNumber: ewayDigits('1234-5678-901') }, []],
  ['Check the details', { shipTo: { ...EMPTY_ADDRESS, stateCode: '24' } }, []],
])('stops with “%s” at %o', (title, changes, serial) => {
  expect(bodyOf(changes, serial)).toMatchObject({ title })
})

it('leaves out an address that was opened and not filled', () => {
  expect(bodyOf({ shipTo: EMPTY_ADDRESS })).not.toHaveProperty('shipTo')
})

// `ready` has to be true here: until then, a trade without `LINE_SALE` would still begin with it.
it('takes what goes to a site as used up there, until somebody says otherwise', () => {
  const trade = { ...tradeView('contractor', null, {}), ready: true }
  expect([usualReason(trade, ''), usualReason(trade, 'site-1')]).toEqual(['JOB_WORK', 'OWN_USE'])
})
