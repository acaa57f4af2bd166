/*
 * Offers a GST choice for each mandi charge, where a charge without a choice shows `AUTO` and
 * follows the rule. Below the choices it warns if any charge is set by hand, then either asks for
 * a reason or shows the one on file. The choices go into the form under `chargeGst`, keyed by
 * charge.
 */
import { Fragment } from 'react'
import { redLine } from '#/billing/ruleRefusal'
import { Boxes } from '#/desks/kit/Boxes'
import type { DeskForm } from '#/desks/kit/useDeskForm'
import { choicesFor, choiceWords, MANDI_CHARGES, needsReason } from '#/desks/mandi/rules/chargeGst'
import { CHARGE_WORDS } from '#/desks/mandi/rules/chargeWords'
import type { SETTINGS } from '#/desks/mandi/rules/settingsForm'
import type { MandiSettings } from '#/desks/mandi/types/settings'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'

interface ChargeGstFieldsProps {
  form: DeskForm<typeof SETTINGS>
  /**
   * The settings as stored, which `needsReason` compares with the form to tell whether a reason
   * must be written.
   */
  saved: MandiSettings
}

/** The GST of each charge: by the rule, or against it with a reason. */
export function ChargeGstFields({ form, saved }: ChargeGstFieldsProps) {
  const { label, value, onChange } = form.of('chargeGst')
  const byHand = form.values.chargeGst ?? {}
  // Counts keys, not what they hold: one charge present in `form.values` is enough for the red
  // line.
  const hasAny = Object.keys(byHand).length > 0
  // The reason on file shows only when no new one is needed, a charge is set by hand and a reason
  // was stored.
  return (
    <>
      <FormLabel>{label}</FormLabel>
      <Words tone="quiet">
        {tr(
          'The rule decides: commission and hamali on exempt farm produce carry no GST, on other goods 18%. Choose a charge yourself only if your CA says so; you then write why, and your CA sees it.',
        )}
      </Words>
      <Words tone="quiet">
        {tr('On a bill of exempt produce, weighing may be exempt too: ask your CA.')}
      </Words>
      {MANDI_CHARGES.map((head) => (
        <Fragment key={head}>
          <FormLabel>{tr(CHARGE_WORDS[head])}</FormLabel>
          <Chips
            options={choicesFor(head).map((choice) => [choice, tr(choiceWords(choice))] as const)}
            value={value[head] ?? 'AUTO'}
            onChange={(choice) => onChange({ ...value, [head]: choice })}
          />
        </Fragment>
      ))}
      {hasAny && <Words tone="danger">{redLine('MANDI_CHARGE_GST', tr, trf) ?? ''}</Words>}
      {needsReason(saved.chargeGst ?? {}, byHand) ? (
        <Boxes of={form} names={['chargeGstReason']} />
      ) : (
        hasAny &&
        saved.chargeGstReason && (
          <Words tone="quiet">{trf('Reason on file: {0}', saved.chargeGstReason)}</Words>
        )
      )}
    </>
  )
}
