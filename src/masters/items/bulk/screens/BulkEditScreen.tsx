import { useState } from 'react'
import { useBackGuard } from '#/shell/backGuards'
import { BulkEditForm } from './BulkEditForm'
import { RateSheetScreen } from './RateSheetScreen'

/** Many items at once: the same change for all of them, or a new price for each. */
export function BulkEditScreen({ onBack }: { onBack: () => void }) {
  const [hasSheet, setSheet] = useState(false)
  const closeSheet = () => setSheet(false)
  useBackGuard(hasSheet, closeSheet)
  return hasSheet ? (
    <RateSheetScreen onBack={closeSheet} />
  ) : (
    <BulkEditForm onBack={onBack} onOpenSheet={() => setSheet(true)} />
  )
}
