/*
 * Gives each receipt a link with a secret and answers that link with a small status page for the
 * customer. trackPath creates the secret on first use and trackPage compares it before reading the
 * receipt. The page then shows places, goods and dated steps in the reader's language, with no
 * amounts.
 */
import { dayDigits } from '#/billing/dayDigits'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Shop } from '../../frame/shop'
import { phoneHtml, shopHead } from '../business/shopHead'
import { newSecret } from '../parties/codedLinks'
import { customerPage } from '../parties/customerPage'
import type { Reader } from '../parties/reader'
import { lorryReceipts } from './lorryReceipts'

/** Whoever knows the secret may see where the goods are, and nothing of the money. */
const links = (shop: Shop) => shop.records<{ secret: string }>('lrLink')

/**
 * The link is stored under the receipt's own id, so asking again finds the first secret and
 * returns the same path. The receipt is looked up before a link is written.
 */
export function trackPath(shop: Shop, id: string): string {
  lorryReceipts(shop).get(id)
  const { secret } = links(shop).find(id) ?? links(shop).add({ secret: newSecret() }, id)
  return `/track/${shop.id}/${id}/${secret}`
}

const STATUS = {
  BOOKED: 'Booked.',
  IN_TRANSIT: 'On the way.',
  DELIVERED: 'Delivered.',
  CANCELLED: 'Cancelled.',
} as const

export function trackPage(
  shop: Shop,
  id: string,
  secret: string,
  { tr, trf, lang }: Reader,
): Response {
  const page = (body: string) => customerPage(tr('Lorry receipt'), body, lang)
  // An id without a link, a wrong secret and a missing receipt all end in null and get the same
  // page, so the answer does not tell which it was.
  const lr = links(shop).find(id)?.secret === secret ? lorryReceipts(shop).find(id) : null
  if (!lr) {
    return page(
      `<h1>${tr('This link does not open anything.')}</h1><p>${tr('Ask the shop for a new one.')}</p>`,
    )
  }
  // The booking date is put in front of the recorded steps, so the list has at least one row.
  const steps = [{ status: 'BOOKED' as const, at: lr.lrDate }, ...lr.steps]
  const rows = steps.map(
    ({ status, at }) => `${dayDigits(at.slice(0, 10))} · ${tr(STATUS[status])}`,
  )
  // The vehicle is named just while the goods are booked or on the way; after delivery or
  // cancelling it is left off.
  const isMoving = lr.status === 'BOOKED' || lr.status === 'IN_TRANSIT'
  const facts = [
    trf('Lorry receipt {0}: {1} → {2}.', lr.number, lr.fromPlace, lr.toPlace),
    lr.goodsDescription,
    isMoving && lr.vehicleNo && trf('Vehicle {0}', lr.vehicleNo),
    lr.hasPod && tr('Proof of delivery is on file.'),
  ]
  return page(
    `<h1>${escapeHtml(shopHead(shop).name)}</h1>${phoneHtml(shop)}
     <strong>${tr(STATUS[lr.status])}</strong>
     <p>${facts.flatMap((fact) => (fact ? escapeHtml(fact) : [])).join('<br>')}</p>
     <p>${rows.join('<br>')}</p>`,
  )
}
