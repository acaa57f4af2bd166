/*
 * Walks somebody without a password through the whole change: ask for a code, read it from the
 * captured outbox, type the new password twice, confirm, and find it stored. The shop's database
 * is changed and read directly, so the result does not rest on the screen's words alone.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { setOutbox } from '#server/core/alerts/outbox'
import { AuthProvider } from '../AuthProvider'
import { ChangePasswordScreen } from './ChangePasswordScreen'

it('lets whoever has no password set one with a code by e-mail', async () => {
  const { shop } = await openShop()
  const passwords = () => shop.db.rows<{ password: string | null }>('SELECT password FROM users')
  shop.db.run(`UPDATE users SET password = NULL, email = 'asha@demo.shop'`)
  const sent: string[] = []
  // Outgoing texts are collected here, as the code is known only from the message; its six digits
  // are cut out below.
  setOutbox((_to, text) => sent.push(text))

  const person = showScreen(
    <AuthProvider>
      <ChangePasswordScreen onBack={() => {}} />
    </AuthProvider>,
  )
  await person.click(screen.getByText('Get a code by email'))
  const code = await screen.findByLabelText('Email code')
  expect(screen.getByText('We emailed a 6-digit code to asha@demo.shop.')).toBeTruthy()
  await person.type(code, /\d{6}/.exec(sent[0]!)![0])
  await person.type(screen.getByLabelText('New password'), 'long enough 1')
  await person.type(screen.getByLabelText('Type the new password again'), 'long enough 1')
  await person.click(screen.getByRole('button', { name: 'Change password' }))
  await person.click(await screen.findByText('Change it'))
  await screen.findByText('Password changed')
  // The full table is compared, so this needs a shop with exactly one user.
  await waitFor(() => expect(passwords()).toEqual([{ password: expect.any(String) }]))
})
