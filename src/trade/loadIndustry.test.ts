/*
 * Runs loadIndustry against a mocked getBusiness and reads the outcome through the current trade,
 * sections and template. Before each test the database is reset, the held trade emptied and the
 * server set to answer null; serverSays then queues an answer for a single call. startAgain
 * empties the held trade and loads with nothing queued, so what it brings back can only come from
 * the copy kept on the phone.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { database } from '../store/database'
import { forgetShopMemory } from '../store/owner/shopMemory'
import { getBusiness } from '../store/sync/business'
import { currentTradeState, holdTrade } from './currentTrade'
import { loadIndustry } from './loadIndustry'
import { currentSections } from './useSections'
import { currentTemplate } from './useTemplate'
import { currentTrade } from './useTrade'

vi.mock(import('../store/sync/business'), async (original) => ({
  ...(await original()),
  getBusiness: vi.fn<typeof getBusiness>(),
}))

type Shop = Awaited<ReturnType<typeof getBusiness>>

const serverSays = (business: object) =>
  vi.mocked(getBusiness).mockResolvedValueOnce(business as Shop)

/** As after a restart without a connection. */
async function startAgain() {
  holdTrade({})
  await loadIndustry()
}

beforeEach(async () => {
  await forgetShopMemory()
  await database.reset()
  vi.mocked(getBusiness).mockResolvedValue(null)
  holdTrade({})
})

it('shows what the phone last knew while the server is out of reach', async () => {
  await loadIndustry()
  expect([currentTrade(), currentSections(), currentTemplate().key]).toEqual([
    null,
    undefined,
    'other',
  ])
  // loadIndustry passes the text on as it came; the blanks and the capital are gone only when
  // currentTrade gives 'retail'.
  serverSays({ industryType: ' Retail ' })
  await loadIndustry()
  await startAgain()
  expect(currentSections()).toEqual(['general', 'electronics'])
  // This answer has no industryType, so 'retail' from the answer before has to survive the merge
  // with the kept facts.
  serverSays({ tradeSections: ['optical'], registrationType: 'unregistered' })
  await loadIndustry()
  await startAgain()
  expect([currentTrade(), currentSections()]).toEqual(['retail', ['optical']])
  const { rows } = currentTemplate()
  expect(rows.filter((row) => ['gst', 'gstCompliance', 'einvoice'].includes(row))).toEqual([])
  // A list with an entry that is no text and a value that is no list both count as not said, so
  // the kept ['optical'] stays.
  for (const tradeSections of [[1, 2], 'no list']) {
    serverSays({ tradeSections })
    await loadIndustry()
    expect(currentSections()).toEqual(['optical'])
  }
})

it('takes over and keeps what the server says, and leaves what it does not say', async () => {
  serverSays({ myBoxes: ['sell'] })
  await loadIndustry()
  serverSays({ industryType: 'services', tradeSections: ['gym'], hiddenModules: ['loyalty'] })
  await loadIndustry()
  expect(currentTemplate().words.estimateExample).toContain('membership')
  expect(currentTemplate().hiddenModules).toEqual(['loyalty'])
  // Facts the server has told carry boxesCount, so pos.read and ai.read are not added to the
  // boxes.
  expect(currentTradeState().access).toEqual({ myBoxes: ['sell'] })
  await startAgain()
  expect(currentSections()).toEqual(['gym'])
  // The rows stay the same; the words must follow all the same.
  serverSays({ industryType: 'services', tradeSections: ['coaching'], hiddenModules: [] })
  await loadIndustry()
  expect(currentTemplate().words.estimateExample).toContain('course')
})

it('keeps the old shop’s late answer away from the new shop', async () => {
  const late = Promise.withResolvers<Shop>()
  vi.mocked(getBusiness).mockReturnValueOnce(late.promise)
  const old = loadIndustry()
  // The first load must have asked the server before the second starts. Otherwise it would stop at
  // its turn check, and the second load would receive the pending answer.
  await until(() => expect(getBusiness).toHaveBeenCalled())
  serverSays({ industryType: 'pharmacy', tradeSections: ['general'] })
  await loadIndustry()
  late.resolve({
    industryType: 'mandi',
    tradeSections: ['dairy'],
    myBoxes: ['stock'],
  } as object as Shop)
  await old
  expect(currentTrade()).toBe('pharmacy')
  expect(currentTradeState().access.myBoxes).toBeUndefined()
  // The held trade was right already; the restart proves that the late answer did not get into the
  // kept copy either.
  await startAgain()
  expect([currentTrade(), currentTradeState().access.myBoxes]).toEqual(['pharmacy', undefined])
})
