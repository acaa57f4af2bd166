import { Panels } from '#/desks/kit/Panels'
import { tr } from '#/i18n/tr'
import { PANELS } from './panels'

/** The registers that the law asks of a pharmacy, and what it does for its patients. */
export const PharmacyScreen = ({ tab }: { tab?: string | undefined }) => (
  <Panels
    title={tr('Pharmacy')}
    sub={tr('Schedule register, refills, expiry returns, doctors')}
    // The registers are read from the server alone.
    what={tr('Doctors and the fridge log')}
    panels={PANELS}
    // Old links to tabs that are gone were about stock.
    tab={tab === undefined || PANELS.some(({ key }) => key === tab) ? tab : 'expiry'}
  />
)
