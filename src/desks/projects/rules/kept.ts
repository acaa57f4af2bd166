/*
 * Describes what each write on projects and RA bills changes in the lists and records that are
 * kept, without waiting for the server's own figures. The kept lists come first, each with its
 * route and a test of whether a record fits what was asked; the table in sites then ties every
 * write to effects on them. New records come from adds, known ones are altered by changes, and
 * answers that are no plain list go through rewrites. What only the server can reckon is left
 * blank, zero or as it was.
 */
import {
  adds,
  changes,
  deskKeep,
  does,
  keptList,
  type KeptList,
  type Query,
  rewrites,
  type Written,
} from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'
import type { AbstractLine, BoqLineBody, ContractProject, ProjectBody } from '../types/project'
import type { RaBill, RaBillBody } from '../types/raBills'
import type { MusterMark, VariationList } from '../types/site'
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
import { contractMoney } from './contractMoney'
import type { EscalationFormula } from './escalation'
import { milliText, rowQtyMilli, thisBillQty } from './measures'
import { boqAsTyped, newProject } from './offlineProject'
import type { ProjectStep } from './steps'
import { addDays } from './wages'

const projects = keptList<ContractProject>({
  route: '/contract-projects',
  // "open" is no status of its own but stands for ACTIVE and ON_HOLD together; other values are
  // compared with the status itself. The search must fit as well.
  fits: ({ status, name, code, clientName, workOrderNo }, asked) =>
    (asked['status'] === 'open'
      ? status === 'ACTIVE' || status === 'ON_HOLD'
      : isAsked(asked['status'], status)) &&
    hasWords(asked['search'], name, code, clientName, workOrderNo),
})

/** An emptied retention is the business's own again, which the server knows. */
const projectTold = ({ body, known }: Written<Partial<ProjectBody>>) => {
  // Taken out first and put back only as a number, so null does not overwrite the kept rate. Zero
  // is a number and does get through.
  const { retentionBps, ...told } = body
  // The body carries only the contact's id. If that contact is not known here, clientName is left
  // out and not blanked.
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
  source: string
}

const raBills = keptList<RaBill>({
  route: '/contract-ra-bills',
  // Cancelled is tested before the invoice, so a cancelled bill that still has one is not listed
  // as billed.
  fits: ({ projectId, status, invoice }, asked) =>
    isAsked(
      asked['status'],
      status === 'CANCELLED' ? 'cancelled' : invoice ? 'billed' : 'unbilled',
    ) &&
    // A list says of which project its bills are, and not of each.
    (!projectId || isAsked(asked['projectId'], projectId)),
})

/** What was measured, under the names of its lines. What it comes to is worked out by the server. */
const measured = (lines: RaBillBody['lines'], abstract: readonly AbstractLine[]): RaBill['lines'] =>
  lines.flatMap(({ boqLineId, cumulativeQty }) => {
    const line = abstract.find((one) => one.boqLineId === boqLineId)
    // Without its line in the abstract there is no name, unit or rate to show, so the typed line
    // is left out. A project that is not kept has an empty abstract, and its bill then starts with
    // no lines.
    if (!line) return []
    const { lineNo, description, unit, ratePaise, billedToDate: previousQty } = line
    // What was billed before comes from the abstract under the name billedToDate and becomes this
    // line's previousQty.
    const thisQty = thisBillQty(cumulativeQty, previousQty) ?? '0'
    return {
      boqLineId,
      lineNo,
      description,
      unit,
      ratePaise,
      previousQty,
      thisQty,
      cumulativeQty,
    }
  })

/**
 * Works even when the project is not kept: names and lines are then empty. The caller sets
 * projectId again from the path, so the bill belongs to its project in that case too.
 */
const newRaBill = (project: ContractProject | undefined, body: RaBillBody) => ({
  projectId: project?.id ?? '',
  project: { name: project?.name ?? '' },
  clientName: project?.clientName ?? null,
  updatedAt: '',
  ra: '',
  number: '',
  status: 'MEASURED',
  measuredOn: body.measuredOn,
  certifiedOn: body.certifiedOn ?? null,
  isFinal: body.isFinal ?? false,
  notes: body.notes ?? null,
  lines: measured(body.lines, project?.abstract ?? []),
  retentionBps: project?.retentionBps ?? 0,
  advanceRecoveredPaise: body.advanceRecoveredPaise ?? 0,
  liquidatedDamagesPaise: body.liquidatedDamagesPaise ?? 0,
  advanceAppliedPaise: 0,
  // It has no number yet by which it could be changed.
  editable: false,
  cancellable: false,
})

