/*
 * Shows the calendar in an open sheet over the form page, with fixed days instead of the clock.
 */
import { Calendar } from '#/ui/form/Calendar'
import { Sheet } from '#/ui/surfaces/Sheet'
import { FormPieces } from './FormPieces'

export const OpenCalendar = () => (
  <>
    <FormPieces />
    <Sheet visible title="Paid on" onClose={() => {}}>
      <Calendar value="2026-03-14" today="2026-03-20" min="2026-03-05" onPick={() => {}} />
    </Sheet>
  </>
)
