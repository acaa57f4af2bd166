/*
 * Follows a contractor's projects from the phone to the server: a site written down without a
 * signal, a measurement that becomes an issued bill, and a long wage sheet. The phone does the
 * work in the first two tests, and a separate session on the API then reads what has arrived. The
 * third goes the other way: it fills the server first and looks at the phone last. Since sending
 * takes time, the results are polled.
 */
import { describe, expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import { indiaDay } from '../src/billing/indiaDay'
import { mondayOf } from '../src/desks/projects/rules/wages'
import type { ContractProject } from '../src/desks/projects/types/project'
import { test as anyShop } from './test'

describe('a contractor', () => {
  // Shadowing the name keeps the tests of this block on the contractor's shop.
  const test = anyShop.override('trade', 'contractor')

  test('writes down a new site where there is no signal, and corrects its work', async ({
    open,
    server,
  }) => {
    const phone = await open('full', { signedIn: true, route: { name: 'projects' } })
    await phone.sees('Hotel Sagar, banquet hall')
    await phone.press('+ New project')
    await phone.press('Choose customer')
    // The list of customers has to be on the screen before the signal goes, as the next choice is
    // made from it.
    await phone.sees('Anil Thakkar')
    await phone.goOffline()
    await phone.press('Anil Thakkar')
    await phone.type('Project name', 'Thakkar compound wall')
    await phone.type('Contract value (₹)', '50000')
    await phone.press('Save project')
    await phone.press('Thakkar compound wall')
    await phone.press('Bill of quantities')
    await phone.press('+ Add a line')
    await phone.type('Work on line 1', 'Wall with coping')
    await phone.type('Contract quantity on line 1', '60')
    await phone.press('Save bill of quantities')
    // A quantity without a rate is not saved: the form answers with a message that names the line.
    // Only after the rate is typed does the next press store it.
    await phone.sees(/^Rate on line 1 · Wall with coping/)
    await phone.type('Rate on line 1', '800')
    await phone.press('Save bill of quantities')
    await phone.sees('1. Wall with coping')
    await phone.press('Bill of quantities')
    // This changes a line that is itself still unsent, so the phone has a new project and a
    // correction of it to deliver in order.
    await phone.type('Contract quantity on line 1', '61.5')
    await phone.press('Save bill of quantities')
    await phone.sees('61.5')
    await phone.goOnline()

    const { accessToken } = await signInToDemo(server.address, 'contractor')
    const read = async <Data>(path: string): Promise<Data> => {
      const headers = { authorization: `Bearer ${accessToken}` }
      const reply = await fetch(`${server.address}/api/v1/contract-projects${path}`, { headers })
      return ((await reply.json()) as { data: Data }).data
    }
    // Searches for the project, then reads each match in full, which gives one list of lines for
    // each project found.
    const boq = async () => {
      const { items } = await read<{ items: { id: string }[] }>('?search=thakkar')
      const projects = items.map(({ id }) => read<ContractProject>(`/${id}`))
      return (await Promise.all(projects)).map((project) => project.boq)
    }
    // Arrays have to agree in length here: one project with one line. A project created twice, or
    // a correction that arrives as a second line, would fail.
    await expect
      .poll(boq)
      .toMatchObject([[{ description: 'Wall with coping', contractQty: '61.5', isActive: true }]])
  })

  test('bills what was measured, and is paid all but the retention', async ({ open, server }) => {
    const phone = await open('full', { signedIn: true, route: { name: 'projects' } })
    await phone.press('Patel residence, civil work')
    await phone.press('RA-2')
    await phone.press('Change measurement')
    await phone.type('Quantity to date on line 4', '2.5')
    await phone.sees('₹2,67,786.00')
    await phone.press('Save RA bill')
    await phone.press('Make the bill')
    // The page and its question both have a button of this name, so the click is limited to the
    // dialog.
    const question = phone.page.getByRole('alertdialog')
    await question.getByRole('button', { name: 'Make the bill' }).click()
    await phone.sees('₹2,67,786.00')
    await phone.press('Issue bill')
    await phone.press('Issue')

    const { accessToken } = await signInToDemo(server.address, 'contractor')
    const headers = { authorization: `Bearer ${accessToken}` }
    const figures = async () => {
      const list = await fetch(`${server.address}/api/v1/contract-projects?search=patel`, {
        headers,
      })
      const { data } = (await list.json()) as { data: { items: { id: string }[] } }
      const path = `${server.address}/api/v1/contract-projects/${data.items[0]?.id}`
      const reply = await fetch(path, { headers })
      return ((await reply.json()) as { data: ContractProject }).data.figures
    }
    // Amounts are in paise: `44_000_00` is ₹44,000.00. No measured bill may be left without its
    // tax bill once the phone has sent everything.
    await expect
      .poll(figures)
      .toMatchObject({ unbilledRaBills: 0, advanceRecoveredPaise: 44_000_00 })
  })

  test('opens the wage sheet that stands below many workers at its top', async ({
    open,
    server,
  }) => {
    const { accessToken } = await signInToDemo(server.address, 'contractor')
    const send = async <Data>(method: string, path: string, body?: object): Promise<Data> => {
      const reply = await fetch(`${server.address}/api/v1/contract-projects${path}`, {
        method,
        headers: { authorization: `Bearer ${accessToken}`, 'content-type': 'application/json' },
        ...(body && { body: JSON.stringify(body) }),
      })
      return ((await reply.json()) as { data: Data }).data
    }
    const { items } = await send<{ items: { id: string }[] }>('GET', '?search=patel')
    const marks = []
    // Eighteen workers make the sheet long. Two half days are one day at ₹730, so the wages are 18
    // × ₹730 = ₹13,140, the amount pressed below to open the sheet.
    for (let count = 1; count <= 18; count += 1) {
      const worker = { name: `Mason ${count}`, dailyWagePaise: 730_00 }
      const { id: workerId } = await send<{ id: string }>('POST', '/labour/workers', worker)
      marks.push({ workerId, halfDays: 2, otMinutes: 0 })
    }
    // Marks and sheet have to fall in the same week. The Monday of India's current week serves as
    // both the day worked and the start of the sheet.
    const day = mondayOf(indiaDay())
    await send('PUT', `/${items[0]?.id}/muster`, { day, marks })
    const sheet = { weekFrom: day, deductions: [] }
    const { number } = await send<{ number: string }>('POST', `/${items[0]?.id}/wage-sheets`, sheet)

    const phone = await open('full', { signedIn: true, route: { name: 'projects' } })
    await phone.press('Patel residence, civil work')
    await phone.press('Labour')
    await phone.press('₹13,140.00')
    await phone.sees('Pay the wages')
    // The position is measured from the upper edge of the window, so a number scrolled out above
    // has a negative one. It is undefined until the number is drawn, which the poll waits out.
    const top = async () => (await phone.page.getByText(number).boundingBox())?.y
    await expect.poll(top).toBeGreaterThan(60)
    expect(await top()).toBeLessThan(400)
  })
})
