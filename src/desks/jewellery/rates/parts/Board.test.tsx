/*
 * Runs the rate board against a test shop while the network misbehaves. One test loses the
 * connection and then an answer, the other types a second rate while the first is being saved.
 * Both end by counting the entries in the history, which shows what really reached the server.
 */
import { cleanup, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { until } from '#test/until'
import { indiaDay } from '#/billing/indiaDay'
import { Board } from './Board'

it('keeps the rates that were typed when the line drops, and when an answer is lost', async () => {
  const { send, goOffline, goOnline } = await openShop('jewellery', new Date().toISOString())
  const gold = { metal: 'GOLD', purity: '22K', kind: 'SELL' }
  // Rates are kept in paise, so 13_050_00 is ₹13,050 and the typed 13100 must come back as
  // 13_100_00.
  await send('PUT /metal-rates', { rates: [{ ...gold, ratePerGramPaise: 13_050_00 }] })
  const box = () => screen.findByLabelText<HTMLInputElement>('Gold 22K rate a gram in rupees')
  const user = showScreen(<Board />)
  await user.clear(await box())
  await user.type(await box(), '13100')
  await goOffline()
  await goOnline()
  expect((await box()).value).toBe('13100')

  const answered = globalThis.fetch
  // The PUT reaches the server before the error is thrown, so the rate is set but the screen
  // cannot know it.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await answered(url, init)
    if (init?.method === 'PUT') throw new TypeError('Failed to fetch')
    return answer
  })
  await user.click(screen.getByRole('button', { name: "Save today's rates" }))
  await screen.findByText(/not confirmed/i)
  vi.stubGlobal('fetch', answered)
  // Unmounting drops the component's state, so the typed rate has to come back from somewhere that
  // outlives the screen.
  cleanup()
  const again = showScreen(<Board />)
  expect((await box()).value).toBe('13100')
  await again.click(screen.getByRole('button', { name: "Save today's rates" }))
  await screen.findByText("Today's rates are saved. New bills are priced from them.")
  const { data } = await send<{ items: object[] }>('GET /metal-rates/history')
  // One entry is the rate set at the start and one is the new rate; sending the new one twice
  // added no third.
  expect(data.items).toHaveLength(2)
  expect(data.items[0]).toMatchObject({ ratePerGramPaise: 13_100_00, rateDay: indiaDay() })
})

it('keeps a rate that is typed while the others are on their way', async () => {
  const { send } = await openShop('jewellery', new Date().toISOString())
  const user = showScreen(<Board />)
  const box = (of: string) =>
    screen.findByLabelText<HTMLInputElement>(`${of} rate a gram in rupees`)
  const save = () => user.click(screen.getByRole('button', { name: "Save today's rates" }))
  await user.type(await box('Gold 22K'), '13100')

  const server = globalThis.fetch
  const { promise: line, resolve: letThrough } = Promise.withResolvers<void>()
  // Holds back just the PUT until letThrough is called; other requests pass at once.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (init?.method === 'PUT') await line
    return server(url, init)
  })
  await save()
  await user.type(await box('Silver 999'), '160')
  letThrough()
  await until(() => expect(screen.queryByText('Saving…')).toBeNull())
  expect((await box('Silver 999')).value).toBe('160')
  await save()
  await screen.findByText("Today's rates are saved. New bills are priced from them.")
  const { data } = await send<{ items: object[] }>('GET /metal-rates/history')
  // One entry for gold and one for silver: the second save did not record the unchanged gold
  // again.
  expect(data.items).toHaveLength(2)
})
