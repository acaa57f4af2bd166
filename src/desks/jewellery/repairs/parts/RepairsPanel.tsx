/*
 * Lists the repair tickets, either open or delivered, and offers the intake form to those who may
 * write. The chosen status feeds both the reading and the question given to Register, so the two
 * must change together. Each ticket is drawn by its own card, which carries the further steps.
 */
import { useState } from 'react'
import { Register } from '#/desks/kit/Register'
import { useMayKeep } from '#/desks/jewellery/useMayKeep'
import { tr, trc } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { repairs } from '../client'
import { NewRepair } from './NewRepair'
import { RepairCard } from './RepairCard'

/** Customers' pieces that are being mended, and those that went back. */
export function RepairsPanel() {
  // One answer decides both whether the add form exists and whether the cards show their buttons.
  const mayWrite = useMayKeep()
  // Saving a new ticket sets this back to OPEN, so someone who was looking at delivered pieces
  // lands on the list for open ones.
  const [status, setStatus] = useState<'OPEN' | 'DELIVERED'>('OPEN')
  return (
    <Register
      read={() => repairs(status)}
      question={[status]}
      offline={tr('This needs the internet.')}
      top={
        <>
          <Body style={{ marginBottom: 8 }}>
            {tr(
              'Take in a piece for repair, polish or resizing: weight in, estimate, promised day and delivery. Repair of jewellery is a service with 18 percent GST.',
            )}
          </Body>
          <Chips
            options={[
              ['OPEN', trc('repair', 'Open')],
              ['DELIVERED', trc('repair', 'Delivered')],
            ]}
            value={status}
            onChange={setStatus}
          />
        </>
      }
      {...(mayWrite && {
        add: {
          label: tr('Take in a piece'),
          form: <NewRepair onSaved={() => setStatus('OPEN')} />,
        },
      })}
      empty={{
        title: tr('No repair tickets'),
        body: tr('Take a piece in and it shows here until it is delivered.'),
      }}
      renderEntry={(ticket) => <RepairCard key={ticket.id} ticket={ticket} mayWrite={mayWrite} />}
    />
  )
}
