/*
 * Holds the state that the commission views share: the period, the loaded sheet, the chosen view,
 * the person whose bills are shown and the row being paid. Both views get the same period and
 * sheet, so switching between them keeps the dates. A member who is refused the whole sheet gets
 * their own commission instead.
 */
import { useState } from 'react'
import { useOpenRow } from '#/desks/kit/useOpenRow'
import { usePeriod } from '#/desks/kit/usePeriod'
import { tr } from '#/i18n/tr'
import { is403, isModuleOff } from '#/net/refusals'
import { Chips } from '#/ui/doc/Chips'
import { useLoad } from '#/ui/page/useLoad'
import { ByBill } from './ByBill'
import { BySalesman } from './BySalesman'
import { getCommission } from './client'
import { MyCommission } from './MyCommission'
import { PaidOut } from './PaidOut'
import { PaySheet } from './PaySheet'

type View = 'person' | 'bill'

/** What salesmen earn, and what of it is still to be paid. */
export function GarmentsCommission() {
  const period = usePeriod()
  const { range, key } = period
  // While range is null no loader is passed. The key, not the range object, decides when to load
  // again.
  const people = useLoad(range && (() => getCommission(range)), [key])
  const [view, setView] = useState<View>('person')
  const [personId, setPersonId] = useState<string | null>(null)
  const [paying, setPaying] = useOpenRow(people.data?.items, ({ userId }) => userId)

  // A module that is switched off also counts as a refusal, but stays here so that its error is
  // shown. Keep this return below the hooks, which must run in the same order on each render.
  if (is403(people.error) && !isModuleOff(people.error)) return <MyCommission />
  return (
    <>
      <Chips<View>
        options={[
          ['person', tr('By person')],
          ['bill', tr('By bill')],
        ]}
        value={view}
        onChange={setView}
      />
      {view === 'person' ? (
        <BySalesman
          period={period}
          people={people}
          onBills={(row) => {
            setPersonId(row.userId)
            setView('bill')
          }}
          onPay={setPaying}
        />
      ) : (
        <ByBill period={period} people={people} userId={personId} onPerson={setPersonId} />
      )}
      <PaidOut people={people.data?.items ?? []} />
      {paying && <PaySheet row={paying} onClose={() => setPaying(null)} />}
    </>
  )
}
