import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { listFleetHireBills } from '../client'
import { HireForm } from './HireForm'
import { HireRow } from './HireRow'
import { Rows } from './Rows'
import { useRunner } from './useRunner'
import { Waiting } from './Waiting'

/** What hired lorries cost, and what of it is paid. */
export function HireBills() {
  const bills = useLoad(listFleetHireBills)
  const runner = useRunner(bills.reload)
  const [made, setMade] = useState(0)
  return (
    <>
      <Note>
        {tr(
          'A hire bill is for a hired (market) lorry: the hire agreed, the advance, the balance, where to pay the owner and the TDS. Paying it makes an expense.',
        )}
      </Note>
      <Waiting load={bills} />
      {bills.data?.items.length === 0 && <Note>{tr('No hire bills yet.')}</Note>}
      <Rows items={bills.data?.items}>
        {(bill) => <HireRow key={bill.id} bill={bill} runner={runner} onPaid={bills.reload} />}
      </Rows>
      <Section>{tr('New hire bill')}</Section>
      <HireForm
        // The year's hire of an owner counts for his next one.
        asked={made}
        onMade={async () => {
          setMade((count) => count + 1)
          await bills.reload()
        }}
      />
    </>
  )
}
