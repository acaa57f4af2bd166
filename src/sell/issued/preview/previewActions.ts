import { formatPaise } from '#/billing/units'
import { drawnSlipJob } from '#/devices/print/drawnSlipJob'
import { printerMenu } from '#/devices/print/printerMenu'
import { savedPrinter } from '#/devices/print/printerSettings'
import { printBytes } from '#/devices/print/printers'
import type { PrintOutcome } from '#/devices/print/printOutcome'
import { tr, trf } from '#/i18n/tr'
import { documentKey, TTL } from '#/net/cache/keys'
import { inTime } from '#/net/fetchWithTimeout'
import { isLineSlow } from '#/net/slowLine'
import { shareText } from '#/platform/share'
import { serverUnreachable } from '#/store/sync/failures'
import { createShareLink, documentPdfSource, documentPreview } from '../delivery/client'
import {
  copyPrinted,
  type Copy,
  isThermal,
  type PrintFormat,
} from '../delivery/rules/documentTables'
import { fetchDocument, type KeepOption } from '../files/documentFolder'
import { downloadAndPrint, printLocalBill } from '../files/printFiles'
import { downloadAndShare, shareBytes, shareLocalBill } from '../files/shareFiles'
import { fromShop } from '../messages/messageText'
import { shopNameOf } from '../render/billHead'
import type { PaperSize } from '../render/billStyle'
import { localInvoiceHtml } from '../render/localInvoiceHtml'
import { localInvoicePdf } from '../render/localInvoicePdf'
import { localSlipDocument, localSlipExtras } from '../render/localSlipDocument'
import type { FileResult, LocalBill } from '../types'

/** The bill on show and how it is to leave the screen. */
export interface BillToSend {
  bill: LocalBill
  /** As the screen names it, while it has no number, too. */
  displayNumber: string
  /** Set while the server's own rendering can be had. */
  serverId: string | null
  /** Changes with the bill and its payments; null when no copy may be kept. */
  stamp: string | null
  format: PrintFormat
  template: string | null
  copies: readonly Copy[]
  /** Whether a printer was saved when the screen was opened. */
  hasPrinter: boolean
}

/** A customer waits for the paper: after that the phone draws it. */
const PATIENCE_MS = 6000

/** The bill's id where the server draws it; nothing on a line that is known to keep the customer waiting. */
const drawnBy = ({ serverId }: BillToSend): string | null => (isLineSlow() ? null : serverId)

const fileNameOf = (start: string, number: string, extension: string): string =>
  `${start}-${number}.${extension}`.replace(/[^A-Za-z\d.-]+/g, '-').toLowerCase()

const pdfName = (sent: BillToSend): string => fileNameOf('invoice', sent.displayNumber, 'pdf')

/** As the phone itself draws it. */
function drawn({ bill, copies, format }: BillToSend): [string, string, PaperSize] {
  const labels = copies.map((copy) => copyPrinted(copy))
  const size = format === 'A5' ? 'A5' : 'A4'
  return [localInvoiceHtml(bill, labels, size), localInvoicePdf(bill, labels), size]
}

function keepOf(sent: BillToSend, serverId: string): KeepOption | undefined {
  const { stamp, format, template, copies } = sent
  if (stamp === null) return undefined
  const document = { kind: 'pdf', documentType: 'INVOICE', id: serverId, stamp }
  return {
    key: documentKey({ ...document, printFormat: format, template, copies }),
    ttlMs: TTL.issued,
  }
}

/**
 * Where the server's own PDF is. Null when the phone draws the bill: a network without the internet
 * behind it looks like a connection, and only asking shows what it is worth.
 */
async function serverPdf(sent: BillToSend) {
  const { format, template, copies } = sent
  const serverId = drawnBy(sent)
  if (serverId === null) return null
  const { url, headers } = await documentPdfSource('INVOICE', serverId, format, template, {
    copies,
  })
  const keep = keepOf(sent, serverId)
  try {
    // Kept on the way, so that it is not fetched twice.
    await inTime(fetchDocument(url, headers, pdfName(sent), keep), PATIENCE_MS)
  } catch (error) {
    if (serverUnreachable(error)) return null
  }
  return { url, headers, keep }
}

export async function sharePdf(sent: BillToSend): Promise<string> {
  const name = pdfName(sent)
  const remote = await serverPdf(sent)
  let result: FileResult
  if (remote) {
    const { url, headers, keep } = remote
    result = await downloadAndShare(url, headers, name, 'application/pdf', keep)
  } else {
    const [html, plain, size] = drawn(sent)
    result = await shareLocalBill(html, plain, name, size)
  }
  if (result.ok) {
    return remote ? tr('Done — the file is wherever you picked: Files, Drive, WhatsApp…') : ''
  }
  return result.reason === 'unavailable'
    ? tr('This phone has nothing to share with.')
    : trf('Could not prepare the PDF. {0}', result.detail ?? '').trim()
}

