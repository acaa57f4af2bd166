/*
 * Lays out the boxes for the shop's name, phone and email, each tied to one key of the details
 * form that the parent passes in. No typed text is held here, so the form's own save covers all of
 * them. The PAN box joins them for an unregistered shop.
 */
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { DetailField } from './DetailField'
import { PanField } from './PanField'
import type { DetailsForm } from './useDetailsForm'

/**
 * The legal name serves as placeholder for the shop name; a null one is turned into undefined,
 * which leaves the placeholder out.
 */
export function ShopFields({ form }: { form: DetailsForm }) {
  const { legalName, registrationType } = form.profile
  return (
    <>
      <Section>{tr('Your shop')}</Section>
      <Card>
        <DetailField
          form={form}
          of="tradeName"
          label={tr('Shop name')}
          placeholder={legalName ?? undefined}
          autoCapitalize="words"
          maxLength={120}
        />
        <DetailField
          form={form}
          of="phone"
          label={tr('Phone')}
          keyboardType="phone-pad"
          maxLength={20}
        />
        <DetailField
          form={form}
          of="email"
          label={tr('Email')}
          keyboardType="email-address"
          autoCapitalize="none"
        />
        {/* It heads a lorry receipt without GST, too. */}
        {registrationType === 'unregistered' && <PanField form={form} />}
      </Card>
    </>
  )
}
