/*
 * Runs the lorry receipt form on screen against a test shop and checks what is shown and what the
 * server then holds. Each test opens its own shop with two parties, puts a receipt or a start into
 * the form, types as a user would and saves. Between them they cover rates and totals, cash in a
 * counted drawer, a manager's consent, refused writes taken up again, and the choice of payers.
 * Settings that outlive a screen, such as the device and the person at the till, are put back when
 * a test ends.
 */
import { act, renderHook, screen, waitFor, within } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { Business } from '#server/core/business/business'
import { shifts } from '#server/core/till/shiftRecords'
import { lorryReceipts } from '#server/core/transport/lorryReceipts'
import { indiaDay } from '#/billing/indiaDay'
import { Desk } from '#/desks/kit/Desk'
import { CloseForm } from '#/desks/kit/useDeed'
import type { LorryReceipt } from '#/desks/transport/rules/lorryReceipt'
import { api } from '#/net/client'
import { newPress, setDeviceSource } from '#/net/requestHeaders'
import { answerQuestion, useQuestion } from '#/sell/till/staff/askManager'
import { setAtTheTill } from '#/sell/till/staff/atTheTill'
import { dotted } from '#/ui/dotted'
import { LrForm } from './LrForm'

/**
 * Opens a transport shop with the given business settings, two parties and a typing helper. The
 * parties have no GSTIN, which the GST amounts below rely on.
 */
async function openForm(business: Partial<Business> = {}) {
  const opened = await openShop('transport')
  const { shop, make } = opened
  // Changed before any form is shown, so that the form loads these settings from the start.
  shop.records<Business>('business').change(shop.id, business)
  const party = async (displayName: string) => {
    // Gives back id and name together, the shape in which a start names its consignor.
    const { id } = await make('/contacts', { displayName, stateCode: '24' })
    return { id, name: displayName }
  }
  const [consignor, consignee] = [await party('Shree Cement'), await party('Patel Traders')]
  // Clears each box before typing, so the text replaces what the receipt had. The boxes are filled
  // in the order of the keys.
  const type = async (user: ReturnType<typeof showScreen>, fields: Record<string, string>) => {
    for (const [label, text] of Object.entries(fields)) {
      // Fails when no box has this label, or more than one, so a renamed label shows up at once.
      const box = screen.getByLabelText(label)
      await user.clear(box)
      await user.type(box, text)
    }
  }
  return { ...opened, consignor, consignee, type }
}

it('works out the freight by a rate, and says what is missing before it sends', async () => {
  const { shop, make, consignor, consignee, type } = await openForm({ gtaForwardCharge: true })
  // Stored with a freight of one paisa, so that a saved amount worked out from the rate cannot be
  // mistaken for the old one.
  const first = await make('/consignment-notes', {
    lrDate: '2026-12-10',
    consignorContactId: consignor.id,
    fromPlace: 'Anand',
    consigneeContactId: consignee.id,
    toPlace: 'Pune',
    goodsDescription: 'Cement',
    freightPaise: 1,
    paymentBasis: 'TO_PAY',
    billTo: 'CONSIGNOR',
    gstPaidBy: 'CONSIGNOR',
    ewayBillNo: '123456789012',
  })
  const onSaved = vi.fn<(lr: LorryReceipt) => void>()
  // The receipt as stored, apart from the e-way bill number, which is emptied for the form.
  const existing = { ...lorryReceipts(shop).get(first.id), ewayBillNo: '' } as LorryReceipt
  const user = showScreen(<LrForm existing={existing} onSaved={onSaved} />)
  // Choosing a rate basis swaps the freight box for the rate and minimum boxes, so it has to come
  // before the rate is typed.
  await user.click(screen.getByRole('radio', { name: 'per kg' }))
  // The 12,50 is wrong on purpose: the comma does not group thousands, so the amount is refused
  // instead of being read as 1250 or 12.50.
  await type(user, { 'Rate per unit': '2.50', 'Loading charges': '12,50' })
  await user.click(screen.getByRole('button', { name: 'Save changes' }))
  // What cannot be read comes first, and then what the freight still needs.
  screen.getByText('Loading charges: Type the amount in rupees, like 500')
  await type(user, { 'Loading charges': '1,250' })
  // The same sentence stands twice: once under the rate, and once as what keeps the form from
  // being saved.
  expect(screen.getAllByText('Type the weight to work out the freight from a rate')).toHaveLength(2)
  // 2000.5 kg at ₹2.50 is ₹5,001.25, so a part of a kilogram counts.
  await type(user, { 'Weight (kg)': '2000.5' })
  screen.getByText('Freight worked out: ₹5,001.25')
  // Neither party has a GSTIN, so the bill carries the GST.
  await screen.findByText('With ₹312.56 GST: ₹6,564.00')
  // The total is 5,001.25 + 1,250.00 = 6,251.25, and an advance of 2,000 leaves 4,251.25. The GST
  // found above is 5% of that total, 312.56, and the sum of 6,563.81 is shown as 6,564.00.
  await type(user, { 'Advance paid at booking': '2000' })
  screen.getByText('Total ₹6,251.25 · advance ₹2,000.00 · balance ₹4,251.25')
  // The choice of how the money came appears once the advance is above 0.
  await user.click(screen.getByRole('radio', { name: 'UPI' }))
  await user.click(screen.getByRole('button', { name: 'Save changes' }))
  await until(() => expect(onSaved).toHaveBeenCalled())
  // In paise with the last two digits set off: 5_001_25 is ₹5,001.25. The shop charges GST itself,
  // yet the payer stored with the receipt stays.
  expect(lorryReceipts(shop).get(first.id)).toMatchObject({
    freightPaise: 5_001_25,
    loadingPaise: 1_250_00,
    paidAtBookingMode: 'UPI',
    // The shop's own way is for new receipts.
    gstPaidBy: 'CONSIGNOR',
  })
})

