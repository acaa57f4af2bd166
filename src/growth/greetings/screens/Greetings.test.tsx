/*
 * Runs the greetings screen against the real server code, with the outgoing messages caught in a
 * list. One test breaks the connection in the middle of a large send and checks that nobody is
 * missed or greeted twice. The other checks what shops of different trades are told about
 * birthdays.
 */
import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { setOutbox } from '#server/core/alerts/outbox'
import { setConsent } from '#server/core/messages/contactConsents'
import { connectSender } from '#server/core/messages/senders'
import { contacts } from '#server/core/parties/parties'
import { setCurrentTrade } from '#/trade/useTrade'
import { Greetings } from './Greetings'

it('greets more customers than fit into one request, each once, though an answer got lost', async () => {
  const { shop } = await openShop('garments')
  connectSender(shop, 'interakt')
  const said = { status: 'granted', source: 'test', legalBasis: null, channel: 'whatsapp' } as const
  for (let at = 0; at < 450; at++) {
    // Each customer gets a different number, so that counting distinct numbers at the end counts
    // people.
    const phone = String(9825010000 + at)
    const party = { type: 'CUSTOMER', displayName: `Asha ${at}`, isActive: true, phone } as const
    setConsent(shop, contacts(shop).add(party).id, said)
  }
  const greeted: string[] = []
  setOutbox((to) => void greeted.push(to))
  const answer = globalThis.fetch
  let isGoodLine = false
  let batches = 0
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answered = await answer(url, init)
    // The request has already reached the server when this throws, so the messages are out and
    // just the answer is lost. The address is tested first, so that ++batches counts nothing but
    // batch requests; the first one is answered and later ones fail until the line is good.
    const isLost = url.endsWith('/send-batch') && ++batches > 1 && !isGoodLine
    if (isLost) throw new TypeError('Failed to fetch')
    return answered
  })

  const user = showScreen(<Greetings shop="Mehta Vastra" />)
  const press = async (name: string | RegExp) =>
    user.click(await screen.findByRole('button', { name }))
  await press(/^Send to all 450/)
  await press('Send')
  await screen.findByText(/not confirmed/)
  isGoodLine = true
  await press(/^Send to all 450/)
  await press('Send')
  // The first batch was confirmed before the line broke, so the second press reports the remaining
  // 250 of 450.
  await screen.findByText('250 sent')
  // A length of 450 shows that nobody was left out, and a set of the same size that nobody was
  // greeted twice.
  expect([greeted.length, new Set(greeted).size]).toEqual([450, 450])
})

// The three outcomes: the fields are on but no date is filled in, the fields can be switched on,
// and the trade has no such fields, so the section is absent.
it.each([
  ['garments', /^Nobody has a birthday/],
  ['pharmacy', /^To greet customers on their birthday, switch it on/],
  ['kirana', null],
] as const)('a %s shop is told only of days that it can fill in', async (trade, words) => {
  const { make } = await openShop(trade)
  setCurrentTrade(trade)
  // A customer with a phone number is needed, since an empty audience replaces all the sections
  // with the empty state.
  await make('/contacts', { displayName: 'Asha', phone: '9825010011' })
  showScreen(<Greetings shop="Mehta" />)
  await screen.findByText('1 · CHOOSE THE MESSAGE')
  if (words) await screen.findByText(words)
  expect(screen.queryAllByText(/Birthdays & anniversaries/)).toHaveLength(words ? 1 : 0)
})
