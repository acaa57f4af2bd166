/*
 * Renders the whole application over a stubbed fetch and follows what a person sees. The session
 * is cleared before each test, so the first one starts at the sign-in form.
 */
import { act, render, screen } from '@testing-library/react'
import { userEvent } from '../../scripts/test/userEvent'
import { beforeEach, expect, it, vi } from 'vitest'
import { clearSession, setSession } from '../net/session'
import { setActive } from '../platform/appState.node'
import { App } from './App'

// With fonts ready at once, App's spinner waits for the language alone.
vi.mock('../platform/fonts', () => ({ useFonts: () => true }))

const answer = (data: unknown) => new Response(JSON.stringify({ success: true, data }))

beforeEach(async () => {
  vi.stubGlobal('fetch', async () => answer({}))
  await clearSession()
})

it('sends an account without a shop to the full application, and lets it sign out', async () => {
  // The sentence awaited below is CounterNeedsShop's, which Root shows in counter mode; in other
  // modes this account would get CreateBusinessScreen.
  const reply = { nextStep: 'create_business', userId: 'new', onboardingToken: 'o' }
  vi.stubGlobal('fetch', async () => answer(reply))
  render(<App />)
  await userEvent.type(await screen.findByPlaceholderText(/^Email/), 'new@x.in')
  await userEvent.type(screen.getByLabelText('Password'), 'secret{Enter}')
  expect(await screen.findByText('Create your shop in Orvanta first.')).toBeTruthy()
  await userEvent.click(screen.getByRole('button', { name: 'Sign out' }))
  expect(await screen.findByRole('heading', { name: 'Welcome back' })).toBeTruthy()
})

it('covers the shop while another application is in front', async () => {
  await setSession('access', 'refresh')
  render(<App />)
  expect(screen.queryByTestId('privacy-cover')).toBeNull()
  act(() => setActive(false))
  // Found with a wait: until the language is read App shows its spinner, and no cover is mounted.
  expect(await screen.findByTestId('privacy-cover')).toBeTruthy()
  act(() => setActive(true))
  expect(screen.queryByTestId('privacy-cover')).toBeNull()
})
