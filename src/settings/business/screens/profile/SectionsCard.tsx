/*
 * Shows a switch for each section the shop's trade offers and saves a flip at once, without a save
 * button. The profile decides which switches are on. A flip goes through send as a function, which
 * works out the new list from the profile it is handed, not from the one drawn. Nothing is shown
 * when the trade offers no sections.
 */
import { offeredSections, sectionsFor } from '#/auth/setup/rules/newBusiness'
import { tr } from '#/i18n/tr'
import { defaultSections } from '#/trade/rules/tradeSections'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import type { BusinessProfile } from '#/settings/business/rules/businessProfile'
import type { CardProps } from './CardProps'
import { useBusinessChange } from '../change/useBusinessChange'

/** An empty list was never chosen: at least one section stays on. */
function sectionsOn({ industryType: trade, tradeSections: chosen }: BusinessProfile): string[] {
  // A missing list and an empty one both fall back to the trade's defaults, as the optional length
  // is then undefined or 0.
  return sectionsFor(trade, chosen?.length ? chosen : defaultSections(trade))
}

/** Which parts of its trade the shop works in. */
export function SectionsCard({ profile, canManage, online, onSaved }: CardProps) {
  const { busy, send } = useBusinessChange(profile.id, onSaved)
  const trade = profile.industryType
  const offered = offeredSections(trade)
  if (offered.length === 0) return null

  const on = sectionsOn(profile)
  const switchTo = (code: string, isOn: boolean) =>
    void send((now) => {
      // Taking the code out first means that switching on a section that is already on cannot list
      // it twice.
      const others = sectionsOn(now).filter((other) => other !== code)
      const tradeSections = isOn ? [...others, code] : others
      // An empty list would read as never chosen and bring the defaults back, so switching off the
      // last section sends no change.
      return tradeSections.length > 0 ? { tradeSections } : {}
    })
  // With one section on and no always-on section offered, the text under the switches tells why
  // that switch is locked.
  const isLastOne = on.length === 1 && !offered.some(({ always }) => always)
  return (
    <>
      <Section>{tr('Sections')}</Section>
      <Card>
        {offered.map(({ code, label, sub, always = false }, at) => (
          <ToggleRow
            key={code}
            first={at === 0}
            label={tr(label)}
            sub={tr(sub)}
            value={on.includes(code)}
            onChange={(isOn) => switchTo(code, isOn)}
            disabled={
              !canManage || !online || busy || always || (on.length === 1 && on.includes(code))
            }
          />
        ))}
        <Body dim>
          {tr(
            isLastOne
              ? 'Keep at least one section on.'
              : 'The menu shows only the sections you pick.',
          )}
        </Body>
      </Card>
    </>
  )
}
