import { act, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, it, vi } from 'vitest'
import { clearSession, setOnboardingToken, setSession } from '../net/session'
import { setActive } from '../platform/appState.node'
import { App } from './App'

vi.mock('../platform/fonts', () => ({ useFonts: () => true }))

beforeEach(clearSession)

it('asks a new phone to sign in, and stays with the sign-up of who wants an account', async () => {
  render(<App />)
  await userEvent.click(await screen.findByRole('button', { name: 'Create account' }))
  expect(screen.getByRole('heading', { name: 'Create account' })).toBeTruthy()
  await userEvent.click(screen.getByRole('button', { name: 'Sign in' }))
  expect(screen.getByRole('heading', { name: 'Sign in' })).toBeTruthy()
})

it('sends an account without a shop to the full application, and lets it sign out', async () => {
  await setOnboardingToken('new account')
  render(<App />)
  expect(await screen.findByText('Create your shop in Orvanta first.')).toBeTruthy()
  await userEvent.click(screen.getByRole('button', { name: 'Sign out' }))
  expect(await screen.findByRole('heading', { name: 'Sign in' })).toBeTruthy()
})

it('covers the shop while another application is in front', async () => {
  await setSession('access', 'refresh')
  render(<App />)
  expect(screen.queryByTestId('privacy-cover')).toBeNull()
  act(() => setActive(false))
  expect(screen.getByTestId('privacy-cover')).toBeTruthy()
  act(() => setActive(true))
  expect(screen.queryByTestId('privacy-cover')).toBeNull()
})
