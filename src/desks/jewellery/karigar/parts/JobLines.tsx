/*
 * Draws the two lists of a karigar job: the metal given to him and the ornaments that came back.
 * Both map their lines into the same row, which takes the figures of the line as children and adds
 * what the lists share: fading, the reason of a struck line and the button that strikes it out.
 * The row sends the job id, the list's kind and the line id, so the kind has to name the list that
 * the line came from.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { tr, trc, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { type KarigarJob, type LineKind, voidKarigarLine } from '../client'

interface JobLinesProps {
  job: KarigarJob
  /** Whether a line may be struck out. */
  isOpen: boolean
}

export const IssueLines = ({ job, isOpen }: JobLinesProps) => (
  <>
    <Section>{tr('Metal given')}</Section>
    {job.issues.map((line) => (
      <JobLine key={line.id} job={job} kind="issues" line={line} isOpen={isOpen}>
        <KV
          label={`${fmtDay(line.issuedOn)} · ${line.purity}`}
          value={`${trf('{0} g', line.weightGrams)} (${tr('Fine')} ${line.fineGrams})`}
        />
        {line.takenOff && <KV label={tr('Taken off the stock of')} value={line.takenOff} />}
      </JobLine>
    ))}
  </>
)

/**
 * A receipt may have no description. An empty string then stands in for it, and trim() takes off
 * the space left behind, so that the label is the day alone.
 */
export const ReceiptLines = ({ job, isOpen }: JobLinesProps) => (
  <>
    <Section>{tr('Ornaments received')}</Section>
    {job.receipts.map((line) => (
      <JobLine key={line.id} job={job} kind="receipts" line={line} isOpen={isOpen}>
        <KV
          label={`${fmtDay(line.receivedOn)} ${line.description ?? ''}`.trim()}
          value={`${line.pieces} · ${trf('{0} g', line.netGrams)}`}
        />
        <KV label={tr('Metal returned')} value={trf('{0} g', line.scrapGrams)} />
        <KV label={trc('wages', 'Labour')} value={formatPaise(line.labourPaise)} />
      </JobLine>
    ))}
  </>
)

interface JobLineProps extends JobLinesProps {
  kind: LineKind
  /**
   * Asks for no more than striking out needs, so that an issue and a receipt both fit here.
   */
  line: { id: string; voided: boolean; voidReason?: string | null }
  children: ReactNode
}

/**
 * A voided line stays in the list at half opacity and loses its button, so it cannot be struck out
 * a second time from here. The reason stands outside the faded View and keeps its full strength.
 * The path in `sends` and the call in `send` are built from the same three values and have to go
 * on naming the same line.
 */
const JobLine = ({ job: { id }, kind, line, isOpen, children }: JobLineProps) => (
  <View style={{ gap: 4 }}>
    <View style={{ gap: 4, opacity: line.voided ? 0.5 : 1 }}>{children}</View>
    {line.voidReason ? <Body dim>{trf('Struck out: {0}', line.voidReason)}</Body> : null}
    {isOpen && !line.voided && (
      <CancelWithReason
        label={tr('Strike out')}
        question={tr('Why strike this line out?')}
        most={240}
        isQuiet
        sends={`POST /jewellery/karigar-jobs/${id}/${kind}/${line.id}/void`}
        doing={tr('give metal to karigars')}
        send={(reason, keyed) => voidKarigarLine(id, kind, line.id, reason, keyed)}
        onSaved={() => undefined}
      />
    )}
  </View>
)
