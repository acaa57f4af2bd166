/*
 * Gives one page of the project list, filtered by status and search text, with the number of RA
 * bills and the latest of them beside each project. Filtering is done on the whole list before it
 * is cut into pages, so the pagination counts matches only. The contract value shown includes
 * variations.
 */
import type { ProjectListEntry } from '#/desks/projects/types/project'
import { found, type Page, pageOf } from '../../frame/pages'
import type { Shop } from '../../frame/shop'
import { projects, type SavedProject } from './projects'
import { raLabel } from '#/desks/projects/rules/measures'
import { clientOf } from './sentProject'

/**
 * Here 'open' covers two statuses, a missing or empty value lets all through, and another value
 * has to equal the status exactly.
 */
const isAsked = ({ status }: SavedProject, asked: string | undefined): boolean =>
  asked === 'open' ? status === 'ACTIVE' || status === 'ON_HOLD' : !asked || status === asked

interface Measured {
  projectId: string
  bills: number
  latest: number
}

/**
 * Cancelled bills are left out of both figures, yet latest can exceed bills: with 1, 2 and 3
 * measured and 2 cancelled, bills is 2 and latest is 3. IS NOT also counts a record whose status
 * is null, which <> would drop.
 */
const measuredEach = (shop: Shop): ReadonlyMap<string, Measured> =>
  new Map(
    shop
      .rows<Measured>(
        `SELECT json_extract(data, '$.projectId') AS projectId, count(*) AS bills,
           max(json_extract(data, '$.no')) AS latest
         FROM records WHERE business_id = :business AND kind = 'raBill'
           AND json_extract(data, '$.status') IS NOT 'CANCELLED'
         GROUP BY projectId`,
      )
      .map((row) => [row.projectId, row]),
  )

/** The newest first. */
export function listProjects(
  shop: Shop,
  query: Record<string, string | undefined>,
): Page<ProjectListEntry> {
  // The client's name is looked up before the search, because the search covers it too.
  const shown = projects(shop)
    .list({ newestFirst: true })
    .filter((project) => isAsked(project, query.status))
    .map((project) => ({ project, clientName: clientOf(shop, project) }))
    .filter(({ project: { name, code, siteAddress, workOrderNo }, clientName }) =>
      found(query.search, name, code, clientName, siteAddress, workOrderNo),
    )
  const { items, pagination } = pageOf(query, shown)
  const measured = measuredEach(shop)
  return {
    pagination,
    items: items.map(({ project, clientName }) => {
      const { id, code, name, workOrderNo, status } = project
      // A project without a live RA bill has no row in the map: it shows 0 bills and a null
      // lastRa.
      const { bills = 0, latest } = measured.get(id) ?? {}
      return {
        id,
        code,
        name,
        clientName,
        workOrderNo,
        status,
        raBills: bills,
        lastRa: latest === undefined ? null : raLabel(latest),
        contractValuePaise: project.contractValuePaise + project.variationPaise,
      }
    }),
  }
}
