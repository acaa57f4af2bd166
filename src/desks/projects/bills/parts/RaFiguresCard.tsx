/*
 * Shows what an unsaved measurement would come to, from the state of a server preview handed in by
 * the parent. Figures picks one of several views, and the first that applies wins: nothing typed,
 * offline, failed, not there yet, and last the figures with their problems and warnings.
 */
import { tr } from '#/i18n/tr'
import { whyFailed } from '#/ui/compact/whyFailed'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Words } from '#/ui/Words'
import { warningWords } from '../rules/raForm'
import { Problems } from './Problems'
import { RaFiguresLines } from './RaFiguresLines'
import type { RaPreviewState } from './useRaPreview'

interface RaFiguresCardProps {
  state: RaPreviewState
  isTyped: boolean
  online: boolean
}

/** The bill that a measurement makes, before it is saved. */
export const RaFiguresCard = (props: RaFiguresCardProps) => (
  <>
    <Section>{tr('This RA bill, as it will be billed')}</Section>
    <Card gap={5}>
      <Figures {...props} />
    </Card>
  </>
)

function Figures({ state, isTyped, online }: RaFiguresCardProps) {
  // The error is tested before the preview, so figures from an earlier answer are not shown beside
  // a failure. `again` is the way out of that state.
  const { preview, error, isAsking, again } = state
  if (!isTyped) return <Words>{tr('Type the quantity to date on the lines measured.')}</Words>
  if (!online) {
    return (
      <Words>
        {tr('The figures come from the server: this phone keeps the measurement until then.')}
      </Words>
    )
  }
  if (error !== undefined) {
    return (
      <>
        <Words tone="danger">{whyFailed(error, '')}</Words>
        <Btn kind="ghost" label={tr('Try again')} onPress={again} />
      </>
    )
  }
  // Loading rows stand for a request under way. The sentence covers the gap in which there is
  // neither a preview, an error nor a request.
  if (!preview) return isAsking ? <LoadingRows rows={2} /> : <Words>{tr('Working it out…')}</Words>
  // Problems and warnings are shown even when no figures came. Warnings are objects, so their JSON
  // text serves as the key, and two equal warnings would clash.
  const { problems, warnings, figures, totals, retentionBps, escalation } = preview
  return (
    <>
      <Problems of={problems} />
      {warnings.map((warning) => (
        <Words key={JSON.stringify(warning)} tone="warning">
          {warningWords(warning)}
        </Words>
      ))}
      {figures && totals && (
        <RaFiguresLines
          figures={figures}
          retentionBps={retentionBps}
          taxPaise={totals.totalTaxPaise}
          escalation={escalation}
        />
      )}
    </>
  )
}