// The advance went into a drawer that has since been closed, so a larger advance must be put to
// the user before it counts in the drawer open now.
it('asks whether cash came now, once the drawer that it was in is counted', async () => {
  const { shop, consignor, consignee, type } = await openForm()
  // Set before the first drawer is opened, so that both drawers and the receipt's cash belong to
  // the same device.
  setDeviceSource(async () => 'till-1')
  // The device source is shared by the whole module, so the next test would otherwise inherit this
  // till.
  onTestFinished(() => setDeviceSource(async () => null))
  // Each post asks for a press of its own, so that no two of them pass for the same request sent
  // twice.
  const post = async <Data,>(path: string, body: object) =>
    api.post<Data>(path, body, await newPress())
  const openDrawer = () => post<{ id: string }>('/pos-counter-sessions', { stationName: 'M1' })
  const { id: first } = await openDrawer()
  // Booked while the first drawer is open, with ₹1,000 in cash.
  const existing = await post<LorryReceipt>('/consignment-notes', {
    lrDate: indiaDay(),
    consignorContactId: consignor.id,
    consigneeContactId: consignee.id,
    fromPlace: 'Anand',
    toPlace: 'Pune',
    goodsDescription: 'Rice',
    freightPaise: 5000_00,
    advancePaise: 1000_00,
    paidAtBookingMode: 'CASH',
    paymentBasis: 'TO_PAY',
    billTo: 'CONSIGNEE',
    gstPaidBy: 'CONSIGNEE',
  })
  // Counted at just the ₹1,000 of the advance, and closed before the second drawer opens.
  await post(`/pos-counter-sessions/${first}/close`, { closingCashPaise: 1000_00 })
  const { id: second } = await openDrawer()
  const onSaved = vi.fn<(lr: LorryReceipt) => void>()
  const user = showScreen(<LrForm existing={existing} onSaved={onSaved} />)
  // From 1,000 to 1,500, so ₹500 is the difference in question.
  await type(user, { 'Advance paid at booking': '1500' })
  await user.click(screen.getByRole('button', { name: 'Save changes' }))
  // Saving waits for this answer, which says that the extra cash came in now.
  await user.click(await screen.findByRole('button', { name: 'More money came' }))
  await until(() => expect(onSaved).toHaveBeenCalled())
  // Money that came in counts as a negative amount paid out: 1,000 − 1,500 = −500, booked in the
  // second drawer.
  expect(shifts(shop).get(second).paidOutPaise).toBe(-500_00)
})

