/*
 * Works out what the laundry's writes do to the kept bags and settings. A bag taken in is priced
 * from the kept rate list and added, a status change alters the kept bag, and saved settings
 * replace the old ones.
 */
import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { hasWords } from '#/net/keep/rules/fits'
import {
  isListed,
  type LaundrySettings,
  type LaundryTicket,
  type NewBag,
  priceBag,
  readyBy,
} from './bag'

const bags = keptList<LaundryTicket>({
  route: '/laundry/tickets',
  fits: (bag, { status, search }) =>
    isListed(bag, status) &&
    hasWords(search, bag.number, bag.tagNo, bag.customerName, bag.customerPhone),
})

const NO_LIST: LaundrySettings = { rates: [], expressBps: 0, handlingFeePaise: 0 }

export const laundry = deskKeep(['/laundry'], {
  'POST /laundry/tickets': does<NewBag>(({ body, day, answer, known }) => {
    const { express, pickup, delivery, lines } = body
    // Without kept settings the fees are 0 and only typed prices count.
    const priced = priceBag(answer<LaundrySettings>('/laundry/settings') ?? NO_LIST, {
      express,
      handling: pickup || delivery,
      lines,
    })
    const customerPhone = body.customerPhone ?? known(body.contactId)?.phone
    // The order matters: `priced` comes after `body` so that its lines, which carry amounts,
    // replace the ones sent. The empty number makes BagView hold back billing and the slip.
    return adds(bags, {
      ...body,
      ...priced,
      toPayPaise: priced.totalPaise,
      ...(customerPhone && { customerPhone }),
      number: '',
      receivedOn: day,
      dueOn: readyBy(day, body),
      status: 'RECEIVED',
    })
  }),
  'POST /laundry/tickets/{id}/status': does<Pick<LaundryTicket, 'status'>>(
    ({ id, body: { status } }) =>
      changes(bags, id, { status, ...(status === 'DELIVERED' && { readyMessage: null }) }),
  ),
  'PUT /laundry/settings': does<LaundrySettings>(({ body }) =>
    rewrites<LaundrySettings>('/laundry/settings', body),
  ),
})
