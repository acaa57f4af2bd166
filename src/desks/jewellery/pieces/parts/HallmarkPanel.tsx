/*
 * Two chips switch between the batches sent to a centre and the register of HUIDs, and only the
 * chosen view is mounted. A switch goes through the same place object that is handed to Here
 * around the view.
 */
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { Here, usePlace } from '#/ui/page/leaving'
import { Batches } from './Batches'
import { HuidRegister } from './HuidRegister'

/** Pieces at the hallmarking centre, and every HUID that the shop knows. */
export function HallmarkPanel() {
  const [view, setView] = useVisitState<'batches' | 'register'>('hallmark', () => 'batches')
  const place = usePlace()
  return (
    <>
      <Body>
        {tr(
          'Send pieces to a hallmarking centre, take them back with their HUIDs, and keep the register of every HUID. One HUID is one piece.',
        )}
      </Body>
      <Chips
        options={[
          ['batches', tr('Sent for hallmarking')],
          ['register', tr('HUID register')],
        ]}
        value={view}
        onChange={(next) => {
          // Pressing the chosen chip again does nothing. The change is passed to leave as a
          // callback, so the view is replaced when leave runs it, not before.
          if (next !== view) place.leave(() => setView(next))
        }}
      />
      <Here value={place}>{view === 'batches' ? <Batches /> : <HuidRegister />}</Here>
    </>
  )
}