// First a smaller advance is refused, and then the same form is saved with the advance as it was,
// which needs no consent.
it('asks a manager before a cashier makes less of what was paid at booking', async () => {
  const { consignor, consignee, type } = await openForm()
  // Booked before the cashier stands at the till, so that booking it raises no question.
  const existing = await api.post<LorryReceipt>(
    '/consignment-notes',
    {
      lrDate: indiaDay(),
      consignorContactId: consignor.id,
      consigneeContactId: consignee.id,
      fromPlace: 'Anand',
      toPlace: 'Pune',
      goodsDescription: 'Rice',
      freightPaise: 5000_00,
      advancePaise: 1000_00,
      paidAtBookingMode: 'CASH',
      paymentBasis: 'TO_PAY',
      billTo: 'CONSIGNEE',
      gstPaidBy: 'CONSIGNEE',
    },
    await newPress(),
  )
  const cashier = { id: 'c', name: 'Pooja', posRole: 'cashier', pin: null, isActive: true } as const
  // Wrapped in act because it changes state outside a user event.
  act(() => setAtTheTill(cashier))
  onTestFinished(() => setAtTheTill(null))
  // Reads the pending question directly, as the screen under test shows just the form.
  const { result: question } = renderHook(useQuestion)
  const onSaved = vi.fn<(lr: LorryReceipt) => void>()
  const user = showScreen(<LrForm existing={existing} onSaved={onSaved} />)
  const save = () => user.click(screen.getByRole('button', { name: 'Save changes' }))
  await type(user, { 'Advance paid at booking': '400' })
  await save()
  // The question names the receipt and the amounts before and after, so the manager sees what he
  // allows.
  const about = dotted([existing.number, 'Paid: ₹1,000.00 → ₹400.00'])
  await until(() => expect(question.current?.about).toBe(about))
  // Null answers the question without anybody's consent, so nothing is saved and the form stays
  // open.
  act(() => answerQuestion(null))
  expect(onSaved).not.toHaveBeenCalled()
  // With the advance back at 1,000 no less was paid than before. The loading charge makes a real
  // change to save.
  await type(user, { 'Advance paid at booking': '1000', 'Loading charges': '50' })
  await save()
  await until(() => expect(onSaved).toHaveBeenCalled())
  // No second question was raised on the way.
  expect(question.current).toBeNull()
})

// A start that knows the consignee by a spoken name alone: the name is shown as a hint but does
// not fill the field.
it('starts as the shop charges GST, with the consignee still to be picked', async () => {
  const { consignor } = await openForm({ gtaForwardCharge: true })
  // The places differ in case and by a space at the end, and still have to count as the same.
  const start = { consignor, consigneeSaid: 'Patel', fromPlace: 'Anand', toPlace: 'anand ' }
  const user = showScreen(<LrForm start={start} onSaved={vi.fn<() => void>()} />)
  // Waits, because the shop's GST setting is loaded after the form is first drawn.
  await screen.findByRole('radio', { name: 'Transporter', checked: true })
  screen.getByText('From and To are the same place. Check them.')
  screen.getByText('Said: Patel. Pick the party.')
  // Nobody was picked for the consignee, so saving names that field.
  await user.click(screen.getByRole('button', { name: 'Save lorry receipt' }))
  screen.getByText('Consignee: Who receives the goods?')
})

// A refused booking fills the form again, and saving it without a connection closes the form with
// nothing booked on the server yet.
it('takes up what was refused, and waits with it for a connection', async () => {
  const { shop, consignor, consignee, goOffline } = await openForm()
  // A complete receipt, so that the form can be saved without typing.
  const body = {
    lrDate: indiaDay(),
    consignorContactId: consignor.id,
    consigneeContactId: consignee.id,
    fromPlace: 'Anand',
    toPlace: 'Pune',
    goodsDescription: 'Rice',
    freightPaise: 500_00,
    paymentBasis: 'TO_PAY',
    billTo: 'CONSIGNEE',
    gstPaidBy: 'CONSIGNEE',
  }
  // Method and path match what a new receipt's form sends, which ties the refused write to this
  // form.
  const write = { key: 'k', at: 0, method: 'POST', path: '/consignment-notes', reason: 'No' }
  const [onSaved, close] = [vi.fn<(lr: LorryReceipt) => void>(), vi.fn<() => void>()]
  // The fields to fill in come from the body beside the write; the write's own body is null.
  const again = { write: { ...write, label: '', body: null }, body }
  // The desk carries the refused write in, and CloseForm supplies what is called when the form is
  // done without a saved receipt.
  const user = showScreen(
    <Desk inputs={{ again }} shell={{ back: vi.fn<() => void>(), open: vi.fn<() => void>() }}>
      <CloseForm value={close}>
        <LrForm onSaved={onSaved} />
      </CloseForm>
    </Desk>,
  )
  // The form is drawn first and loses the connection afterwards.
  await goOffline()
  await user.click(screen.getByRole('button', { name: 'Save lorry receipt' }))
  // It has no number yet, and no page of its own.
  await until(() => expect(close).toHaveBeenCalled())
  // onSaved would need a booked receipt with its number, which does not exist yet.
  expect(onSaved).not.toHaveBeenCalled()
  expect(lorryReceipts(shop).list()).toEqual([])
})

