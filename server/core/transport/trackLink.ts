import { randomBytes } from 'node:crypto'
import { dayDigits } from '#/billing/dayDigits'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { customerPage } from '../parties/customerPage'
import { lorryReceipts } from './lorryReceipts'

/** Whoever knows the secret may see where the goods are, and nothing of the money. */
const links = (shop: Shop) => shop.records<{ secret: string }>('lrLink')

export function trackPath(shop: Shop, id: string): string {
  lorryReceipts(shop).get(id)
  const { secret } =
    links(shop).find(id) ?? links(shop).add({ secret: randomBytes(18).toString('base64url') }, id)
  return `/track/${shop.id}/${id}/${secret}`
}

const STATUS = {
  BOOKED: 'Booked',
  IN_TRANSIT: 'On the way',
  DELIVERED: 'Delivered',
  CANCELLED: 'Cancelled',
} as const

export function trackPage(shop: Shop, id: string, secret: string): Response {
  const lr = links(shop).find(id)?.secret === secret ? lorryReceipts(shop).find(id) : null
  if (!lr) return customerPage('Lorry receipt', '<h1>This link no longer opens.</h1>')
  const { tradeName, legalName } = businessOf(shop)
  const steps = [{ status: 'BOOKED' as const, at: lr.lrDate }, ...lr.steps]
  const rows = steps.map(({ status, at }) => `${STATUS[status]} · ${dayDigits(at.slice(0, 10))}`)
  const isMoving = lr.status === 'BOOKED' || lr.status === 'IN_TRANSIT'
  const facts = [
    `${lr.fromPlace} to ${lr.toPlace}`,
    lr.goodsDescription,
    isMoving && lr.vehicleNo && `Vehicle ${lr.vehicleNo}`,
    lr.hasPod && 'Proof of delivery is on file.',
  ]
  return customerPage(
    `Lorry receipt ${escapeHtml(lr.number)}`,
    `<h1>${escapeHtml(tradeName || legalName)}</h1><p>Lorry receipt ${escapeHtml(lr.number)}</p>
     <strong>${STATUS[lr.status]}</strong>
     <p>${facts.flatMap((fact) => (fact ? escapeHtml(fact) : [])).join('<br>')}</p>
     <p>${rows.join('<br>')}</p>`,
  )
}
