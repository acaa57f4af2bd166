import type { FileFormat } from '#/books/reports/rules/reportTable'
import type { JobWork } from '#/desks/jobs/workers/client'
import type { Shop } from '#server/frame/shop'
import { ofShop, tableFile } from '../../reports/tableFile'

const STATUS: Readonly<Record<JobWork['status'], string>> = {
  OPEN: 'Open',
  CLOSED: 'Closed',
  CANCELLED: 'Cancelled',
}

type Amount = 'issued' | 'used' | 'wastage' | 'returned' | 'pending'

const amounts = ({ units }: JobWork, of: Amount): string =>
  units.map((unit) => `${unit[of]} ${unit.unit}`).join(', ')

/** The register as a file, one row for each job. */
export const jobWorkFile = (
  shop: Shop,
  jobs: readonly JobWork[],
  format: FileFormat,
): Promise<Response> =>
  tableFile(
    ofShop(shop, {
      title: 'Job work register',
      format,
      columns: [
        ...['No.', 'Worker', 'Job', 'Status'].map((label) => ({ label })),
        ...['Given', 'Used', 'Wastage', 'Handed back', 'Still held'].map((label) => ({ label })),
        { label: 'Pieces' },
        ...['Labour', 'Paid', 'Due'].map((label) => ({ label, money: true as const })),
      ],
      rows: jobs.map((job) => [
        job.number,
        job.workerName,
        job.title,
        STATUS[job.status],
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
