import { z } from 'zod'
import { BULK_MAX } from '#/sell/issued/delivery/rules/documentTables'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { signerOf } from './certificate'
import { drawn, findOnPaper } from './documents'
import { styleOf } from './looks'
import { billFile } from './renderings'

/** Many bills in one file. They are drawn when the file is fetched, so that none is an old one. */
export const bulkInput = z.object({
  ids: z.array(z.string()).min(1).max(BULK_MAX),
  printFormat: z.string().max(20),
  copies: z.array(z.string().max(20)).max(3).optional(),
})

interface Job extends z.output<typeof bulkInput> {
  documentType: string
}

const jobs = (shop: Shop): Records<Job> => shop.records<Job>('bulkPdf', 'File')

export function startBulk(shop: Shop, documentType: string, wanted: z.output<typeof bulkInput>) {
  for (const id of wanted.ids) findOnPaper(shop, documentType, id)
  return { jobId: jobs(shop).add({ ...wanted, documentType }).id }
}

export function bulkStatus(shop: Shop, id: string) {
  const { ids, createdAt } = jobs(shop).get(id)
  const fileName = `invoices-${createdAt.slice(0, 10)}-${ids.length}.pdf`
  return { status: 'READY', done: ids.length, total: ids.length, fileName, error: null }
}

export function bulkFile(shop: Shop, id: string, printedBy: string): Response {
  const { documentType, ids, printFormat, copies = [] } = jobs(shop).get(id)
  const papers = ids.map((bill) => drawn(shop, findOnPaper(shop, documentType, bill), printedBy))
  return billFile(
    papers,
    { printFormat, copies: copies.join(',') },
    styleOf(shop, documentType),
    signerOf(shop),
  )
}