async function printPdf(sent: BillToSend): Promise<string> {
  const name = pdfName(sent)
  const remote = await serverPdf(sent)
  let result: FileResult
  if (remote) result = await downloadAndPrint(remote.url, remote.headers, name, remote.keep)
  // A whole sheet is not what was chosen, and nobody waits for the server twice.
  else if (isThermal(sent.format)) return printSlip({ ...sent, serverId: null })
  else {
    const [html, plain, size] = drawn(sent)
    result = await printLocalBill(html, plain, name, size)
  }
  if (result.ok) return ''
  return result.reason === 'shared'
    ? tr('Pick your printer app, Drive or Gmail from the sheet.')
    : tr('Could not prepare the file.')
}

function failureText(outcome: Exclude<PrintOutcome, { ok: true }>): string {
  if (outcome.reason === 'off') return tr('Bluetooth is off.')
  if (outcome.reason === 'permission') return tr('Bluetooth permission was refused.')
  return trf('The printer did not answer. {0}', outcome.detail ?? '').trim()
}

/** A line that goes down this moment must not keep the customer waiting for the slip. */
async function slipOf(sent: BillToSend) {
  const { bill, format } = sent
  const drawnHere = { document: localSlipDocument(bill), slip: localSlipExtras(bill) }
  const serverId = drawnBy(sent)
  if (serverId === null) return drawnHere
  return inTime(documentPreview('INVOICE', serverId, format), PATIENCE_MS).catch(
    (error: unknown) => {
      if (serverUnreachable(error)) return drawnHere
      throw error
    },
  )
}

async function slipJob(sent: BillToSend, width: number): Promise<Uint8Array> {
  const { document, slip } = await slipOf(sent)
  return drawnSlipJob(document, width, {
    slip,
    copies: sent.copies.map((copy) => copyPrinted(copy)),
  })
}

/** Sends the slip to the receipt printer; null where none is saved. */
async function sendSlip(sent: BillToSend) {
  const printer = await savedPrinter()
  if (!printer) return null
  const bytes = await slipJob(sent, printer.width)
  return { printer, bytes, outcome: await printBytes(bytes, printer) }
}

async function printSlip(sent: BillToSend): Promise<string> {
  const name = fileNameOf('slip', sent.displayNumber, 'bin')
  const sentTo = await sendSlip(sent)
  if (sentTo) {
    const { printer, bytes, outcome } = sentTo
    if (outcome.ok) return trf('Slip sent to {0}.', printer.name)
    if (outcome.reason !== 'unavailable') {
      const failure = failureText(outcome)
      const shared = await shareBytes(bytes, name)
      return shared.ok ? trf('{0} Sent to your printer app instead.', failure) : failure
    }
  }
  const width = sent.format === 'THERMAL_80' ? 80 : 58
  const shared = await shareBytes(await slipJob(sent, width), name)
  return shared.ok
    ? trf(
        'Slip sent to your printer app. Pair a Bluetooth printer under {0} to print directly.',
        printerMenu(),
      )
    : tr('Could not make the slip.')
}

/**
 * For a till that prints after each sale: on the receipt printer where one is saved; a shop that prints
 * whole sheets gets the print dialog. Gives a sentence when nothing came out. Nothing is handed to another
 * application, which would lie over the next sale.
 */
export async function printUnasked(sent: BillToSend): Promise<string | null> {
  const slip = await sendSlip(sent)
  const outcome = slip?.outcome
  if (outcome?.ok) return null
  if (outcome && outcome.reason !== 'unavailable') return failureText(outcome)
  if (isThermal(sent.format)) {
    return tr('No receipt printer is connected. Menu › Printer finds one.')
  }
  return (await printPdf(sent)) || null
}

export const printBill = (sent: BillToSend): Promise<string> =>
  isThermal(sent.format) && (sent.hasPrinter || drawnBy(sent) === null)
    ? printSlip(sent)
    : printPdf(sent)

export async function shareLink(sent: BillToSend, serverId: string): Promise<void> {
  const link = await createShareLink(serverId, sent.format, 'INVOICE', sent.template)
  const number = sent.displayNumber || tr('Invoice')
  const text = `${number} — ${formatPaise(sent.bill.totalPaise)}\n${link}`
  await shareText(fromShop(shopNameOf(sent.bill), text))
}
