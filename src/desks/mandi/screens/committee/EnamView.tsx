import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { mandiEnam } from '#/desks/mandi/client'
import { ReportBody } from '../reports/ReportBody'

/** The national market has no link yet: its registers are keyed in by hand. */
export const EnamView = () => (
  <>
    <Section>{tr('e-NAM link')}</Section>
    <Card gap={8}>
      <Words>
        {tr('Connect your arrivals and sales with e-NAM, where your market trades on it.')}
      </Words>
      <ReportBody load={mandiEnam} rows={1}>
        {() => <Words>{tr('Available after registration')}</Words>}
      </ReportBody>
      <Btn label={tr('Send to e-NAM')} disabled />
      <Words>
        {tr(
          'Until then, save the Aamad and jins register and the Sale register as CSV or Excel to key them into the e-NAM portal.',
        )}
      </Words>
    </Card>
  </>
)
