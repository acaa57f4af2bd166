import {
  adds,
  changes,
  deskKeep,
  does,
  keptList,
  type KeptList,
  rewrites,
  type Written,
} from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'
import type { BoqLineBody, ContractProject, ProjectBody } from '../types/project'
import type {
  ClientDeductions,
  SecurityBody,
  SecurityDeposit,
  Settlement,
  SitePhoto,
  SitePhotoBody,
  Tender,
  TenderBody,
  TenderMove,
  WastageBody,
  WastageEntry,
} from '../types/works'
import { runOutOf } from '../works/rules/runOut'
import type { EscalationFormula } from './escalation'
import { boqAsTyped, newProject } from './offlineProject'
import type { ProjectStep } from './steps'

const projects = keptList<ContractProject>({
  route: '/contract-projects',
  fits: ({ status, name, code, clientName, workOrderNo }, asked) =>
    (asked['status'] === 'open'
      ? status === 'ACTIVE' || status === 'ON_HOLD'
      : isAsked(asked['status'], status)) &&
    hasWords(asked['search'], name, code, clientName, workOrderNo),
})

/** An emptied retention is the business's own again, which the server knows. */
const projectTold = ({ body, known }: Written<Partial<ProjectBody>>) => {
  const { retentionBps, ...told } = body
  const client = known(body.contactId)
  return {
    ...told,
    ...(typeof retentionBps === 'number' && { retentionBps }),
    ...(client && { clientName: client.name }),
  }
}

interface AdvanceBody {
  amountPaise: number
  receivedOn?: string
}

interface RaBody {
  measuredOn: string
  certifiedOn?: string
  lines: readonly { boqLineId: string; cumulativeQty: string }[]
  notes?: string
  isFinal?: boolean
}

interface RaBill extends Omit<RaBody, 'lines'> {
  id: string
  projectId: string
  number: string
  ra: string
  status: string
  lines?: readonly RaBody['lines'][number][]
}

const raBills = keptList<RaBill>({
  route: '/contract-ra-bills',
  fits: ({ projectId }, asked) => isAsked(asked['projectId'], projectId),
})

/** A change sends what was measured to date on the lines that were typed. */
const remeasured = ({ id, body: { lines, ...sent } }: Written<RaBody>) => [
  changes(raBills, id, sent),
  changes(raBills, id, (now) =>
    now.lines
      ? {
          lines: now.lines.map((line) => ({
            ...line,
            ...lines.find(({ boqLineId }) => boqLineId === line.boqLineId),
          })),
        }
      : {},
  ),
]

/** What belongs to one project stands in a list of its own: "/contract-projects/7/photos". */
const ownList = <Row extends { id: string }>(projectId: string, name: string): KeptList<Row> => ({
  route: `/contract-projects/${projectId}/${name}`,
  one: `/contract-projects/${name}`,
  fits: () => true,
})

/** The same records by their ids alone, in whichever project's list they stand. */
const everywhere = <Row extends { id: string }>(name: string): KeptList<Row> => ({
  route: `/contract-projects/${name}`,
  also: [`/contract-projects/{id}/${name}`],
  fits: () => true,
})

interface SheetRow {
  boqLineId: string
  particulars: string
  nos?: string
  length?: string
  breadth?: string
  height?: string
}

interface SheetBody {
  measuredOn: string
  notes?: string
  rows: readonly SheetRow[]
}

interface Sheet extends SheetBody {
  id: string
  number: string
  status: string
  editable: boolean
  rowCount: number
  signedByName?: string | null
  signedByRole?: string | null
  signedOn?: string | null
  cancelReason?: string | null
}

const sheets = everywhere<Sheet>('measurements')

const sheetTold = ({ rows, ...sent }: SheetBody) => ({
  ...sent,
  rows: rows.map((row, place) => ({ ...row, rowNo: place + 1 })),
  rowCount: rows.length,
})

interface VariationBody {
  orderedOn: string
  title: string
  reason?: string
  clientRef?: string
  lines: readonly object[]
}

interface Variation extends VariationBody {
  id: string
  number: string
  status: string
  valuePaise: number
  decidedByName?: string | null
  decisionNote?: string | null
}

const variations = everywhere<Variation>('variations')

interface WorkerBody {
  name: string
  skill?: string
  phone?: string
  dailyWagePaise: number
  otHourPaise?: number | null
}

interface Worker extends WorkerBody {
  id: string
  isActive: boolean
}

const workers = keptList<Worker>({
  route: '/contract-projects/labour/workers',
  fits: () => true,
})

interface Mark {
  workerId: string
  halfDays: number
  otMinutes: number
}

interface Muster {
  entries: readonly (Mark & { day: string; onSheet: boolean })[]
}

interface WageSheet {
  id: string
  weekFrom: string
  status: string
  workers: number
  netPaise: number
  paidOn?: string | null
  cancelReason?: string | null
}

const wageSheets = everywhere<WageSheet>('wage-sheets')

