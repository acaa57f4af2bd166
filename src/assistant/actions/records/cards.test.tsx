/*
 * Drives the draft, document and risk cards through a test shop, from the press of a button to
 * what ends up in the phone's database or on the server. Each test resets the database, opens a
 * shop, seeds what it needs and then renders `Shown` with an example action altered to fit. That
 * order matters, since the ids in the prepared action come from the seeded records. `Shown` plays
 * the parent that keeps the card's state between renders.
 */
import { screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { expect, it, vi } from 'vitest'
import { EXAMPLE_ACTIONS } from '#/assistant/rules/exampleReplies'
import type { DocAction, DraftAction, RiskAction } from '#/assistant/rules/cardOf'
import type { SaveResult } from '#/trade/rules/guide/guideSave'
import { sendKeptWrites } from '#/net/client'
import { createAppLock } from '#/shell/lock/createAppLock'
import { AppLockContext } from '#/shell/lock/useAppLock'
import { ConfirmChange } from '#/shell/stepup/ConfirmChange'
import { customers, database, products } from '#/store/database'
import { pushNowAndWait, syncNow } from '#/store/sync/syncNow'
import { addCustomer } from '#/store/writes/parties'
import { setCurrentTrade } from '#/trade/useTrade'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { CardMemory, InCard } from '../parts/CardMemory'
import { DocCard } from './DocCard'
import { DraftCard } from './DraftCard'
import { RiskCard } from './RiskCard'

/**
 * Stands in for navigation in every `Shown`; the test of the bill is the one that reads it.
 */
const opened = vi.fn()

/**
 * Keeps the prepared action and the save result in state, as a parent has to: `onSaved` feeds
 * `saved`, which makes the card show its outcome. The card is always open and never declined.
 */
function Shown({ prepared }: { prepared: DraftAction | DocAction | RiskAction }) {
  // `setP` is handed on as `onEdit`, so a correction that the draft card reports comes back to it
  // as the new prepared action.
  const [p, setP] = useState(prepared)
  const [saved, onSaved] = useState<SaveResult>()
  // Made in a state initialiser so that one memory lasts through all re-renders.
  const [card] = useState(() => new CardMemory())
  const props = {
    say: 'Check this.',
    open: true,
    saved,
    declined: false,
    onSaved,
    onDecline: () => undefined,
    onOpen: opened,
  }
  const draft = { onEdit: setP, onSuggest: () => undefined, onOpenForm: () => undefined }
  // The action picks the card. A new customer or supplier is recognised by its `contact` field,
  // the rest by name, and whatever is left over goes to the risk card.
  return (
    <InCard value={card}>
      {'contact' in p ||
      p.action === 'item' ||
      p.action === 'edit_party' ||
      p.action === 'edit_item' ? (
        <DraftCard {...props} {...draft} p={p} />
      ) : p.action === 'stock' ||
        p.action === 'cancel_doc' ||
        p.action === 'edit_doc' ||
        p.action === 'credit_note' ? (
        <DocCard {...props} p={p} />
      ) : (
        <RiskCard {...props} p={p} />
      )}
    </InCard>
  )
}

// The amounts are in paise: the party starts at 5,000 rupees, the prepared change proposes 10,000,
// and the typing asks for 20,000.
it('keeps the credit limit when a typed one cannot be read, and saves nothing before Save', async () => {
  await database.reset()
  await openShop()
  const party = await addCustomer({ name: 'Gita Stores', creditLimitPaise: 500_000 })
  // Reads the record afresh on each call, so that every check sees what is stored at that moment.
  const limit = async () => (await customers.find(party.id)).creditLimitPaise
  const user = showScreen(
    <Shown
      prepared={{
        ...EXAMPLE_ACTIONS.edit_party,
        target: { id: party.id, name: party.name },
        changes: { creditLimitPaise: 1_000_000 },
        before: { creditLimitPaise: 500_000 },
      }}
    />,
  )
  // 1,000,000 paise are shown in the field as 10000 rupees.
  const field = await screen.findByDisplayValue('10000')
  await user.clear(field)
  await user.type(field, '20,000/-')
  await user.tab()
  await user.click(screen.getByText('Save'))
  await screen.findByText('Type the amount in rupees, like 1500 or 1500.50.')
  // Still the old limit. The unreadable text was not stored, and neither was the 10,000 that the
  // card had proposed before the typing.
  expect(await limit()).toBe(500_000)

  await user.clear(field)
  await user.type(field, '20,000')
  await user.click(screen.getByText('Save'))
  await screen.findByText('Saved. Gita Stores')
  // The comma is accepted: '20,000' becomes 20,000 × 100 = 2,000,000 paise.
  expect(await limit()).toBe(2_000_000)
})

it('says of stock that the server has not heard of that it waits on the phone', async () => {
  await database.reset()
  const { make, send } = await openShop()
  const { id } = await make('/products', {
    name: 'Rice',
    unit: 'KGS',
    hsnCode: '1006',
    sellingPricePaise: 6000,
    defaultGstRateBps: 500,
  })
  // Puts 7.5 KGS into stock on the server, the same figure that the prepared action later gives as
  // `onHand`.
  const bought = { direction: 'IN', lines: [{ productId: id, quantity: '7.5' }] }
  await make('/inventory/stock-entries', bought)
  await syncNow()
  // The product was made on the server, so the test waits until the phone has its own copy before
  // it shows the card.
  await waitFor(async () => expect(await products.query().fetch()).toHaveLength(1))
  const user = showScreen(
    <Shown
      prepared={{
        ...EXAMPLE_ACTIONS.stock,
        item: { productId: id, name: 'Rice', unit: 'KGS' },
        quantity: '5',
        reason: 'stolen, they say',
        onHand: '7.5',
      }}
    />,
  )
  // 7.5 in hand less the 5 that go out. Save is missing at first because the spoken reason does
  // not settle which of the offered reasons applies; picking one brings it up.
  await screen.findByText('2.5 KGS')
  expect(screen.queryByText('Save')).toBeNull()
  await user.click(screen.getByText('Theft / missing'))
  // The working fetch is kept so that it can serve the other requests and be put back later. Only
  // the stock entry fails, with a TypeError, which is how fetch reports a lost connection.
  const signal = fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (url.endsWith('/stock-entries')) throw new TypeError('no signal')
    return signal(url, init)
  })
  await user.click(screen.getByText('Save'))
  await screen.findByText('Saved on this phone — it syncs when the connection returns. Rice')
  // The connection has to be back before the kept write is sent. Ending at 2.5 also shows that the
  // entry was counted once: taken off twice, it would leave -2.5.
  vi.stubGlobal('fetch', signal)
  await sendKeptWrites()
  const { data } = await send<{ items: { quantityOnHand: string }[] }>('GET /inventory-items')
  expect(data.items.map(({ quantityOnHand }) => Number(quantityOnHand))).toEqual([2.5])
})

