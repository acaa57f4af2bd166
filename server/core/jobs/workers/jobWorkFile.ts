/*
 * Lays job-work jobs out as a table file, one row a job, and gives it back as a response. The jobs
 * come in ready made, with their quantities already written as text, so no sums are done here.
 * Headings and cells are matched by place alone: the ten plain words, then the three money words,
 * stand in the same order as the values of a row.
 */
import type { FileFormat } from '#/books/reports/rules/reportTable'
import type { JobWork } from '#/desks/jobs/workers/client'
import type { PaperLanguage } from '#/i18n/languageOf'
import type { Shop } from '#server/frame/shop'
import { ofShop, tableFile } from '../../reports/tableFile'

const statusWords = ({ tr }: PaperLanguage): Readonly<Record<JobWork['status'], string>> => ({
  OPEN: tr('jobs|Open'),
  CLOSED: tr('Closed'),
  CANCELLED: tr('Cancelled'),
})

/**
 * A word added or moved here needs the same change in the row that jobWorkFile builds.
 */
const factWords = ({ tr }: PaperLanguage): string[] => [
  tr('No.'),
  tr('Worker'),
  tr('Job'),
  tr('Status'),
  tr('material|Given'),
  tr('Used'),
  tr('goods|Wastage'),
  tr('Handed back'),
  tr('Still held'),
  tr('Pieces'),
]

const moneyWords = ({ tr }: PaperLanguage): string[] => [
  tr('wages|Labour'),
  tr('Paid'),
  tr('owed|Due'),
]

type Amount = 'issued' | 'used' | 'wastage' | 'returned' | 'pending'

/**
 * Amounts in different units cannot be added up, so one cell lists them side by side, such as "5
 * KG, 2 MTR".
 */
const amounts = ({ units }: JobWork, of: Amount): string =>
  units.map((unit) => `${unit[of]} ${unit.unit}`).join(', ')

/** The register as a file, one row for each job. */
export const jobWorkFile = (
  shop: Shop,
  jobs: readonly JobWork[],
  format: FileFormat,
  language: PaperLanguage,
): Promise<Response> =>
  tableFile(
    ofShop(shop, {
      title: language.tr('Job work register'),
      format,
      columns: [
        ...factWords(language).map((label) => ({ label })),
        ...moneyWords(language).map((label) => ({ label, money: true as const })),
      ],
      rows: jobs.map((job) => [
        job.number,
        job.workerName,
        job.title,
        statusWords(language)[job.status],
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