const photos = everywhere<SitePhoto>('photos')

interface Cancelled {
  reason: string
}

interface Book {
  id: string
  name: string
  kind: string
  authority?: string
  itemCount: number
  isActive: boolean
}

type BookBody = Pick<Book, 'name' | 'kind' | 'authority'> & { items: readonly object[] }

const bookTold = ({ items, ...book }: BookBody) => ({ ...book, itemCount: items.length })

const GOV = '/contract-projects/gov'
const books = keptList<Book>({ route: `${GOV}/rate-books`, fits: () => true })

const tenders = keptList<Tender>({ route: `${GOV}/tenders`, fits: () => true })

const tenderTold = (body: TenderBody, today: string) => {
  const { state, daysLeft } = runOutOf(body.lastDateOn, today)
  return { ...body, lastDateState: state, lastDateDaysLeft: daysLeft }
}

const securities = keptList<SecurityDeposit>({
  route: `${GOV}/securities`,
  fits: ({ status, projectId, tenderId }, asked) =>
    (asked['show'] === 'all' || status === 'HELD') &&
    isAsked(asked['projectId'], projectId) &&
    isAsked(asked['tenderId'], tenderId),
})

const held = (paise: number) =>
  rewrites<{ heldPaise: number }>(`${GOV}/securities`, ({ heldPaise }) => ({
    heldPaise: heldPaise + paise,
  }))

