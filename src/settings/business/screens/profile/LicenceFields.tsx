/*
 * Decides which licence boxes the shop sees and ties them to the details form. The FSSAI state is
 * worked out once and used twice, to show the number's box and to drive FssaiRuleCard, which sends
 * its override by itself and not with the details. The FSSAI box has no maxLength, because its
 * text may arrive in groups: 1001 2345 6789 01 is cut down to 10012345678901 before it reaches the
 * form.
 */
import { fssaiState } from '#/billing/fssai'
import { tr } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { licenceExample, LICENCES, type LicenceKey } from '#/settings/business/rules/licences'
import { isOwner } from '#/settings/business/rules/roles'
import { ruleFactsOf } from '#/settings/business/rules/ruleFacts'
import type { CardProps } from './CardProps'
import { DetailField } from './DetailField'
import { FssaiRuleCard } from './FssaiRuleCard'
import type { DetailsForm } from './useDetailsForm'

/** Certificates print it in groups. */
const fourteenDigits = (text: string) => ({
  fssaiNumber: text.replace(/\D/g, '').slice(0, 14),
})

/** The numbers that the shop's trade needs, and those that it has. */
export function LicenceFields({ form, card }: { form: DetailsForm; card: CardProps }) {
  const { profile, online, onSaved } = card
  const view = useTradeView()
  const { settings } = view.profile
  // This reads the saved number and not the typed one, so the warning stays until a number has
  // been saved.
  const food = fssaiState({
    trade: profile.industryType,
    sections: profile.tradeSections,
    sellsFood: view.prefOn('shop.sellsFood'),
    fssaiNumber: profile.fssaiNumber,
    overridden: ruleFactsOf(profile).ruleOverrides.includes('FSSAI_MISSING'),
  })
  // One reason is enough: the trade's settings list the licence, the shop counts as a food shop,
  // or a number is already saved. The last keeps a number in view when the trade no longer asks
  // for it. A null setting leaves only the other two.
  const needs = (key: LicenceKey, setting: (typeof LICENCES)[number]['setting']) =>
    (setting !== null && settings.includes(setting)) ||
    (key === 'fssaiNumber' && food !== 'not_food') ||
    Boolean(profile[key])
  const licences = LICENCES.filter(({ key, setting }) => needs(key, setting))
  // Udyam is tested apart from LICENCES by the same idea: the trade asks for it, or the profile
  // has it.
  const hasUdyam = settings.includes('udyam') || Boolean(profile.udyamNumber)
  // With nothing to fill in, the heading and the empty card are left out too.
  if (licences.length === 0 && !hasUdyam) return null
  return (
    <>
      <Section>{tr('Licence numbers')}</Section>
      <Card>
        {licences.map(({ key, label }) =>
          key === 'fssaiNumber' ? (
            <DetailField
              key={key}
              form={form}
              of={key}
              label={tr(label)}
              hint={tr('14 digits, as on your FSSAI certificate. It is printed on every bill.')}
              keyboardType="number-pad"
              typed={fourteenDigits}
            />
          ) : (
            <DetailField
              key={key}
              form={form}
              of={key}
              label={tr(label)}
              placeholder={licenceExample(view.profile)}
              autoCapitalize="characters"
            />
          ),
        )}
        <FssaiRuleCard
          businessId={profile.id}
          state={food}
          canManage={isOwner(profile)}
          online={online}
          onSaved={onSaved}
        />
        {hasUdyam && (
          <DetailField
            form={form}
            of="udyamNumber"
            label={tr('Udyam (MSME) number')}
            placeholder="UDYAM-GJ-01-0012345"
            autoCapitalize="characters"
            maxLength={19}
          />
        )}
      </Card>
    </>
  )
}
