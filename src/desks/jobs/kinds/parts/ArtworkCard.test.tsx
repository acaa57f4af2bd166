/*
 * Renders the artwork card with a file picker that answers 'too-big', and checks that pressing the
 * attach button leads to a message about the 5 MB limit.
 */
import { screen } from '@testing-library/react'
import { it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { JobOrder } from '../../rules/jobOrder'
import { ArtworkCard } from './ArtworkCard'

vi.mock('#/platform/pickFile', () => ({ pickFile: async () => 'too-big' }))

it('says why a large file is not attached', async () => {
  await openShop('services')
  // With `hasArtwork` left out, the button reads 'Attach artwork', not 'Replace file'.
  const job = { id: 'j1', status: 'RECEIVED' } as JobOrder
  const user = showScreen(<ArtworkCard job={job} onChange={() => {}} />)
  await user.click(screen.getByRole('button', { name: 'Attach artwork' }))
  await screen.findByText(/^That file is over 5 MB/)
})
