import { View } from 'react-native'
import { redLine } from '#/billing/ruleRefusal'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Chips } from '#/ui/doc/Chips'
import { FormLabel } from '#/ui/form/FormLabel'
import { LabelledInput } from '#/desks/mandi/parts/LabelledInput'
import {
  type ChargeGst,
  choicesFor,
  choiceWords,
  MANDI_CHARGES,
} from '#/desks/mandi/rules/chargeGst'
import { CHARGE_WORDS } from '#/desks/mandi/rules/chargeWords'
import { hasHandChoice } from '#/desks/mandi/rules/settingsForm'
import type { MandiSettings } from '#/desks/mandi/types/settings'
import type { SettingsPart } from './SettingsCard'

interface ChargeGstFieldsProps extends SettingsPart {
  saved: MandiSettings
  /** As it will be saved. */
  chargeGst: ChargeGst
  asksReason: boolean
}

/** The GST of each charge: by the rule, or against it with a reason. */
export function ChargeGstFields(props: ChargeGstFieldsProps) {
  const { draft, busy, onChange, saved, chargeGst, asksReason } = props
  const onFile = hasHandChoice(saved.chargeGst ?? {}) && saved.chargeGstReason
  return (
    <>
      <View>
        <FormLabel>{tr('GST on each charge')}</FormLabel>
        <Words tone="quiet">
          {tr(
            'The rule decides: commission and hamali on exempt farm produce carry no GST, on other goods 18%. Choose a charge yourself only if your CA says so; you then write why, and your CA sees it.',
          )}
        </Words>
        <Words tone="quiet">
          {tr('On a bill of exempt produce, weighing may be exempt too: ask your CA.')}
        </Words>
      </View>
      {MANDI_CHARGES.map((head) => (
        <View key={head}>
          <FormLabel>{tr(CHARGE_WORDS[head])}</FormLabel>
          <Chips
            options={choicesFor(head).map((choice) => [choice, tr(choiceWords(choice))] as const)}
            value={draft.chargeGst[head] ?? saved.chargeGst?.[head] ?? 'AUTO'}
            onChange={(choice) =>
              onChange((now) => ({ chargeGst: { ...now.chargeGst, [head]: choice } }))
            }
          />
        </View>
      ))}
      {hasHandChoice(chargeGst) && (
        <Words tone="danger">{redLine('MANDI_CHARGE_GST', tr, trf) ?? ''}</Words>
      )}
      {asksReason ? (
        <LabelledInput
          label={tr('Why do you choose the GST yourself? (at least 10 letters)')}
          value={draft.reason}
          onChangeText={(reason) => onChange(() => ({ reason }))}
          maxLength={300}
          editable={!busy}
        />
      ) : (
        onFile && <Words tone="quiet">{trf('Reason on file: {0}', onFile)}</Words>
      )}
    </>
  )
}
