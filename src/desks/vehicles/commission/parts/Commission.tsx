/*
 * Puts together the commission screen: a form to set rates, the saved rates, then the sheet for
 * the picked period with its leaderboard. People, rates and sheet are loaded apart from one
 * another, and the period affects only the sheet. CommissionCard reports a tapped row back through
 * two callbacks, which fill the state that opens either the limit sheet or the payment. Paying
 * ends in settleCommission, which sends PAID with a source when one is given and ADJUSTED
 * otherwise.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Answer } from '#/desks/kit/Answer'
import { Removable } from '#/desks/kit/Removable'
import { useOpenRow } from '#/desks/kit/useOpenRow'
import { usePeriod } from '#/desks/kit/usePeriod'
import {
  type CommissionRow,
  deleteMechanicRate,
  getMechanicCommission,
  listMechanicRates,
  settleCommission,
} from '#/desks/vehicles/client'
import { pct } from '#/settings/business/rules/percent'
import { useConnection } from '#/store/useConnection'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { PayCommission } from '#/desks/kit/PayCommission'
import { CommissionCard } from './CommissionCard'
import { Leaderboard } from './Leaderboard'
import { LimitSheet } from './LimitSheet'
import { RateForm } from './RateForm'
import { usePeople } from './usePeople'

/** What the people earn who bring customers, and what of it is still to be paid. */
export function Commission() {
  const { online } = useConnection()
  const { isMason, people } = usePeople()
  const { range, key, picker } = usePeriod()
  const rates = useLoad(listMechanicRates)
  // While there is no range yet, useLoad gets the falsy range in place of a loader, so
  // getMechanicCommission is never called without dates. The key is the dependency that stands for
  // the picked period.
  const sheet = useLoad(range && (() => getMechanicCommission(range)), [key])
  // Holds the row itself as it was when tapped, unlike paying, which is tied to the items of the
  // loaded sheet by contactId.
  const [limited, setLimited] = useState<CommissionRow | null>(null)
  const [paying, setPaying] = useOpenRow(sheet.data?.items, ({ contactId }) => contactId)
  // Of somebody who is not among the people any more.
  const unknown = isMason ? tr('Mason / contractor') : tr('Mechanic')

  // No people yet means still loading, whereas an empty list means that nobody is tagged and the
  // screen explains how to do so. Both returns come after the hooks, which must run in the same
  // order on every render.
  if (!people) return <LoadingRows rows={4} />
  if (people.length === 0) {
    return (
      <Card>
        <Body dim>
          {isMason
            ? tr('Tag a customer as mason or contractor in Customers.')
            : tr('Tag a customer as mechanic in Customers.')}
        </Body>
      </Card>
    )
  }
  return (
    <>
      {!online && <Note tone="warning">{tr('You are offline — this needs the internet.')}</Note>}
      <Section>{tr('Commission')}</Section>
      <RateForm people={people} />
      <Answer load={rates}>
        {({ items }) => (
          <Removable
            items={items}
            none={tr('No commission rates yet.')}
            asks={tr('Remove this rate?')}
            sends="DELETE /auto/mechanic-rates"
            remove={deleteMechanicRate}
            wordsOf={({ contactId, rateBps }) => ({
              title: people.find(({ id }) => id === contactId)?.name ?? unknown,
              right: pct(rateBps),
            })}
          />
        )}
      </Answer>
      {picker}
      <Answer load={sheet}>
        {(answer) => (
          <>
            <CommissionCard sheet={answer} onLimit={setLimited} onSettle={setPaying} />
            <Section>{isMason ? tr('Mason leaderboard') : tr('Mechanic leaderboard')}</Section>
            <Leaderboard sheet={answer} isMason={isMason} />
          </>
        )}
      </Answer>
      {limited && <LimitSheet row={limited} onClose={() => setLimited(null)} />}
      {paying && (
        <PayCommission
          title={tr('Commission due')}
          record={paying.contactId}
          name={paying.name}
          duePaise={paying.duePaise}
          hasKhata
          sends="POST /auto/commission/settle"
          pay={(paid, keyed) => settleCommission(paying.contactId, paid, keyed)}
          onClose={() => setPaying(null)}
        />
      )}
    </>
  )
}
