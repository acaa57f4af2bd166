import { useCallback, useEffect, useRef, useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import type { Values } from '#/desks/kit/rules/form'
import { type DeskForm, useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import type { Keyed } from '#/net/requestHeaders'
import { useConnection } from '#/store/useConnection'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { createRaBill, getProject, getRaBill, updateRaBill } from '../../client'
import { Titled } from '../../parts/Titled'
import type { EscalationFormula } from '../../rules/escalation'
import type { ContractProject } from '../../types/project'
import type { RaBill, RaBillBody } from '../../types/raBills'
import {
  blockedWords,
  lineProblem,
  type RaFields,
  raFields,
  startOf,
  unbilledWords,
} from '../rules/raForm'
import { AdvanceShare } from './AdvanceShare'
import { EscalationNowRows } from './EscalationNowRows'
import { RaFiguresCard } from './RaFiguresCard'
import { RaLineCard } from './RaLineCard'
import { SignedQuantities } from './SignedQuantities'
import { type RaPreviewState, useRaPreview } from './useRaPreview'

interface RaFormProps {
  /** Empty where the RA bill says it. */
  projectId: string
  /** The RA bill that is measured anew. */
  raId?: string
  /** Where it leads to, if not back. */
  onSaved?: (bill: RaBill) => void
}

/** Measures one RA bill: what stands by now, and what the client keeps of it. */
export function RaForm({ projectId, raId, onSaved }: RaFormProps) {
  const load = useLoad(async () => {
    const ra = raId ? await getRaBill(raId) : null
    return { ra, project: await getProject(ra?.projectId ?? projectId) }
  }, [projectId, raId])
  return (
    <Answer load={load}>
      {({ ra, project }) => {
        if (ra && !ra.editable) {
          return <Note>{tr('Only the latest RA bill with no bill yet can be changed.')}</Note>
        }
        return <Measure key={project.id} project={project} ra={ra} onSaved={onSaved} />
      }}
    </Answer>
  )
}

interface MeasureProps {
  project: ContractProject
  ra: RaBill | null
  onSaved: ((bill: RaBill) => void) | undefined
}

type Form = DeskForm<RaFields>

/** What is typed so far, as it would be sent. */
function bodyOf({ values }: Form): RaBillBody {
  const { measuredOn, lines, certifiedOn, notes, isFinal, escalation } = values
  const { advanceRecoveredPaise, liquidatedDamagesPaise } = values
  return {
    measuredOn: measuredOn ?? todayIso(),
    lines: lines ?? [],
    ...(certifiedOn && { certifiedOn }),
    ...(advanceRecoveredPaise && { advanceRecoveredPaise }),
    ...(liquidatedDamagesPaise && { liquidatedDamagesPaise }),
    ...(notes && { notes }),
    ...(isFinal && { isFinal }),
    ...(escalation && { escalation }),
  }
}

const isAmount = (typed: string): boolean => typed.trim() === '' || rupeesToPaise(typed) !== null

/** As it was before anything was measured anew. */
const billedBefore = ({ abstract }: ContractProject, ra: RaBill | null) =>
  abstract.map((line) => {
    const own = ra?.lines.find(({ boqLineId }) => boqLineId === line.boqLineId)
    return own ? { ...line, billedToDate: own.previousQty } : line
  })

/** A longer list stands folded: hundreds of open lines would hold up a phone for seconds. */
const MOST_OPEN = 10

function Measure({ project, ra, onSaved }: MeasureProps) {
  const { online } = useConnection()
  const formula = (ra?.escalationFormula ?? project.escalationFormula) || null
  const [abstract] = useState(() => billedBefore(project, ra))
  const [fields] = useState(() => raFields(abstract, formula))
  const [answer, setAnswer] = useState<RaPreviewState | null>(null)
  const blocked = blockedWords(project, ra === null)

  const form: Form = useDeskForm({
    sends: ra
      ? (`PATCH /contract-ra-bills/${ra.id}` as const)
      : (`POST /contract-projects/${project.id}/ra-bills` as const),
    fields,
    start: ra ? startOf(ra) : { measuredOn: todayIso() },
    began: ra?.updatedAt,
    doing: tr('measure RA bills'),
    send: ({ isFinal, ...sent }: Partial<Values<RaFields>>, keyed: Keyed) => {
      // Unmarked, a final bill is none any more. Nothing needed is missing: the form has seen to it.
      const body = { ...sent, ...(isFinal !== undefined && { isFinal: isFinal === true }) }
      return ra
        ? updateRaBill(ra.id, body as Partial<RaBillBody>, keyed)
        : createRaBill(project.id, body as RaBillBody, keyed)
    },
    check({ measuredOn, certifiedOn, lines }) {
      if (blocked) return blocked
      if (certifiedOn && measuredOn && certifiedOn < measuredOn) {
        return tr('The certification day cannot be before the day the work was measured.')
      }
      if (online) {
        const [problem] = answer?.preview?.problems ?? []
        return problem ? serverSentence(problem, tr, trf) : null
      }
      // Without the server the phone's own rules decide.
      const unbilled = ra ? null : unbilledWords(project)
      if (unbilled) return unbilled
      const wrong = (lines ?? []).flatMap(({ boqLineId, cumulativeQty }) => {
        const line = abstract.find((one) => one.boqLineId === boqLineId)
        const problem = line && lineProblem(line, cumulativeQty, project.overrunBps)
        return problem ? `${trf('Quantity to date on line {0}', line.lineNo)}: ${problem}` : []
      })
      return wrong[0] ?? null
    },
    tell: ({ ra: label }) => label,
    onSaved,
  })

  const [advance, damages] = [
    form.of('advanceRecoveredPaise'),
    form.of('liquidatedDamagesPaise'),
  ].map(({ value }) => isAmount(value))
  const body = bodyOf(form)
  const isReadable = Boolean(advance && damages)
  const state = useRaPreview(project.id, ra?.id, isReadable ? body : { ...body, lines: [] })
  if (answer?.preview !== state.preview) setAnswer(state)

  const isTyped = body.lines.length > 0
  return (
    <>
      <Card>
        <Titled
          title={
            ra
              ? trf('Change {0} — {1}', ra.ra, project.name)
              : trf('New RA bill — {0}', project.name)
          }
          sub={[project.code, project.clientName].filter(Boolean).join(' · ')}
        />
      </Card>
      {blocked && <Note>{blocked}</Note>}
      <Days form={form} />
      {!ra && abstract.length > 0 && (
        <SignedQuantities
          projectId={project.id}
          abstract={abstract}
          onFill={(signed) => {
            const typed = form.of('lines')
            typed.onChange({ ...typed.value, ...signed })
          }}
        />
      )}
      <Work
        form={form}
        abstract={abstract}
        overrunBps={ra ? null : project.overrunBps}
        state={state}
        isLocked={blocked !== null || form.busy}
      />
      <Kept
        form={form}
        project={project}
        state={state}
        formula={formula}
        isWrong={!advance}
        body={isTyped && isReadable ? { ...body, ...(ra && { raBillId: ra.id }) } : null}
      />
      <RaFiguresCard state={state} isTyped={isTyped} online={online} />
      <FormFoot
        form={form}
        label={state.isAsking && isTyped ? tr('Working it out…') : tr('Save RA bill')}
        guide="projects.saveRa"
        disabled={online && isTyped && isReadable && (state.isAsking || state.error !== undefined)}
      />
      <Note>
        {tr(
          'Saving keeps the measurement. Make the bill from the RA bill: it is a draft for you to check and issue.',
        )}
      </Note>
    </>
  )
}

function Days({ form }: { form: Form }) {
  const measured = form.of('measuredOn')
  const certified = form.of('certifiedOn')
  const isWrong = certified.value !== '' && certified.value < measured.value
  return (
    <Card gap={4}>
      <DatePick {...measured} onChange={(day) => measured.onChange(day || todayIso())} />
      <DatePick {...certified} />
      {isWrong && (
        <Words tone="danger">
          {tr('The certification day cannot be before the day the work was measured.')}
        </Words>
      )}
    </Card>
  )
}

interface WorkProps {
  form: Form
  abstract: ContractProject['abstract']
  /** Null for a change: the server knows what it may be. */
  overrunBps: number | null
  state: RaPreviewState
  isLocked: boolean
}

function Work({ form, abstract, overrunBps, state, isLocked }: WorkProps) {
  const { value: typed, onChange } = form.of('lines')
  // The cards keep it for good: a key typed into one line draws that line alone.
  const latest = useRef({ typed, onChange })
  useEffect(() => {
    latest.current = { typed, onChange }
  })
  const type = useCallback((boqLineId: string, text: string) => {
    const now = latest.current
    now.onChange({ ...now.typed, [boqLineId]: text })
  }, [])
  const worked = new Map(state.preview?.lines.map((line) => [line.boqLineId, line]))
  if (abstract.length === 0) {
    return (
      <Note>
        {tr(
          'Add the bill of quantities first: the work, its unit, the contract quantity and the rate.',
        )}
      </Note>
    )
  }
  return (
    <GuideAnchor id="projects.measure">
      {abstract.map((line) => {
        const text = typed[line.boqLineId] ?? ''
        const now = worked.get(line.boqLineId)
        return (
          <RaLineCard
            key={line.boqLineId}
            line={line}
            typed={text}
            before={now?.previousQty ?? line.billedToDate}
            thisQty={now?.thisQty}
            problem={overrunBps === null ? undefined : lineProblem(line, text, overrunBps)}
            isOpen={abstract.length <= MOST_OPEN}
            isLocked={isLocked}
            onType={type}
          />
        )
      })}
    </GuideAnchor>
  )
}

interface KeptProps {
  form: Form
  project: ContractProject
  state: RaPreviewState
  formula: EscalationFormula | null
  isWrong: boolean
  body: Parameters<typeof AdvanceShare>[0]['body']
}

/** What goes off the bill, and what prices add to it. */
function Kept({ form, project, state, formula, isWrong, body }: KeptProps) {
  const left = state.preview?.advanceLeftPaise ?? project.figures.advanceLeftPaise
  const isFinal = form.of('isFinal')
  const now = form.of('escalation')
  return (
    <Card gap={4}>
      <TextBox {...form.of('advanceRecoveredPaise')} example="" />
      <Words tone={isWrong ? 'danger' : 'quiet'}>
        {trf('Left to recover: {0}', formatPaise(left))}
      </Words>
      <AdvanceShare
        projectId={project.id}
        body={body}
        onShare={(paise) => form.put({ advanceRecoveredPaise: paise })}
      />
      <TextBox {...form.of('liquidatedDamagesPaise')} example="" />
      <Words tone="quiet">
        {tr('The client deducts this from what he pays. The GST on the bill is not reduced.')}
      </Words>
      <ToggleRow
        label={tr('This is the final bill')}
        sub={tr('After the final bill no more RA bills are measured, unless it is cancelled.')}
        value={isFinal.value}
        onChange={isFinal.onChange}
      />
      {formula && <EscalationNowRows formula={formula} value={now.value} onChange={now.onChange} />}
      <Boxes of={form} names={['notes']} />
    </Card>
  )
}