it('deletes without a connection after the phone itself has checked the PIN', async () => {
  await database.reset()
  const { goOffline, goOnline } = await openShop()
  const party = await addCustomer({ name: 'Gita Stores' })
  // Sends the new customer to the server while there is still a connection, so that the deletion
  // is the change made offline.
  await pushNowAndWait()
  const lock = createAppLock()
  // A PIN must exist before the card is drawn, because without a stored hash the card offers Set
  // an app PIN in place of Save.
  await lock.setPin('4827')
  await goOffline()
  // `ConfirmChange` is rendered next to the card, under the same lock, because the PIN question
  // appears there and not in the card itself.
  const user = showScreen(
    <AppLockContext value={{ ...lock, ...lock.now() }}>
      <Shown
        prepared={{
          ...EXAMPLE_ACTIONS.delete_record,
          recordType: 'customer',
          target: { id: party.id, name: party.name },
        }}
      />
      <ConfirmChange />
    </AppLockContext>,
  )
  // Waits for the PIN field, since it appears some time after Save is pressed.
  const enter = async (pin: string) => {
    await user.type(await screen.findByLabelText('Your app-lock PIN'), pin)
    await user.click(screen.getByText('Confirm'))
  }
  const isDeleted = async () => (await customers.find(party.id)).deletedAt !== null
  await user.click(await screen.findByText('Save'))
  await enter('1111')
  await screen.findByText('Wrong PIN. Try again.')
  // A wrong PIN deletes nothing and is counted as one failed try.
  expect([await isDeleted(), lock.now().rec?.fails]).toEqual([false, 1])
  await enter('4827')
  await screen.findByText('Deleted. Gita Stores')
  // The record can still be found after the deletion; it is marked with `deletedAt` and not
  // removed from the table.
  expect(await isDeleted()).toBe(true)
  await goOnline()
})

it('opens a bill that the customer already has, since only the bill asks for the second reason', async () => {
  await database.reset()
  const { app, make, send } = await openShop()
  const contact = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const rice = { name: 'Rice', hsnCode: '1006', sellingPricePaise: 6000, defaultGstRateBps: 500 }
  // One unit at 6,000 paise with 500 basis points of GST, which is 5% or 300 paise, gives the
  // 6,300 used as the total below.
  const lines = [{ productId: (await make('/products', rice)).id, quantity: '1' }]
  const { id } = await make('/invoices', {
    contactId: contact.id,
    invoiceDate: new Date().toISOString(),
    lines,
  })
  await make(`/invoices/${id}/issue`, {})
  const { data } = await send<{ shareUrl: string }>(
    `POST /billing-deliveries/documents/INVOICE/${id}/share-link`,
    {},
  )
  // Opens the share link as the customer would. This is what makes the bill count as one that the
  // customer already has.
  await app.request(data.shareUrl)
  await syncNow()
  const user = showScreen(
    <Shown
      prepared={{
        ...EXAMPLE_ACTIONS.cancel_doc,
        target: { id, number: 'INV-1', totalPaise: 6300, status: 'ISSUED' },
      }}
    />,
  )
  await user.click(await screen.findByText('Save — cancel it'))
  await screen.findByText(/The customer already has this bill/)
  // After the refusal Save is gone and the way to the bill takes its place, so the same attempt
  // cannot be repeated from the card.
  expect(screen.queryByText('Save — cancel it')).toBeNull()
  await user.click(screen.getByText('Open the bill'))
  await waitFor(() => expect(opened).toHaveBeenCalled())
  // The id is matched as any string, so this checks which screen is opened and not which bill.
  expect(opened).toHaveBeenCalledWith({ name: 'invoice', id: expect.any(String) })
})

it('keeps new goods of a pharmacy by batch, as their own form does', async () => {
  await database.reset()
  await openShop('pharmacy')
  setCurrentTrade('pharmacy')
  // The price is 3,000 paise, or 30 rupees. The item says nothing about batches, so
  // `tracksBatches` in the stored record has to come from the trade of the shop.
  const item = { name: 'Gauze', sellingPricePaise: 30_00, hsnCode: '3005' }
  const user = showScreen(<Shown prepared={{ ...EXAMPLE_ACTIONS.item, existing: null, item }} />)
  await user.click(await screen.findByText('Save'))
  await screen.findByText(/^Saved/)
  expect(await products.query().fetch()).toMatchObject([{ name: 'Gauze', tracksBatches: true }])
})
