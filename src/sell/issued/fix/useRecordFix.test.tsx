/*
 * Runs the whole way from a refused document to the mended record, with the real sheets and local
 * database but with alerts and sync passes replaced. The alerts are collected so that a test can
 * press their buttons, and each test decides what a sync pass does. A small screen draws the
 * hook's sheet and passes its functions out to the tests.
 */
import { act, render, screen } from '@testing-library/react'
import { until } from '#test/until'
import { userEvent } from '#test/userEvent'
import { useEffect } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { beforeEach, expect, it, vi } from 'vitest'
import { customers, database, products } from '#/store/database'
import { type RecordFix, useRecordFix } from './useRecordFix'

/**
 * Hoisted because vi.mock calls are moved above the imports, and their factories need this object.
 */
const phone = vi.hoisted(() => ({
  alerts: [] as { title: string; buttons: { text: string; onPress?: () => void }[] }[],
  passes: 0,
  /** What a sync pass does. */
  sync: async () => {},
}))
vi.mock('#/platform/alert', () => ({
  // An alert without buttons is kept with an empty list, so looking for its second button gives
  // undefined.
  alert: (title: string, _text: string, buttons = []) => void phone.alerts.push({ title, buttons }),
}))
vi.mock('#/store/sync/syncNow', () => ({
  syncNow: async () => {
    phone.passes += 1
    await phone.sync()
  },
}))

const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

let fix: RecordFix
function Screen() {
  const now = useRecordFix()
  // Without a dependency list this runs after each render, so fix holds the functions of the
  // latest state.
  useEffect(() => {
    fix = now
  })
  return now.sheet
}

const own = { sync_status: 'synced', created_at: 1, updated_at: 1 }
const item = (id: string, hsn_code: string) => ({
  ...own,
  id,
  server_id: `s-${id}`,
  name: id,
  hsn_code,
  unit: 'PCS',
  selling_price_paise: 100,
  gst_rate_bps: 500,
})

beforeEach(async () => {
  // Filled in place, since the mocks hold on to this very object.
  Object.assign(phone, { alerts: [], passes: 0, sync: async () => {} })
  await database.reset()
  await database.write(() => {
    customers.create({ ...own, id: 'c1', server_id: 's1', name: 'Meena', type: 'VENDOR' })
    products.create(item('rice', '1006'))
    products.create(item('soap', ''))
  })
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <Screen />
    </SafeAreaProvider>,
  )
})

const synced = async () => {
  await database.write(async () => {
    const soap = await products.find('soap')
    soap.update({ sync_status: 'synced' })
  })
}

it('leads to the record that lacks something, and back once the server has it', async () => {
  const user = userEvent.setup()
  const again = vi.fn<() => void>()
  // The empty id is dropped, and soap is chosen over rice, which comes first but has its HSN code.
  const refs = { partyId: 's1', itemIds: ['s-rice', '', 's-soap'] }
  await act(() => fix.refuse('Not issued', 'An item is missing an HSN code', refs, again))
  const [notNow, way] = phone.alerts[0]?.buttons ?? []
  expect([notNow?.text, way?.text]).toEqual(['Not now', 'Fix item'])
  act(() => way?.onPress?.())
  expect(screen.getByText(/^Missing: HSN/)).toBeDefined()
  expect(screen.getByText('Edit soap')).toBeDefined()

  // The last pass brings it there.
  phone.sync = async () => {
    // Nothing is marked as synced before the fourth pass, so the sheet has to go on waiting after
    // the first ones.
    if (phone.passes === 4) await synced()
  }
  await user.type(screen.getByLabelText(/^HSN code/), '3401')
  await user.click(screen.getByRole('button', { name: 'Save changes' }))
  expect(await screen.findByText('Sending to the server…')).toBeDefined()
  // The document is tried again only once the item counts as being on the server.
  await until(() => expect(again).toHaveBeenCalledTimes(1))
  expect((await products.find('soap')).hsnCode).toBe('3401')
  await until(() => expect(screen.queryByText('Edit soap')).toBeNull())
})

it('says so where there is nothing to fix on this phone', async () => {
  // The label comes from the type of the party found, here a VENDOR. The second case fails for
  // want of a party id, the third because the shop's own GSTIN is not mended on a party.
  const cases = [
    ['Supplier needs a GSTIN', 's1', 'Fix supplier'],
    ['Customer needs a GSTIN', undefined, undefined],
    ['Your GSTIN is missing', 's1', undefined],
  ] as const
  for (const [sentence, partyId, button] of cases) {
    await act(() => fix.refuse('Not issued', sentence, { partyId }, () => {}))
    expect([sentence, phone.alerts.at(-1)?.buttons[1]?.text]).toEqual([sentence, button])
  }
  // No pattern knows this sentence, so fixNow has no sheet to open and tells so.
  await act(() => fix.fixNow('The bill is too old', { partyId: 's1' }, () => {}))
  expect(phone.alerts.at(-1)?.title).toBe('Nothing to fix here')
})
