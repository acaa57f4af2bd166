/*
 * Offers the credit schemes of a trade as switches that work like radio buttons. Turning on a row
 * sends its scheme at once, and turning one off sends nothing. No choice is kept here: the rows
 * follow the profile, so a failed change leaves them as they were.
 */
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import {
  schemeChoices,
  schemeFootnote,
  schemeInForce,
  schemeIsChoice,
  schemeTitle,
} from '#/settings/business/rules/itcScheme'
import type { CardProps } from './CardProps'
import { useBusinessChange } from '../change/useBusinessChange'

/** A restaurant's or a transporter's GST rate, with or without credit on purchases. */
export function ItcSchemeCard({ profile, canManage, online, onSaved }: CardProps) {
  const { busy, send } = useBusinessChange(profile.id, onSaved)
  const { industryType: trade, registrationType, itcScheme, itcSchemeEffective } = profile
  // A registration type that is not set counts as bearing GST.
  const bearsGst = registrationType !== 'composition' && registrationType !== 'unregistered'
  if (!schemeIsChoice(trade) || !bearsGst) return null
  const billsWithCredit = profile.gtaForwardCharge === true
  // The effective scheme on the profile wins. It is worked out from the trade and the stored
  // scheme only when that is null or undefined.
  const inForce = itcSchemeEffective ?? schemeInForce(trade, itcScheme, { billsWithCredit })
  return (
    <>
      <Section>{schemeTitle(trade, tr)}</Section>
      <Card>
        {schemeChoices(trade, tr).map(({ value, label, note }, at) => (
          <ToggleRow
            key={value}
            first={at === 0}
            label={label}
            sub={note}
            value={value === inForce}
            onChange={(isOn) => {
              // A tap on the scheme in force would only turn it off, which would leave no scheme
              // chosen, so it is ignored.
              if (isOn && value !== inForce) void send({ itcScheme: value })
            }}
            disabled={!canManage || !online || busy}
          />
        ))}
        <Body dim>{schemeFootnote(tr)}</Body>
      </Card>
    </>
  )
}
