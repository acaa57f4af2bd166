import { Panels } from '#/desks/kit/Panels'
import { tr } from '#/i18n/tr'
import { JEWELLER_PANELS } from './panels'

/** The jeweller's desk. */
export const MetalRatesScreen = () => (
  <Panels
    title={tr('Rate board')}
    sub={tr(
      "Today's rate a gram for each metal and purity. Every ornament on a bill is priced from it.",
    )}
    panels={JEWELLER_PANELS}
  />
)
