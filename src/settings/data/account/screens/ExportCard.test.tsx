/*
 * Checks that an exported contact list reaches the sharing step with its Gujarati text intact and
 * marked for Excel.
 */
import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { ExportCard } from './ExportCard'

const shared = vi.hoisted(() => vi.fn(async (..._file: string[]) => ({ ok: true })))
vi.mock('#/books/reports/files/appFiles', () => ({ exportAndShare: shared }))

it('shares a list that Excel shows in its own letters', async () => {
  const { make } = await openShop()
  await make('/contacts', { displayName: 'આશા પટેલ' })
  const user = showScreen(<ExportCard onAccount={() => {}} />)
  await user.click(await screen.findByText('Get a copy of my data'))
  await user.click(await screen.findByText('Customers and suppliers'))
  await until(() => expect(shared).toHaveBeenCalled())
  // The second argument is the file's text. It must start with the byte order mark, by which Excel
  // recognises Unicode, then have one header line and the contact directly after it.
  expect(shared.mock.calls[0]?.[1]).toMatch(/^\uFEFFName,.*\r\nઆશા પટેલ,/)
})
