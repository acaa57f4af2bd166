/*
 * Shows the bills and job orders of one vehicle, found by its registration number. Two values
 * carry the flow: the text being typed, and the number being shown, which alone drives the server
 * read. Pressing Show or the keyboard's search key copies the first into the second, and Answer
 * hands the loaded history to Found. Typing by itself therefore reads nothing.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { getVehicleHistory, type VehicleHistory } from '../client'
import { regNoReady } from '../rules/reminder'
import { Answer } from '#/desks/kit/Answer'
import { useInputs } from '#/desks/kit/Desk'
import { useVisitState } from '#/desks/kit/useVisitState'
import type { VehiclesInputs } from '#/desks/vehicles/routes'
import { BillCard } from './BillCard'
import { JobCard } from './JobCard'
import { offlineWords } from './offlineWords'

/** All that was ever done to a vehicle, by its number. */
export function History() {
  const { online } = useConnection()
  const { regNo = '' } = useInputs<VehiclesInputs['garage']>()
  // A number that comes with the route is looked up at once, but only if regNoReady accepts it.
  // One that is too short leaves this empty and still lands in the box below, so the user can
  // finish it.
  const [shown, setShown] = useVisitState('vehicle', () => (regNoReady(regNo) ? regNo.trim() : ''))
  const [typed, setTyped] = useState(shown || regNo)
  // With no number to show the loader is null, so there is nothing to read. A new value of shown
  // is what starts the next read.
  const history = useLoad(shown ? () => getVehicleHistory(shown) : null, [shown])
  const isReady = regNoReady(typed)
  const show = () => {
    if (!isReady) return
    // Setting the same number again would change no state and so read nothing, which is why a
    // repeated press reloads instead. With GJ01AB1234 on screen, typing it with a space behind it
    // still counts as the same number, since both sides are trimmed.
    if (typed.trim() === shown) void history.reload()
    else setShown(typed.trim())
  }
  return (
    <>
      <Input
        placeholder={tr('Vehicle no. (e.g. GJ01AB1234)')}
        name={tr('Vehicle no.')}
        autoCapitalize="characters"
        maxLength={20}
        returnKeyType="search"
        value={typed}
        onChangeText={setTyped}
        onSubmitEditing={show}
      />
      {typed.trim() !== '' && !isReady && (
        <Body dim>{tr('Type at least 4 letters or digits of the vehicle number.')}</Body>
      )}
      <BtnRow>
        <Btn flex={1} label={tr('Show')} disabled={!isReady || !online} onPress={show} />
      </BtnRow>
      {!shown && <Note>{tr('Type a vehicle number to see every bill and job order for it.')}</Note>}
      <Answer
        load={history}
        rows={3}
        offline={offlineWords()}
        refused={tr(
          'Vehicle history is part of the Workshop section. Switch it on in Your business to use it.',
        )}
      >
        {(found) => <Found history={found} />}
      </Answer>
    </>
  )
}

function Found({ history }: { history: VehicleHistory }) {
  const { regNo, make, model, bills, jobs } = history
  // The empty state stands in for the whole page only when both lists are empty. If just one is,
  // its section stays and carries a note of its own.
  if (bills.length === 0 && jobs.length === 0) {
    return (
      <EmptyState
        of="car"
        title={tr('No bills for this vehicle yet')}
        body={tr('Bills that name this vehicle number show here.')}
      />
    )
  }
  return (
    <>
      <Card gap={4}>
        <Body strong>{regNo}</Body>
        <Body dim>{[make, model].filter(Boolean).join(' ') || tr('Make and model not saved')}</Body>
      </Card>
      <Section>{tr('BILLS')}</Section>
      {bills.length === 0 && <Note>{tr('No bills for this vehicle yet')}</Note>}
      {bills.map((bill) => (
        <BillCard key={bill.id} bill={bill} />
      ))}
      <Section>{tr('JOB ORDERS')}</Section>
      {jobs.length === 0 && <Note>{tr('No job orders for this vehicle.')}</Note>}
      {jobs.map((job) => (
        <JobCard key={job.id} job={job} />
      ))}
    </>
  )
}
