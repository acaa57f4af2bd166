import { z } from 'zod'
import { fileFormat } from '#server/core/reports/askedFile'
import { ofShop, tableFile } from '#server/core/reports/tableFile'
import { area } from '#server/frame/area'
import { everyMember } from '#server/frame/rights'

const MOST_COLUMNS = 60
const MOST_ROWS = 50_000

const row = z.array(z.union([z.string(), z.number(), z.null()])).max(MOST_COLUMNS)

const table = z.object({
  title: z.string().max(200),
  subtitle: z.string().max(500).optional(),
  note: z.string().max(2000).optional(),
  columns: z
    .array(z.object({ label: z.string().max(100), money: z.literal(true).optional() }))
    .min(1)
    .max(MOST_COLUMNS),
  rows: z.array(row).max(MOST_ROWS),
  totals: row.optional(),
  format: fileFormat,
})

export const answers = area({
  answers: {
    // It tells nothing that was not sent, so whoever may see a table may have it as a file.
    'POST /insights/render': everyMember(
      ({ shop, body }) => tableFile(ofShop(shop, body(table))),
      (_, file) => file,
    ),
  },
})
