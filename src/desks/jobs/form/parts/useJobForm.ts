import { useMemo, useState } from 'react'
import { type DeskForm, useDeskForm } from '#/desks/kit/useDeskForm'
import type { PartyPick } from '#/documents/parts/partyPick'
import { useProductNames } from '#/documents/parts/useProductNames'
import type { ServerDocLine } from '#/documents/rules/savedLine'
import { mayOrderAt } from '#/documents/server-bills/mayChangeDraft'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { alert } from '#/platform/alert'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { createJobOrder, updateJobOrder } from '../../client'
import { materialRowsOf } from '../../kinds/rules/materials'
import { useJobWords } from '../../parts/useJobWords'
import { type JobBoxes, jobBoxesOf } from '../../rules/jobBoxes'
import type { JobOrder } from '../../rules/jobOrder'
import { type JobKind, kindsFor, onlyKind } from '../../rules/kindsFor'
import { JOB_FIELDS, type JobFields, type JobStart, startOfJob } from '../rules/fields'
import { bodyOfJob, newJobOf } from '../rules/jobBody'
import { type JobParts, linesOfParts, NO_PARTS, partsOf } from '../rules/jobParts'
import { jobProblem } from '../rules/jobProblem'
import type { MeasureRow } from '../rules/measurements'

export interface JobFormState {
  form: DeskForm<JobFields>
  boxes: JobBoxes
  words: ReturnType<typeof useJobWords>
  /** Those that the shop takes, where a job may be of several. */
  kinds: readonly JobKind[]
  /** The parts and labour as they stand; null until the names of the saved ones are known. */
  parts: JobParts | null
  nameOf: NameOf | null
  chooseCustomer: (customer: PartyPick) => void
  /** Measures that were saved for the customer are in the form now. */
  takeMeasures: (rows: readonly MeasureRow[]) => void
  /** A service package was put on the job, at the prices that the shop has given it. */
  takePackage: (lines: readonly ServerDocLine[]) => void
  /** What the server says of a venue that is taken. */
  clash: string | null
}

type NameOf = (key: string) => { name: string; unit: string } | undefined

/** One job that is written or changed, whatever the trade. */
export function useJobForm(
  existing: JobOrder | undefined,
  said: JobStart | undefined,
  onSaved: (job: JobOrder) => void,
): JobFormState {
  const trade = useTrade()
  const sections = useSections()
  const kinds = trade === 'services' ? kindsFor(trade, sections) : []
  const names = useProductNames()
  const [clash, setClash] = useState<string | null>(null)
  const [packed, setPacked] = useState<readonly ServerDocLine[]>([])
  const [taken, takeMeasures] = useState<readonly MeasureRow[]>([])
  const [start] = useState(() => ({
    ...startOfJob(existing, {
      kind: existing ? (existing.kind ?? null) : onlyKind(trade, sections),
      materials: materialRowsOf(
        existing?.materials,
        (id) => existing?.materialsUsed?.find(({ productId }) => productId === id)?.name,
      ),
    }),
    ...said,
  }))

  async function sending(save: () => Promise<JobOrder>): Promise<JobOrder> {
    try {
      return await save()
    } catch (error) {
      const isTaken = error instanceof ApiError && codeOf(error.details) === 'VENUE_TAKEN'
      if (isTaken) setClash(error.message)
      throw error
    }
  }
  const shared = { fields: JOB_FIELDS, start, tell: ({ number }: JobOrder) => number, onSaved }
  const boxesFor = (kind: JobKind | null) => jobBoxesOf(trade, kind)
  const form = useDeskForm({
    ...shared,
    sends: existing ? (`PATCH /job-orders/${existing.id}` as const) : 'POST /job-orders',
    record: existing?.id ?? 'new',
    began: existing?.updatedAt,
    doing: existing ? tr('change jobs') : tr('take jobs'),
    send: (body, keyed, values) =>
      sending(() =>
        existing
          ? updateJobOrder(
              existing.id,
              bodyOfJob(body, boxesFor(values.kind), values.dueDate ?? ''),
              keyed,
            )
          : createJobOrder(newJobOf(body, values, boxesFor(values.kind)), keyed),
      ),
  })
  const { values } = form
  const boxes = boxesFor(values.kind)
  const words = useJobWords(values.kind)

  const nameOf = useMemo<NameOf | null>(() => (names && ((key) => names.get(key))) || null, [names])
  const saved = useMemo(
    () => (existing?.lines.length ? nameOf && partsOf(existing.lines, nameOf) : NO_PARTS),
    [existing?.lines, nameOf],
  )
  /** With another customer, the saved measures of the one before go: the cloth would be cut for him. */
  const chooseCustomer = (customer: PartyPick) => {
    const isOther = customer.serverId !== values.customer?.serverId
    const isTaken = ({ label, value }: MeasureRow) =>
      taken.some((row) => row.label === label && row.value === value)
    const measurements = values.measurements?.map((row) =>
      isTaken(row) ? { ...row, value: '' } : row,
    )
    form.put({ customer, ...(isOther && taken.length > 0 && { measurements }) })
    if (isOther) takeMeasures([])
  }
  const save = async () => {
    const problem = jobProblem(values, {
      boxes,
      itemWord: words.item,
      problemWord: words.problem,
      // One from before the shop had chosen its sections goes on without a kind, or is given one.
      needsKind: !existing && kinds.length > 0 && values.kind === null,
      unread: (name) => form.of(name).problem,
    })
    if (problem) return alert(problem.title, problem.text)
    const lines = values.parts && linesOfParts(values.parts)
    const agreed = [...(existing?.lines ?? []), ...packed]
    const isAllowed =
      !lines?.ok || (await mayOrderAt(values.customer?.name ?? '', lines.value, agreed))
    if (isAllowed) form.save()
  }
  return {
    form: { ...form, save: () => void save() },
    boxes,
    words,
    kinds,
    parts: values.parts ?? saved,
    nameOf,
    chooseCustomer,
    takeMeasures,
    takePackage: (lines) => setPacked((before) => [...before, ...lines]),
    clash,
  }
}
