import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { DATA_WAIVER_TEXT, LOCK_CODE_PRINT_TEXT } from '#/desks/jobs/rules/jobCardTexts'
import { wordsOf } from '#/desks/jobs/rules/jobWords'
import { indiaDay } from '#/billing/indiaDay'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business'
import { pdfOf } from '../papers/browserPaper'
import { type Row, rowsHtml } from '../papers/rowsHtml'
import type { Job } from './jobs'
import { sentJob } from './sentJob'

const STYLE = `@page { size: A5; margin: 12mm; } body { font: 13px sans-serif; }
h1 { font-size: 1.4em; } table { border-collapse: collapse; width: 100%; margin: 10px 0; }
td { padding: 5px 8px 5px 0; border-bottom: 1px solid #ddd; vertical-align: top; } .n { text-align: right; }
.sign { display: flex; justify-content: space-between; margin-top: 48px; }`

const money = (paise: number | null | undefined): string | null =>
  paise ? formatPaise(paise) : null

function cardRows(shop: Shop, job: Saved<Job>): Row[] {
  const { estimatePaise, advancePaise, linesTotalPaise, lines, ...told } = sentJob(shop, job)
  return [
    ['Promised day', job.dueDate && dayDigits(job.dueDate)],
    ['Km reading', job.kmReading?.toString()],
    ['Insurer', [told.insurerName, told.insuranceClaimNo].filter(Boolean).join(', ')],
    ...Object.entries(job.measurements ?? {}),
    ...lines.map(({ sourceName, quantity, unit, lineTotalPaise }): Row => [
      `${sourceName} × ${[quantity, unit].filter(Boolean).join(' ')}`,
      formatPaise(lineTotalPaise),
    ]),
    ['Parts and labour', money(linesTotalPaise)],
    ['Estimate told to the customer', money(estimatePaise)],
    ['Advance paid', money(advancePaise)],
    ['Note', job.notes],
  ]
}

const notesOf = ({ sealedLockCode, dataWaiverAt }: Job): string =>
  [sealedLockCode && LOCK_CODE_PRINT_TEXT, dataWaiverAt && DATA_WAIVER_TEXT]
    .flatMap((line) => (line ? `<p>${escapeHtml(line)}</p>` : []))
    .join('')

/** The card that goes with the work, or the challan for whoever carries the thing to it and back. */
export function jobPaper(shop: Shop, job: Saved<Job>, kind: 'card' | 'challan'): Response {
  const { tradeName, legalName, address, gstin, industryType } = businessOf(shop)
  const words = wordsOf(industryType ?? null, job.kind)
  const { customerName, customerPhone } = sentJob(shop, job)
  const rows: readonly Row[] = [
    ['Job no.', job.number],
    ['Date', dayDigits(indiaDay(job.createdAt))],
    ['Customer', [customerName, customerPhone].filter(Boolean).join(', ')],
    [words.item, job.itemName],
    [words.serial, job.serialNo],
    [words.problem, job.problem],
    [words.accessories, job.accessories],
    [words.technician, job.technician],
    ...(kind === 'card' ? cardRows(shop, job) : []),
  ]
  const shopLines = [address, gstin && `GSTIN ${gstin}`]
    .flatMap((line) => (line ? `<div>${escapeHtml(line)}</div>` : []))
    .join('')
  const name = escapeHtml(tradeName || legalName)
  const [title, notes] =
    kind === 'card'
      ? ['Job card', notesOf(job)]
      : ['Delivery challan', '<p>For repair or job work. Not for sale.</p>']
  return pdfOf(`<!doctype html><html><head><meta charset="utf-8"><style>${STYLE}</style></head>
<body><b>${name}</b>${shopLines}<h1>${title}</h1><table>${rowsHtml(rows)}</table>${notes}
<div class="sign"><span>Customer</span><span>For ${name}</span></div></body></html>`)
}
