/*
 * Shows the switch for selling liquor and saves it to the shop's rules. The switch keeps no state
 * of its own: it shows what the business record says.
 */
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Body } from '#/ui/page/Body'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { OnlyOwner } from './OnlyOwner'
import { useShopRules } from './useShopRules'

export interface BarModeCardProps {
  online: boolean
}

/** Whether the shop sells liquor. */
export function BarModeCard({ online }: BarModeCardProps) {
  const { business, mayChange, busy, save } = useShopRules()
  // Draws nothing until the business is there, so no switch appears with a guessed value. Below, a
  // barMode that was never set reads as off.
  if (!business) return null
  return (
    <Card gap={8}>
      <Body strong>{tr('Bar mode')}</Body>
      <Body>
        {tr(
          'Liquor is outside GST. It is billed in its own section with no GST, and the state VAT or excise applies. Switch this on only if your state and licence allow you to sell liquor.',
        )}
      </Body>
      <ToggleLine
        value={business.barMode === true}
        disabled={!mayChange || !online || busy}
        onChange={(barMode) => void save({ barMode })}
      >
        <Body strong>{tr('Sell liquor (outside GST)')}</Body>
      </ToggleLine>
      {!mayChange && <OnlyOwner />}
    </Card>
  )
}
