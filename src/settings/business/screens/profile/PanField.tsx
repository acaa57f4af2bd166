/*
 * Puts the PAN box on the details form, with typed letters turned into capitals before they are
 * stored.
 */
import { tr } from '#/i18n/tr'
import { DetailField } from './DetailField'
import type { DetailsForm } from './useDetailsForm'

export const PanField = ({ form }: { form: DetailsForm }) => (
  <DetailField
    form={form}
    of="pan"
    label={tr('PAN')}
    autoCapitalize="characters"
    maxLength={10}
    typed={(text) => ({ pan: text.toUpperCase() })}
  />
)
