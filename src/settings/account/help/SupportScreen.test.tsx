/*
 * Walks through one support question from asking to closing, with the real screen against a test
 * shop and its server. It checks on the way that typed text survives going back and that a lost
 * answer does not lead to a second ticket.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { addMessage, tickets } from '#server/core/support/tickets'
import { runBackGuards } from '#/shell/backGuards'
import { SupportScreen } from './SupportScreen'

/**
 * Only finds the button and waits for it; the click is up to the caller.
 */
const press = (name: string | RegExp) => screen.findByRole('button', { name })

it('asks once although the answer got lost, keeps what was typed, and shows the reply', async () => {
  const { shop, goOffline, goOnline } = await openShop('retail')
  const onBack = vi.fn()
  const user = showScreen(<SupportScreen onBack={onBack} />)
  await user.click(await press('Ask for help'))
  await user.click(await screen.findByText('Printing and scanning'))
  const subject = screen.getByPlaceholderText('One line — what is wrong?')
  await user.type(subject, 'No slip')
  await user.type(
    screen.getByPlaceholderText('Describe it in your own words'),
    'Nothing comes out of the printer',
  )
  // The phone's own button goes one step up, as the arrow does.
  act(() => void runBackGuards())
  // This button exists on the home page, so finding it proves the step back.
  await press('Ask for help')
  await user.click(await press('Back'))
  await user.click(await press('Not now'))
  // Typed text makes leaving ask first, and 'Not now' stays.
  expect(onBack).not.toHaveBeenCalled()
  await user.click(await press('Ask for help'))
  expect(screen.getByDisplayValue('No slip')).toBeTruthy()
  await goOffline()
  await goOnline()
  // The working fetch is kept, to be called inside the stub and put back later.
  const answering = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await answering(url, init)
    // Thrown after the server has answered: the ticket exists, but the phone does not know.
    if (init?.method === 'POST') throw new TypeError('lost')
    return answer
  })
  await user.click(await press('Send question'))
  await screen.findByText(/^The answer got lost/)
  vi.stubGlobal('fetch', answering)
  await user.click(await press('Send question'))
  await screen.findByText(/^Ticket Q0001 is open/)
  // Two presses of Send, one ticket.
  expect(tickets(shop).count()).toBe(1)

  const [asked] = tickets(shop).list()
  // Written straight into the server's store, as support would answer.
  addMessage(shop, asked!.id, 'SUPPORT', 'Switch it on.')
  await user.click(await screen.findByText('No slip'))
  await screen.findByText('Switch it on.')
  await user.type(screen.getByPlaceholderText('Add something'), 'It was on')
  // A half-written reply is guarded in the same way as the question.
  await user.click(await press('Back'))
  await user.click(await press('Not now'))
  await user.click(await press('Send'))
  await screen.findByText('It was on')
  await user.click(await press('This is sorted — close it'))
  await screen.findByText(/^This question is closed/)
  // The server must agree, not just the screen.
  await waitFor(() => expect(tickets(shop).list()).toMatchObject([{ status: 'CLOSED' }]))
})
