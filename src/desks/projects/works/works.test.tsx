/*
 * Drives the works screens by their labels and then asks the test shop what it holds, so that both
 * the display and the stored result are checked. openSite gives each test its own shop with one
 * project, along with the means to send requests and to cut the signal. Deposits, photos and rate
 * books are covered, including writes made offline.
 */
import { screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { captureProductImage } from '#/masters/items/captureProductImage'
import { sendKeptWrites } from '#/net/client'
import { database } from '#/store/database'
import type { ContractProject } from '../types/project'
import type { SecurityDeposit, SitePhoto } from '../types/works'
import { Deposits } from './parts/Deposits'
import { Photos } from './parts/Photos'
import { RateBooks } from './parts/RateBooks'

// Replaces the taking of pictures, which needs a device; the photo test sets the answer it wants.
vi.mock('#/masters/items/captureProductImage')

const NOW = '2026-12-24T06:00:00Z'

// Only Date is faked. The timers stay real because findBy and until wait by them, and would hang
// on a clock that nobody moves.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
// The database is shared by the tests of this file, so it is emptied to keep one test's writes
// from the next.
afterEach(async () => {
  vi.useRealTimers()
  await database.reset()
})

/**
 * The contact comes first because the project carries its id. The project is then read back, since
 * Photos takes the whole record and not just an id.
 */
async function openSite() {
  const shop = await openShop('contractor', NOW)
  const { id: contactId } = await shop.make('/contacts', { displayName: 'Anand municipality' })
  const { id } = await shop.make('/contract-projects', {
    contactId,
    name: 'School',
    contractValuePaise: 10_00_000_00,
    startOn: '2026-01-05',
  })
  const { data: project } = await shop.send<ContractProject>(`GET /contract-projects/${id}`)
  return { ...shop, id, project }
}

it('asks why a guarantee was forfeited before it is gone for good', async () => {
  const { id, make, send } = await openSite()
  await make('/contract-projects/gov/securities', {
    kind: 'PERFORMANCE_GUARANTEE',
    mode: 'BG',
    amountPaise: 1_25_000_00,
    issuedOn: '2026-01-05',
    validTill: '2027-01-05',
    projectId: id,
  })
  // Asks the shop afresh at each call, so the expectations see what is stored and not what is
  // drawn.
  const list = async () => {
    const { data } = await send<{ items: SecurityDeposit[] }>(
      `GET /contract-projects/gov/securities?show=all&projectId=${id}`,
    )
    return data.items
  }
  const user = showScreen(<Deposits projectId={id} />)
  await user.click(await screen.findByRole('button', { name: 'Forfeited' }))
  const reason = screen.getByLabelText('Why was it forfeited?')
  // After the first click the button of this name waits for a reason, and stays disabled until one
  // is typed.
  expect(screen.getByRole('button', { name: 'Forfeited' })).toHaveProperty('disabled', true)
  await user.type(reason, 'Work left')
  await user.click(screen.getByRole('button', { name: 'Forfeited' }))
  // Giving the reason has changed nothing yet: the guarantee is still HELD until a further
  // question is answered.
  expect(await list()).toMatchObject([{ status: 'HELD' }])
  // The button that confirms has the same name as those already on the screen, so the last one
  // found is pressed.
  await user.click((await screen.findAllByRole('button', { name: 'Forfeited' })).at(-1)!)
  await until(async () => {
    expect(await list()).toMatchObject([{ status: 'FORFEITED', note: 'Work left' }])
  })
})

it('takes a deposit that came back without a signal off its own project alone', async () => {
  const { id, make, goOffline } = await openSite()
  const { id: tenderId } = await make('/contract-projects/gov/tenders', {
    tenderNo: 'T-1',
    authority: 'PWD',
    workName: 'Road',
  })
  // Shared by both deposits, which differ in owner and amount. The odd paise make each amount easy
  // to find when the two lists stand on one screen.
  const deposit = { kind: 'EMD', mode: 'CASH', issuedOn: '2026-12-20' }
  await make('/contract-projects/gov/securities', {
    ...deposit,
    amountPaise: 42_000_50,
    projectId: id,
  })
  await make('/contract-projects/gov/securities', { ...deposit, amountPaise: 10_000_25, tenderId })
  const user = showScreen(
    <>
      <Deposits projectId={id} />
      <Deposits tenderId={tenderId} />
    </>,
  )
  await screen.findByText('₹42,000.50')
  await screen.findByText('₹10,000.25')
  await goOffline()
  // The project's list is drawn first, so the first button belongs to it; the last one found on
  // the next line is the confirmation.
  await user.click(screen.getAllByRole('button', { name: 'Released to me' })[0]!)
  await user.click((await screen.findAllByRole('button', { name: 'Released to me' })).at(-1)!)
  // With no signal, the project's list has to come down to zero from what the device itself knows,
  // while the tender's amount stays.
  await screen.findByText('₹0.00')
  expect(screen.getByText('₹10,000.25')).toBeTruthy()
})

it('keeps a photo that is taken without a signal, and sends it once, with its time', async () => {
  const { id, project, send, goOffline, goOnline, clock } = await openSite()
  vi.mocked(captureProductImage).mockResolvedValue({
    ok: true,
    dataUrl: 'data:image/jpeg;base64,/9j/4AAQSkZJRg==',
    bytes: 12,
  })
  const user = showScreen(<Photos project={project} />)
  await screen.findByText('No photos yet.')
  await goOffline()
  await user.type(screen.getByLabelText('What the photo shows'), 'Footing 3')
  await user.type(screen.getByLabelText('Place, if this device cannot tell'), 'Block B')
  await user.click(screen.getByRole('button', { name: 'Take a photo' }))
  await screen.findByText(/^Kept on this phone/)
  await screen.findByText('Footing 3')

  // A minute passes on the shop's clock before the signal returns. A photo stamped on arrival
  // would say 06:01, but 06:00 is expected, the time it was taken.
  clock.now += 60_000
  await goOnline()
  // Sent twice on purpose: the list must still hold exactly one photo, as toMatchObject also
  // compares the length of an array.
  await sendKeptWrites()
  await sendKeptWrites()
  const { data } = await send<{ items: SitePhoto[] }>(`GET /contract-projects/${id}/photos`)
  expect(data.items).toMatchObject([
    { caption: 'Footing 3', placeText: 'Block B', takenAt: '2026-12-24T06:00:00.000Z' },
  ])
})

it('loads a book whose rows can be read, and names the line that cannot', async () => {
  const { send } = await openSite()
  const user = showScreen(<RateBooks />)
  await user.type(await screen.findByLabelText(/^Name of the book/), 'DSR 2023')
  const box = screen.getByLabelText(/^One row per line/)
  // A paste goes to whatever has the focus, so the box is clicked before each one.
  await user.click(box)
  await user.paste('1.1,Earth work,cum,245.50\n2.1,Brick work,cum,free')
  await screen.findByText('Line 2: the rate is not an amount')
  await user.clear(box)
  await user.click(box)
  await user.paste('1.1,Earth work,cum,245.50\n2.1,Brick work,cum,5120')
  await screen.findByText('2 rows are ready to load.')
  await user.click(screen.getByRole('button', { name: 'Load the book' }))
  await until(async () => {
    const { data } = await send('GET /contract-projects/gov/rate-books')
    expect(data).toMatchObject({ items: [{ name: 'DSR 2023', itemCount: 2, isActive: true }] })
  })
})
