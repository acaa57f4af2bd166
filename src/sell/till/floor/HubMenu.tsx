/*
 * Lists the actions from `inputs.menu` in a sheet, under one line about the phone's state. A
 * companion seat is told which counter it is joined to and that it makes no bills, whether or not
 * it is online; other seats read their online state there.
 */
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Sheet } from '#/ui/surfaces/Sheet'
import { Words } from '../parts/Words'
import type { FloorHubInputs } from './FloorHub'

/** Who works with the floor tools, and what else can be done on this phone. */
export function HubMenu({ inputs, onClose }: { inputs: FloorHubInputs; onClose: () => void }) {
  const { counterName, staffName, seat, online, menu } = inputs
  const status = () => {
    if (seat.kind === 'companion') {
      const counter = seat.counterLabel || tr('the counter')
      return trf('This phone is joined to {0}. It does not make bills.', counter)
    }
    return online ? tr('Online') : tr('Offline — sales are kept on this phone')
  }
  return (
    <Sheet
      visible
      title={[counterName, staffName].filter(Boolean).join(' · ') || tr('Menu')}
      onClose={onClose}
    >
      <Words>{status()}</Words>
      {menu.map(({ label, onPress }) => (
        <Btn
          key={label}
          kind="ghost"
          label={label}
          onPress={() => {
            // The order matters: closing comes first, so that an entry which opens something in
            // the sheet's place does not have it shut again by this `onClose`.
            onClose()
            onPress()
          }}
          style={{ minHeight: 54, marginTop: 10 }}
        />
      ))}
      <Btn label={tr('Close')} onPress={onClose} style={{ minHeight: 54, marginTop: 10 }} />
    </Sheet>
  )
}
