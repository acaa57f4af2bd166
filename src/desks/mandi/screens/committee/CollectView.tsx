import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { mandiCollectionList } from '#/desks/mandi/client'
import { TablesBlock } from '#/desks/mandi/parts/TablesBlock'
import { collectionTables } from '#/desks/mandi/rules/committee/collectionTables'
import { ReportBody } from '../reports/ReportBody'

/** Which buyers to collect from today. */
export const CollectView = () => (
  <ReportBody load={mandiCollectionList}>
    {(list) => (
      <>
        <Card gap={6}>
          <KV label={tr('Overdue')} value={formatPaise(list.totals.overduePaise)} />
          <KV label={tr('Due today')} value={formatPaise(list.totals.dueTodayPaise)} />
          <KV strong label={tr('Interest')} value={formatPaise(list.totals.interestPaise)} />
        </Card>
        {list.parties.length === 0 ? (
          <Note>{tr('No buyer owes anything on a mandi bill.')}</Note>
        ) : (
          <TablesBlock items={collectionTables(list)} />
        )}
      </>
    )}
  </ReportBody>
)
