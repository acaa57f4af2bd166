import { Panels } from '#/desks/kit/Panels'
import { tr } from '#/i18n/tr'
import { useTrade } from '#/trade/useTrade'
import { PANELS } from './panels'

const RETURNS = PANELS.filter(({ key }) => key === 'expiry' || key === 'credit')

interface PharmacyScreenProps {
  tab?: string | undefined
}

/** The registers that the law asks of a pharmacy, and what it does for its patients. */
export function PharmacyScreen({ tab }: PharmacyScreenProps) {
  const trade = useTrade()
  // They send back pesticide and biscuits, and have neither doctors nor registers.
  if (trade === 'retail' || trade === 'kirana') {
    return <Panels title={tr('Expiry returns')} panels={RETURNS} tab={tab} />
  }
  return (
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
}