export const sites = deskKeep(['/contract-projects', '/contract-ra-bills'], {
  'POST /contract-projects': does<ProjectBody>((write) =>
    adds(projects, {
      ...newProject(write.body, write.day, write.answer('/contract-projects/settings')),
      ...projectTold(write),
    }),
  ),
  'PATCH /contract-projects/{id}': does<Partial<ProjectBody>>((write) =>
    changes(projects, write.id, projectTold(write)),
  ),
  'POST /contract-projects/{id}/status': does<{ status?: ProjectStep; note?: string }>(
    ({ id, body: { status, note } }) =>
      status ? changes(projects, id, { status, ...(note && { statusNote: note }) }) : [],
  ),
  'PUT /contract-projects/{id}/boq': does<{ lines: readonly BoqLineBody[] }>(
    ({ id, body: { lines }, find }) =>
      changes(projects, id, boqAsTyped(lines, find(projects, id)?.boq ?? [])),
  ),
  'POST /contract-projects/{id}/advance': does<AdvanceBody>(({ id, newId, day, body }) => {
    const { amountPaise, receivedOn: receivedAt = day } = body
    return changes(projects, id, ({ advances, figures }) => ({
      ...(advances && {
        advances: [...advances, { id: newId, amountPaise, receivedAt, refundVouchers: [] }],
      }),
      ...(figures && {
        figures: {
          ...figures,
          advanceReceivedPaise: (figures.advanceReceivedPaise ?? 0) + amountPaise,
          advanceLeftPaise: figures.advanceLeftPaise + amountPaise,
        },
      }),
    }))
  }),
  'PUT /contract-projects/{id}/escalation': does<{ formula: EscalationFormula | null }>(
    ({ id, body }) => changes(projects, id, { escalationFormula: body.formula }),
  ),
  'PUT /contract-projects/{id}/deductions': does<ClientDeductions>(({ id, body }) =>
    changes(projects, id, body),
  ),
  'PUT /contract-projects/{id}/completion': does<{
    completedOn: string
    defectLiabilityMonths: number
    note?: string
  }>(({ id, body: { note = null, ...sent } }) =>
    changes(projects, id, { ...sent, completionNote: note }),
  ),

  'POST /contract-projects/{id}/ra-bills': does<RaBody>(({ id, body }) =>
    adds(raBills, { ...body, projectId: id, number: '', ra: '', status: 'MEASURED' }),
  ),
  'PATCH /contract-ra-bills/{id}': does<RaBody>(remeasured),

  'POST /contract-projects/{id}/measurements': does<SheetBody>(({ id, body }) =>
    adds(ownList<Sheet>(id, 'measurements'), {
      ...sheetTold(body),
      number: '',
      status: 'DRAFT',
      editable: true,
    }),
  ),
  'PUT /contract-projects/measurements/{id}': does<SheetBody>(({ id, body }) =>
    changes(sheets, id, sheetTold(body)),
  ),
  'POST /contract-projects/measurements/{id}/sign': does<{
    signedByName: string
    signedByRole?: string
  }>(({ id, day, body: { signedByName, signedByRole } }) =>
    changes(sheets, id, {
      status: 'SIGNED',
      editable: false,
      signedByName,
      signedByRole: signedByRole ?? null,
      signedOn: day,
    }),
  ),
  'POST /contract-projects/measurements/{id}/cancel': does<Cancelled>(({ id, body }) =>
    changes(sheets, id, { status: 'CANCELLED', editable: false, cancelReason: body.reason }),
  ),

  'POST /contract-projects/{id}/variations': does<VariationBody>(({ id, body }) =>
    adds(ownList<Variation>(id, 'variations'), {
      ...body,
      number: '',
      status: 'DRAFT',
      valuePaise: 0,
    }),
  ),
  'PUT /contract-projects/variations/{id}': does<VariationBody>(({ id, body }) =>
    changes(variations, id, body),
  ),
  'POST /contract-projects/variations/{id}/decide': does<{
    decision: string
    decidedByName: string
    decisionNote?: string
  }>(({ id, body: { decision, decidedByName, decisionNote = null } }) =>
    changes(variations, id, { status: decision, decidedByName, decisionNote }),
  ),

  'POST /contract-projects/labour/workers': does<WorkerBody>(({ body }) =>
    adds(workers, { ...body, isActive: true }),
  ),
  'PATCH /contract-projects/labour/workers/{id}': does<Partial<Worker>>(({ id, body }) =>
    changes(workers, id, body),
  ),
  'PUT /contract-projects/{id}/muster': does<{ day: string; marks: readonly Mark[] }>(
    ({ id, body: { day, marks } }) =>
      rewrites<Muster>(`/contract-projects/${id}/muster`, ({ entries }, { from = '', to }) => {
        if (day < from || (to && day > to)) return {}
        const marked = new Set(marks.map(({ workerId }) => workerId))
        const others = entries.filter((one) => one.day !== day || !marked.has(one.workerId))
        return { entries: [...others, ...marks.map((mark) => ({ ...mark, day, onSheet: false }))] }
      }),
  ),
  'POST /contract-projects/{id}/wage-sheets': does<{ weekFrom: string }>(({ id, body }) =>
    // Who earned what in the week is reckoned by the server.
    adds(ownList<WageSheet>(id, 'wage-sheets'), {
      weekFrom: body.weekFrom,
      status: 'DRAFT',
      workers: 0,
      netPaise: 0,
    }),
  ),
  'POST /contract-projects/wage-sheets/{id}/pay': does<{ paidOn: string }>(({ id, body }) =>
    changes(wageSheets, id, { status: 'PAID', paidOn: body.paidOn }),
  ),
  'POST /contract-projects/wage-sheets/{id}/cancel': does<Cancelled>(({ id, body }) =>
    changes(wageSheets, id, { status: 'CANCELLED', cancelReason: body.reason }),
  ),

  'POST /contract-projects/{id}/wastage': does<WastageBody>(({ id, body }) =>
    adds(ownList<WastageEntry>(id, 'wastage'), { ...body, cancelled: false }),
  ),
  'POST /contract-projects/gov/wastage/{id}/cancel': does<Cancelled>(({ id, body }) =>
    changes(everywhere<WastageEntry>('wastage'), id, {
      cancelled: true,
      cancelReason: body.reason,
    }),
  ),
  'POST /contract-projects/{id}/photos': does<SitePhotoBody>(
    ({ id, body: { image: _image, ...photo } }) =>
      adds(ownList<SitePhoto>(id, 'photos'), { ...photo, number: '', status: 'TAKEN' }),
  ),
  'POST /contract-projects/gov/photos/{id}/cancel': does(({ id }) =>
    changes(photos, id, { status: 'CANCELLED' }),
  ),

  'POST /contract-projects/gov/rate-books': does<BookBody>(({ body }) =>
    adds(books, { ...bookTold(body), isActive: true }),
  ),
  'PUT /contract-projects/gov/rate-books/{id}': does<BookBody>(({ id, body }) =>
    changes(books, id, bookTold(body)),
  ),
  'POST /contract-projects/gov/rate-books/{id}/active': does<{ isActive: boolean }>(
    ({ id, body: { isActive } }) => changes(books, id, { isActive }),
  ),
  'POST /contract-projects/gov/tenders': does<TenderBody>(({ body, day }) =>
    adds(tenders, { ...tenderTold(body, day), updatedAt: '', status: 'PREPARING' }),
  ),
  'PUT /contract-projects/gov/tenders/{id}': does<TenderBody>(({ id, body, day }) =>
    changes(tenders, id, tenderTold(body, day)),
  ),
  'POST /contract-projects/gov/tenders/{id}/status': does<TenderMove>(({ id, body: { status } }) =>
    changes(tenders, id, { status }),
  ),
  'POST /contract-projects/gov/securities': does<SecurityBody>(({ body, day }) => {
    const { state, daysLeft } = runOutOf(body.validTill, day)
    return [
      adds(securities, { ...body, status: 'HELD', runOut: state, daysLeft }),
      held(body.amountPaise),
    ]
  }),
  'POST /contract-projects/gov/securities/{id}/settle': does<Settlement>(
    ({ id, body: { status, settledOn }, find }) => [
      changes(securities, id, { status, settledOn }),
      held(-(find(securities, id)?.amountPaise ?? 0)),
    ],
  ),
})
