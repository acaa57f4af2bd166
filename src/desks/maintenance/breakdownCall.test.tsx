/*
 * Follows a breakdown call from the contract view to a closed visit, and checks the outcome by
 * asking the API instead of reading the screen. The contact and the contract are made by request,
 * then the forms on the screen do the rest.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { Desk } from '#/desks/kit/Desk'
import { ContractView } from './parts/ContractView'
import type { AmcContract, AmcVisit } from './rules/contract'

it('what is wrong is written down with the call, and is there when the visit is closed', async () => {
  const { make, send } = await openShop('services', '2027-03-13T05:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Farida Sheikh' })
  // With no planned visits the call is the only visit, so the lists below can be matched as
  // exactly one entry and just one button closes a visit.
  const { id } = await make('/amc/contracts', {
    contactId,
    siteAddress: '4 Ring Road',
    appliance: 'AC',
    startOn: '2027-03-01',
    visitsPerYear: 0,
    amountPaise: 2400_00,
    partsIncluded: true,
  })
  const shell = { back: () => {}, open: () => {}, mayShow: () => true }
  const user = showScreen(
    <Desk inputs={{ name: 'amc', id }} shell={shell}>
      <ContractView id={id} onOpen={() => {}} />
    </Desk>,
  )
  const visits = async () =>
    (await send<AmcContract & { visits: AmcVisit[] }>(`GET /amc/contracts/${id}`)).data.visits
  await user.type(await screen.findByLabelText('What is wrong'), 'Cools too little')
  await user.click(screen.getByRole('button', { name: 'Log a breakdown call' }))
  await user.click(await screen.findByRole('button', { name: 'Close the visit' }))
  expect(await visits()).toMatchObject([{ kind: 'CALL', notes: 'Cools too little' }])
  // The box already holds the complaint, so the typed text is added behind it.
  await user.type(screen.getByLabelText('Note'), ', gas filled')
  await user.click(screen.getByRole('button', { name: 'Save the visit' }))
  const closed = { status: 'DONE', notes: 'Cools too little, gas filled' }
  // The save can still be under way after the click, so the check repeats until the visit reads as
  // done.
  await waitFor(async () => expect(await visits()).toMatchObject([closed]))
})
