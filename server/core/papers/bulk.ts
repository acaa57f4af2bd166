/*
 * Draws a list of documents while the server goes on answering, and joins them in one file.
 * Starting stores the job and begins the drawing; status and file look the job up by its id. All
 * three go through the same map in memory, so a job that it has lost is begun anew from the stored
 * record.
 */
import { setImmediate as nextTurn } from 'node:timers/promises'
import { z } from 'zod'
import { BULK_MAX } from '#/sell/issued/delivery/rules/documentTables'
import type { LocalBill } from '#/sell/issued/types'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { signerOf } from './certificate'
import { drawn, findOnPaper } from './documents'
import { styleOf } from './looks'
import { paidOn } from './paperOf'
import { billFile } from './renderings'

/** Many bills in one file. */
export const bulkInput = z.object({
  ids: z.array(z.string()).min(1).max(BULK_MAX),
  printFormat: z.string().max(20),
  copies: z.array(z.string().max(20)).max(3).optional(),
})

interface Job extends z.output<typeof bulkInput> {
  documentType: string
}

const jobs = (shop: Shop): Records<Job> => shop.records<Job>('bulkPdf', 'File')

interface Making {
  papers: LocalBill[]
  error: string | null
}

/** What is drawn by now, for as long as this server runs; a file that is asked for later is drawn anew. */
const made = new Map<string, Making>()
const MOST_KEPT = 8

/** The till goes on selling meanwhile: between so many bills other requests have their turn. */
const AT_ONCE = 5

async function draw(
  shop: Shop,
  { ids, documentType }: Job,
  printedBy: string,
  papers: LocalBill[],
): Promise<void> {
  const paid = paidOn(shop.whole, ids)
  for (const id of ids) {
    papers.push(drawn(shop, findOnPaper(shop, documentType, id), printedBy, paid))
    // With 12 bills it pauses after the 5th and the 10th. The first five are drawn before the
    // caller of this function goes on.
    if (papers.length % AT_ONCE === 0) await nextTurn()
  }
}

function making(shop: Shop, job: Saved<Job>, printedBy: string): Making {
  const known = made.get(job.id)
  if (known) return known
  const begun: Making = { papers: [], error: null }
  // Nobody awaits the drawing, so a failure is caught here and kept for the status. Papers drawn
  // before it stay.
  draw(shop, job, printedBy, begun.papers).catch((failure: unknown) => {
    begun.error = failure instanceof Error ? failure.message : String(failure)
  })
  made.set(job.id, begun)
  // A Map keeps the order of insertion: with nine jobs the slice holds the first one begun, with
  // eight or fewer nothing.
  for (const id of [...made.keys()].slice(0, -MOST_KEPT)) made.delete(id)
  return begun
}

export function startBulk(
  shop: Shop,
  documentType: string,
  wanted: z.output<typeof bulkInput>,
  printedBy: string,
) {
  // Each id is looked up before the job is stored, so one refused document, such as a draft bill,
  // leaves no job behind.
  for (const id of wanted.ids) findOnPaper(shop, documentType, id)
  const job = jobs(shop).add({ ...wanted, documentType })
  making(shop, job, printedBy)
  return { jobId: job.id }
}

export function bulkStatus(shop: Shop, id: string, printedBy: string) {
  const job = jobs(shop).get(id)
  const { papers, error } = making(shop, job, printedBy)
  const [done, total] = [papers.length, job.ids.length]
  const fileName = `invoices-${job.createdAt.slice(0, 10)}-${total}.pdf`
  const status = error !== null ? 'FAILED' : done < total ? 'RUNNING' : 'READY'
  return { status, done, total, fileName, error }
}

export function bulkFile(shop: Shop, id: string, printedBy: string): Response {
  const job = jobs(shop).get(id)
  const { papers } = making(shop, job, printedBy)
  // Whoever does not wait for it, as after a restart of the server, gets all of it the same.
  const missing = job.ids.slice(papers.length)
  const paid = paidOn(shop.whole, missing)
  const rest = missing.map((bill) =>
    drawn(shop, findOnPaper(shop, job.documentType, bill), printedBy, paid),
  )
  return billFile(
    [...papers, ...rest],
    { printFormat: job.printFormat, copies: (job.copies ?? []).join(',') },
    styleOf(shop, job.documentType),
    signerOf(shop),
  )
}