// The refused change has 1200 kg and no driver, while the stored receipt has 1300 kg and Ravi. The
// form shows the refused values and must say where the stored ones differ.
it('does not undo unseen what another device has saved since the refused change', async () => {
  const { shop, make, consignor, consignee, type } = await openForm()
  const body = {
    lrDate: indiaDay(),
    consignorContactId: consignor.id,
    consigneeContactId: consignee.id,
    fromPlace: 'Anand',
    toPlace: 'Pune',
    goodsDescription: 'Rice',
    freightPaise: 500_00,
    paymentBasis: 'TO_PAY',
    billTo: 'CONSIGNEE',
    gstPaidBy: 'CONSIGNEE',
  }
  // Stands for what the other device saved: the same fields plus a driver, and another weight.
  const { id } = await make('/consignment-notes', { ...body, driverName: 'Ravi', weightKg: '1300' })
  const existing = lorryReceipts(shop).get(id) as LorryReceipt
  // The path contains the id, so the refused change is matched to this receipt and not to another.
  const path = `/consignment-notes/${id}`
  const write = { key: 'k', at: 0, method: 'PATCH', path, label: '', reason: 'No', body: null }
  const again = { write, body: { ...body, weightKg: '1200' } }
  const onSaved = vi.fn<(lr: LorryReceipt) => void>()
  const user = showScreen(
    <Desk inputs={{ again }} shell={{ back: vi.fn<() => void>(), open: vi.fn<() => void>() }}>
      <LrForm existing={existing} onSaved={onSaved} />
    </Desk>,
  )
  screen.getByText('As it is saved now: Driver Ravi · Weight (kg) 1300')
  // Once the weight is typed as it is stored, it is no longer a difference and drops out of the
  // note; the driver remains.
  await type(user, { 'Weight (kg)': '1300' })
  screen.getByText('As it is saved now: Driver Ravi')
  await user.click(screen.getByRole('button', { name: 'Save changes' }))
  await until(() => expect(onSaved).toHaveBeenCalled())
  const saved = lorryReceipts(shop).get(id)
  // The driver is gone because the whole form is sent and its driver box was empty. That is
  // accepted here, since the note had shown it before the save.
  expect([saved.weightKg, saved.driverName]).toEqual(['1300', undefined])
})

// Follows both payers through three payment bases, with one choice made by hand in between.
it('bills whoever pays the driver, unless somebody has said who else', async () => {
  const { consignor } = await openForm()
  const start = { consignor, fromPlace: 'Anand', toPlace: 'Pune', goods: 'Rice', freight: '18000' }
  // Looks inside the parent of the label, since the same radio names occur in both groups.
  const chosen = (label: string) =>
    within(screen.getByText(label).parentElement!).getByRole('radio', { checked: true }).textContent
  const payers = () => [chosen('Bill the freight to'), chosen('GST on the freight paid by')]
  const user = showScreen(<LrForm start={start} onSaved={vi.fn<() => void>()} />)
  // Waits until the form has settled; after that the payers follow each press at once.
  await waitFor(() => expect(payers()).toEqual(['Consignor', 'Consignor']))
  await user.click(screen.getByRole('radio', { name: 'To pay' }))
  expect(payers()).toEqual(['Consignee', 'Consignee'])
  // The second "Consignor" belongs to the GST group, which stands below the billing group.
  await user.click(screen.getAllByRole('radio', { name: 'Consignor' })[1]!)
  // The choice by hand moves the GST payer alone.
  expect(payers()).toEqual(['Consignee', 'Consignor'])
  await user.click(screen.getByRole('radio', { name: 'To be billed' }))
  // Billing goes back to the consignor with the new basis, and the GST stays with the consignor
  // who was picked.
  expect(payers()).toEqual(['Consignor', 'Consignor'])
})
