import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { mandiTds194q } from '#/desks/mandi/client'
import { TablesBlock } from '#/desks/mandi/parts/TablesBlock'
import { tds194qTable } from '#/desks/mandi/rules/committee/tds194q'
import { ReportBody } from '../reports/ReportBody'

/** Which buyers may cut tax from what they pay this year. */
export const TdsView = () => (
  <ReportBody load={mandiTds194q} rows={5}>
    {(year) =>
      year.rows.length === 0 ? (
        <Note>{tr('No buyer has bought from you this year.')}</Note>
      ) : (
        <TablesBlock items={[tds194qTable(year)]} />
      )
    }
  </ReportBody>
)