/** A change sends the lines as they are measured now; what they come to is no longer what the server said. */
function remeasured({ id, body: { lines, ...sent }, find }: Written<Partial<RaBillBody>>) {
  // Undefined means the field was not sent and leaves the kept amount alone; null means it was
  // emptied and becomes 0 below.
  const { advanceRecoveredPaise, liquidatedDamagesPaise } = sent
  // The path names only the bill, so the project is reached through the kept bill.
  const before = find(raBills, id)
  const project = before && find(projects, before.projectId)
  const known = new Map(before?.lines?.map((line) => [line.boqLineId, line]))
  // Stays undefined when the write has no lines, and the kept lines are then not touched. An empty
  // list does replace them.
  const now = lines?.flatMap((typed) => {
    const line = known.get(typed.boqLineId)
    if (!line) return measured([typed], project?.abstract ?? [])
    // A line already on the bill keeps its own previousQty, and the typed quantity replaces the
    // old one. Only a line new to the bill takes its earlier quantity from the project's abstract.
    return { ...line, ...typed, thisQty: thisBillQty(typed.cumulativeQty, line.previousQty) ?? '0' }
  })
  return changes(raBills, id, {
    ...sent,
    // Emptied, they are none.
    ...(advanceRecoveredPaise !== undefined && {
      advanceRecoveredPaise: advanceRecoveredPaise ?? 0,
    }),
    ...(liquidatedDamagesPaise !== undefined && {
      liquidatedDamagesPaise: liquidatedDamagesPaise ?? 0,
    }),
    ...(now && { lines: now }),
    draft: null,
  } as Partial<RaBill>)
}

/** What belongs to one project stands in a list of its own: "/contract-projects/7/photos". */
const ownList = <Row extends { id: string }>(projectId: string, name: string): KeptList<Row> => ({
  route: `/contract-projects/${projectId}/${name}`,
  one: `/contract-projects/${name}`,
  // The route already names the project, so there is nothing left to sort out by.
  fits: () => true,
})

