import type { FileFormat } from '#/books/reports/rules/reportTable'
import type { JobWork } from '#/desks/jobs/workers/client'
import type { PaperLanguage } from '#/i18n/languageOf'
import { trk } from '#/i18n/tr'
import type { Shop } from '#server/frame/shop'
import { ofShop, tableFile } from '../../reports/tableFile'

const STATUS: Readonly<Record<JobWork['status'], string>> = {
  OPEN: trk('jobs|Open'),
  CLOSED: trk('Closed'),
  CANCELLED: trk('Cancelled'),
}

const FACTS = [trk('No.'), trk('Worker'), trk('Job'), trk('Status')]
const MATERIAL = [trk('material|Given'), trk('Used'), trk('goods|Wastage'), trk('Handed back')]
const MONEY = [trk('wages|Labour'), trk('Paid'), trk('owed|Due')]

type Amount = 'issued' | 'used' | 'wastage' | 'returned' | 'pending'

const amounts = ({ units }: JobWork, of: Amount): string =>
  units.map((unit) => `${unit[of]} ${unit.unit}`).join(', ')

/** The register as a file, one row for each job. */
export const jobWorkFile = (
  shop: Shop,
  jobs: readonly JobWork[],
  format: FileFormat,
  { tr }: PaperLanguage,
): Promise<Response> =>
  tableFile(
    ofShop(shop, {
      title: tr('Job work register'),
      format,
      columns: [
        ...[...FACTS, ...MATERIAL, trk('Still held'), trk('Pieces')].map((label) => ({
          label: tr(label),
        })),
        ...MONEY.map((label) => ({ label: tr(label), money: true as const })),
      ],
      rows: jobs.map((job) => [
        job.number,
        job.workerName,
        job.title,
        tr(STATUS[job.status]),
        ...(['issued', 'used', 'wastage', 'returned', 'pending'] as const).map((of) =>
          amounts(job, of),
        ),
        job.pieces,
        job.labourPaise,
        job.paidPaise,
        job.duePaise,
      ]),
    }),
  )
