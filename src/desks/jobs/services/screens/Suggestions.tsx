/*
 * Offers ready-made services that the shop does not have yet, as buttons that pass a name and a
 * code on. Counter services depend on the trade's settings, garment work on the template, and each
 * group is drawn only if something is left to offer. Nothing is saved here: a pick fills in the
 * form.
 */
import { tr } from '#/i18n/tr'
import type { ServiceRecord } from '#/sell/bill/addons/services/client'
import { alterationChoices, garmentSacFor } from '#/sell/bill/rules/garmentServices'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { counterOffers, counterSacFor } from '../rules/counterServices'

interface SuggestionsProps {
  /** All that the shop offers: what a search leaves out is there all the same. */
  items: readonly ServiceRecord[]
  /**
   * The name arrives in the user's language, as it will stand in the form.
   */
  onPick: (name: string, sac: string) => void
}

/** Services that shops like this one usually have. */
export function Suggestions({ items, onPick }: SuggestionsProps) {
  const { ready, profile } = useTradeView()
  const template = useTemplate()
  // The profile's settings are read only once they are ready; until then no counter service is
  // offered.
  const counter = ready && profile.settings.includes('schoolKits') ? counterOffers(items) : []
  const garments = template.key === 'garments' ? alterationChoices(items).offer : []
  return (
    <>
      {counter.length > 0 && (
        <Card style={{ gap: 10, marginBottom: 14 }}>
          <Foot style={{ marginTop: 0 }}>
            {tr('Sell it at the counter as a service line: pages x price.')}
          </Foot>
          {counter.map((one) => {
            // The code is looked up by this translated name, so both must come from the same tr: a
            // name in another language would find no code.
            const name = tr(one.name)
            return (
              <Btn
                key={one.name}
                kind="ghost"
                label={name}
                onPress={() => onPick(name, counterSacFor(name, tr))}
              />
            )
          })}
        </Card>
      )}
      {garments.length > 0 && (
        <Card style={{ gap: 10, marginBottom: 14 }}>
          <Foot style={{ marginTop: 0 }}>
            {tr(
              'Do you alter or stitch clothes? Add it as a service — it goes on the bill as its own line, never as stock.',
            )}
          </Foot>
          {garments.map((one) => {
            const name = tr(one.name)
            return (
              <Btn
                key={one.name}
                kind="ghost"
                label={name}
                onPress={() => onPick(name, garmentSacFor(name))}
              />
            )
          })}
        </Card>
      )}
    </>
  )
}