/** The same records by their ids alone, in whichever project's list they stand. */
const everywhere = <Row extends { id: string }>(name: string): KeptList<Row> => ({
  route: `/contract-projects/${name}`,
  also: [`/contract-projects/{id}/${name}`],
  // Writes such as signing or cancelling give the record's id and no project, hence the pattern
  // with {id} in place of a certain project.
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

/**
 * A sheet as it is listed. It starts as an editable DRAFT; signing or cancelling it sets editable
 * to false together with the status, and both must move at once.
 */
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

/** The rows with the lines of the bill of quantities that they belong to, and what each comes to. */
const sheetTold = ({ body: { rows, ...sent }, holderOf }: Written<SheetBody>) => ({
  ...sent,
  rows: rows.map((row, place) => {
    // A changed sheet comes with its own id and not its project's, so the project is found by the
    // line that the row measures. If none is kept, the row stays, with an empty description and
    // unit.
    const project = holderOf(projects, row.boqLineId)
    const line = project?.boq?.find(({ id }) => id === row.boqLineId)
    const { lineNo, description = '', unit = '' } = line ?? {}
    // A row whose quantity cannot be reckoned counts as 0 and does not stop the others.
    const qty = milliText(rowQtyMilli(row) ?? 0)
    // Rows are numbered anew from 1 in the order sent, so taking out the second of three makes the
    // third number 2.
    return { ...row, rowNo: place + 1, lineNo, description, unit, qty }
  }),
  rowCount: rows.length,
})

interface VariationBody {
  orderedOn: string
  title: string
  reason?: string
  clientRef?: string
  lines: readonly object[]
}

/**
 * Until the server has priced its lines, a new variation stands at valuePaise 0, and a changed one
 * keeps the value it had.
 */
interface Variation extends VariationBody {
  id: string
  number: string
  status: string
  valuePaise: number
  decidedByName?: string | null
  decidedOn?: string | null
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

/**
 * A mark is known by its day and its worker together; the muster write relies on that pair to
 * replace marks.
 */
interface Muster {
  entries: readonly (MusterMark & { day: string; onSheet: boolean })[]
}

/**
 * Covers seven days with both ends counted: from 2026-12-21 the week runs to 2026-12-27. Days,
 * lines and sums start empty.
 */
interface WageSheet {
  id: string
  weekFrom: string
  weekTo: string
  number: string
  status: string
  workers: number
  days: readonly string[]
  grid: object
  lines: readonly object[]
  earnedPaise: number
  deductionPaise: number
  netPaise: number
  paidOn?: string | null
  cancelReason?: string | null
}

const wageSheets = everywhere<WageSheet>('wage-sheets')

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

/**
 * The rates themselves are not kept with the book, only how many there are. Sending a book anew
 * therefore sets the count again.
 */
const bookTold = ({ items, ...book }: BookBody) => ({ ...book, itemCount: items.length })

const GOV = '/contract-projects/gov'
const books = keptList<Book>({ route: `${GOV}/rate-books`, fits: () => true })

const tenders = keptList<Tender>({ route: `${GOV}/tenders`, fits: () => true })

const tenderTold = (body: TenderBody, today: string) => {
  // Reckoned from the day of the write, and again whenever the tender is sent anew, since a new
  // last date changes both values.
  const { state, daysLeft } = runOutOf(body.lastDateOn, today)
  return { ...body, lastDateState: state, lastDateDaysLeft: daysLeft }
}

/**
 * The part that a security just typed and one already kept have in common, so that held can take
 * either.
 */
type Surety = Pick<SecurityDeposit, 'amountPaise' | 'projectId' | 'tenderId'>

/**
 * Used for the list and for its sum alike, so both count the same securities for a given question.
 */
const isOfAsked = ({ projectId, tenderId }: Surety, asked: Query): boolean =>
  isAsked(asked['projectId'], projectId) && isAsked(asked['tenderId'], tenderId)

const securities = keptList<SecurityDeposit>({
  route: `${GOV}/securities`,
  // Unless all are asked for, only HELD ones fit, so a security leaves the usual list once its
  // status changes.
  fits: (security, asked) =>
    (asked['show'] === 'all' || security.status === 'HELD') && isOfAsked(security, asked),
})

/** Each project and tender has a sum of its own, beside that of all. */
const held = (security: Surety, times: 1 | -1) =>
  rewrites<{ heldPaise: number }>(`${GOV}/securities`, ({ heldPaise }, asked) =>
    isOfAsked(security, asked) ? { heldPaise: heldPaise + times * security.amountPaise } : {},
  )

export const sites = deskKeep(['/contract-projects', '/contract-ra-bills'], {
  'POST /contract-projects': does<ProjectBody>((write) =>
    adds(projects, {
      ...newProject(write.body, write.day, write.answer('/contract-projects/settings')),
      ...projectTold(write),
    }),
  ),
  'PATCH /contract-projects/{id}': does<Partial<ProjectBody>>((write) => {
    const { id, body, find } = write
    const { contractValuePaise: signedPaise } = body
    // Other fields do not touch the contract's figures, so the project alone is changed.
    if (signedPaise === undefined) return changes(projects, id, projectTold(write))
    // A project may be kept without figures. None are made up for it then; the other fields still
    // change.
    const figures = find(projects, id)?.figures
    // The list of variations repeats the contract value and has to move with the project. With
    // ₹2,00,000 newly signed and ₹15,000 of variations, it shows ₹2,15,000.
    return [
      changes(projects, id, {
        ...projectTold(write),
        ...(figures && { figures: { ...figures, ...contractMoney(signedPaise, figures) } }),
      }),
      rewrites<VariationList>(`/contract-projects/${id}/variations`, ({ variationPaise }) => ({
        originalContractValuePaise: signedPaise,
        contractValuePaise: signedPaise + variationPaise,
      })),
    ]
  }),
  'POST /contract-projects/{id}/status': does<{ status?: ProjectStep; note?: string }>(
    ({ id, body: { status, note } }) =>
      status
        ? changes(projects, id, {
            status,
            ...(note && { statusNote: note }),
            ...(status === 'ACTIVE' && { completedOn: null, completionNote: null }),
          })
        : [],
  ),
  'PUT /contract-projects/{id}/boq': does<{ lines: readonly BoqLineBody[] }>(
    ({ id, body: { lines }, find }) =>
      changes(projects, id, boqAsTyped(lines, find(projects, id)?.boq ?? [])),
  ),
  'POST /contract-projects/{id}/advance': does<AdvanceBody>(({ id, newId, day, body }) => {
    // The body calls the day receivedOn but the kept advance calls it receivedAt. If none was
    // given, the day of the write is used.
    const { amountPaise, receivedOn: receivedAt = day } = body
    // Built from the project as it stands, because an advance adds to the earlier ones: ₹50,000
    // received and ₹30,000 left become ₹70,000 and ₹50,000 after another ₹20,000. The list and the
    // figures are each changed only where they are kept.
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
    /**
     * A note that is not sent becomes null and so clears an earlier one. The status is not changed
     * here; that is a write of its own.
     */
    completedOn: string
    defectLiabilityMonths: number
    note?: string
  }>(({ id, body: { note = null, ...sent } }) =>
    changes(projects, id, { ...sent, completionNote: note }),
  ),

  'POST /contract-projects/{id}/ra-bills': does<RaBillBody>(({ id, body, find }) =>
    adds(raBills, { ...newRaBill(find(projects, id), body), projectId: id }),
  ),
  'PATCH /contract-ra-bills/{id}': does<Partial<RaBillBody>>(remeasured),

  'POST /contract-projects/{id}/measurements': does<SheetBody>((write) =>
    adds(ownList<Sheet>(write.id, 'measurements'), {
      ...sheetTold(write),
      number: '',
      status: 'DRAFT',
      editable: true,
    }),
  ),
  'PUT /contract-projects/measurements/{id}': does<SheetBody>((write) =>
    changes(sheets, write.id, sheetTold(write)),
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
    /**
     * The decision is taken over as the status word for word, so both must use the same values.
     */
    decision: string
    decidedByName: string
    decidedOn?: string
    decisionNote?: string
  }>(({ id, day, body: { decision, decidedByName, decidedOn = day, decisionNote = null } }) =>
    changes(variations, id, { status: decision, decidedByName, decidedOn, decisionNote }),
  ),

  'POST /contract-projects/labour/workers': does<WorkerBody>(({ body }) =>
    adds(workers, { ...body, isActive: true }),
  ),
  'PATCH /contract-projects/labour/workers/{id}': does<Partial<Worker>>(({ id, body }) =>
    changes(workers, id, body),
  ),
  'PUT /contract-projects/{id}/muster': does<{ day: string; marks: readonly MusterMark[] }>(
    ({ id, body: { day, marks } }) =>
      rewrites<Muster>(`/contract-projects/${id}/muster`, ({ entries }, { from = '', to }) => {
        // Days are compared as text, which gives the right order for dates written year first. An
        // empty from lies before every day and a missing to sets no end; an answer for a span
        // without this day stays as it is.
        if (day < from || (to && day > to)) return {}
        const marked = new Set(marks.map(({ workerId }) => workerId))
        // Removes just the marks about to be replaced. Marking a worker twice on one day leaves
        // one entry, and workers not in this write keep theirs.
        const others = entries.filter((one) => one.day !== day || !marked.has(one.workerId))
        return { entries: [...others, ...marks.map((mark) => ({ ...mark, day, onSheet: false }))] }
      }),
  ),
  'POST /contract-projects/{id}/wage-sheets': does<{ weekFrom: string }>(({ id, body }) =>
    // Who earned what in the week is reckoned by the server.
    adds(ownList<WageSheet>(id, 'wage-sheets'), {
      weekFrom: body.weekFrom,
      weekTo: addDays(body.weekFrom, 6) ?? body.weekFrom,
      number: '',
      status: 'DRAFT',
      workers: 0,
      days: [],
      grid: {},
      lines: [],
      earnedPaise: 0,
      deductionPaise: 0,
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
    rewrites<{ items: readonly SitePhoto[] }>('/contract-projects/{id}/photos', ({ items }) => ({
      items: items.filter((photo) => photo.id !== id),
    })),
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
    // The list shows these as runOut and daysLeft, counted from the day of the write.
    const { state, daysLeft } = runOutOf(body.validTill, day)
    // The sum held stands beside the list in the same answer and does not follow from adding a
    // row, so it is raised separately.
    return [adds(securities, { ...body, status: 'HELD', runOut: state, daysLeft }), held(body, 1)]
  }),
  'POST /contract-projects/gov/securities/{id}/settle': does<Settlement>(
    ({ id, body: { status, settledOn }, find }) => {
      // The settlement names neither amount nor project, so both come from the kept security.
      const security = find(securities, id)
      // Settling ₹50,000 lowers the sum of its project, its tender and the whole by that much. If
      // the security is not kept, its amount is unknown and the sums are left alone.
      return [
        changes(securities, id, { status, settledOn }),
        ...(security ? [held(security, -1)] : []),
      ]
    },
  ),
})
