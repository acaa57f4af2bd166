import { cleanup, screen } from '@testing-library/react'
import { expect, it, onTestFinished } from 'vitest'
import { showScreen } from '#test/showScreen'
import { addCustomer } from '#/store/writes/parties'
import { holdTrade } from '#/trade/currentTrade'
import { PartyDetails } from './PartyDetails'

it('asks for the state of a buyer only where that decides the tax', async () => {
  onTestFinished(() => holdTrade({}))
  const customer = await addCustomer({ name: 'Hetal Joshi' })
  const asks = (industryType: string, ...sections: string[]) => {
    holdTrade({ industryType, sections })
    showScreen(<PartyDetails customer={customer} onSaved={() => {}} />)
    const isAsked = screen.queryByRole('button', { name: 'State' }) !== null
    cleanup()
    return isAsked
  }
  expect(asks('retail', 'general')).toBe(true)
  expect(asks('services', 'general', 'tailoring')).toBe(true)
  // A wedding is taxed where it is held, a course where it is taught, and a flat where it stands.
  expect(asks('services', 'general', 'events')).toBe(false)
  expect(asks('services', 'coaching')).toBe(false)
  expect(asks('realty', 'general')).toBe(false)
})
