/*
 * Lists RA bills and held retention across projects. Both start from the projects that the shop's
 * list gives, and take their money from the stands that `standsOf` works out per project. For the
 * page, rows are chosen and cut first, so that stands are worked out only for projects on the page
 * shown. The register has no paging, and its totals are summed from the rows it returns.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { RetentionRegister } from '#/desks/projects/types/project'
import type { RaListEntry } from '#/desks/projects/types/raBills'
import { type Page, pageOf } from '../../frame/pages'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { askedOf, figuresNow, retentionMoney, type Stand, standsNow, standsOf } from './money'
import { projects, type SavedProject } from './projects'
import { isLive, labelOf, raBills, type SavedRaBill } from './raBills'
import { clientOf, retentionDue } from './sentProject'

/**
 * With 'billed' a draft bill counts too, since only `invoiceId` is looked at. Any status besides
 * 'cancelled' and 'billed' picks the live RA bills that have no bill yet.
 */
function isAsked(ra: SavedRaBill, status: string | undefined): boolean {
  if (!status) return true
  if (status === 'cancelled') return !isLive(ra)
  return isLive(ra) && (ra.invoiceId !== null) === (status === 'billed')
}

function entryOf(
  shop: Shop,
  ra: SavedRaBill,
  project: SavedProject,
  stand: Stand | undefined,
): RaListEntry {
  const bill = ra.invoiceId === null ? null : bills(shop.whole).find(ra.invoiceId)
  return {
    id: ra.id,
    ra: labelOf(ra),
    number: ra.number,
    measuredOn: ra.measuredOn,
    status: ra.status,
    projectName: project.name,
    clientName: clientOf(shop, project),
    figures: figuresNow(shop, ra, bill, stand),
    invoice: bill && { status: bill.status },
  }
}

/** The RA bills of the projects that the asker sees, the newest first. */
export function raBillPage(
  shop: Shop,
  query: Record<string, string | undefined>,
): Page<RaListEntry> {
  const seen = new Map(
    projects(shop)
      .list()
      .map((project) => [project.id, project]),
  )
  // An empty `projectId` in the query becomes undefined, so it asks for all projects and not for
  // one with an empty id.
  const found = raBills(shop)
    .list({ where: { projectId: query.projectId || undefined }, newestFirst: true })
    .flatMap((ra) => {
      const project = seen.get(ra.projectId)
      return project && isAsked(ra, query.status) ? { ra, project } : []
    })
  // Cut only after the filter: an RA bill of an unseen project neither fills a place on the page
  // nor counts among the rows.
  const { items, pagination } = pageOf(query, found)
  const sites = new Set(items.map(({ project }) => project.id))
  const stands = new Map(
    [...sites].flatMap((id) => standsOf(shop, id)).map((stand) => [stand.ra.id, stand]),
  )
  return {
    items: items.map(({ ra, project }) => entryOf(shop, ra, project, stands.get(ra.id))),
    pagination,
  }
}

/** What each client has held back, as far as it was ever billed. */
export function retentionRegister(shop: Shop): RetentionRegister {
  const today = indiaDay(shop.db.now())
  const asked = askedOf(shop)
  const items = projects(shop)
    .list({ newestFirst: true })
    .flatMap((project) => {
      const { id, name, code, retentionDueOn } = project
      const money = retentionMoney(standsNow(standsOf(shop, id), asked))
      // Tests what was withheld, not what is held: a project whose retention has all come back
      // keeps its row, with the due state 'NONE'.
      if (money.retentionWithheldPaise === 0) return []
      return {
        projectId: id,
        name,
        code,
        clientName: clientOf(shop, project),
        dueState: retentionDue(money.retentionHeldPaise, retentionDueOn, today),
        withheldPaise: money.retentionWithheldPaise,
        releasedPaise: money.retentionReleasedPaise,
        heldPaise: money.retentionHeldPaise,
        dueOn: retentionDueOn,
      }
    })
  // Overdue is a part of held, not an addition: rows of 3,000 overdue and 2,000 due later give
  // 5,000 held and 3,000 overdue.
  const held = (rows: typeof items) => rows.reduce((sum, { heldPaise }) => sum + heldPaise, 0)
  return {
    items,
    totals: {
      heldPaise: held(items),
      overduePaise: held(items.filter(({ dueState }) => dueState === 'OVERDUE')),
    },
  }
}
