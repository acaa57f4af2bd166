/*
 * Shows how many customers hold containers, how many are out and the deposit held for them, above
 * a standing note about GST.
 */
import { formatPaise } from '#/billing/units'
import { useAside } from '#/desks/kit/useAside'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { emptiesSummary } from '../client'

/** The list below says it where nothing can be read. */
export function Totals() {
  // While there is no data the card is left out and the note still shows, so a failed read does
  // not put zeros on the screen.
  const data = useAside(emptiesSummary)
  return (
    <>
      {data && (
        <Card gap={4}>
          <KV label={tr('Customers holding containers')} value={String(data.customersHolding)} />
          <KV label={tr('Containers out')} value={String(data.containersHeld)} />
          <KV strong label={tr('Deposit held')} value={formatPaise(data.depositHeldPaise)} />
        </Card>
      )}
      <Note>
        {tr(
          'A deposit that is held is not a sale and carries no GST. If a customer keeps the container, you are told what to do about the tax.',
        )}
      </Note>
    </>
  )
}
