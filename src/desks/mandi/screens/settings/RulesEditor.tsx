import { useState } from 'react'
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { FormLabel } from '#/ui/form/FormLabel'
import { ProducePicker } from '#/desks/mandi/parts/ProducePicker'
import { newRuleRow, type RuleRow } from '#/desks/mandi/rules/commissionRules'
import { RuleCard } from './RuleCard'
import type { SettingsPart } from './SettingsCard'

interface RulesEditorProps extends SettingsPart {
  problem: string | null
}

/** Commission of its own for some produce, or in slabs of the sale value. */
export function RulesEditor({ draft: { rules }, busy, onChange, problem }: RulesEditorProps) {
  const [picking, setPicking] = useState<number | null>(null)
  const add = (side: RuleRow['side']) =>
    onChange((now) => ({ rules: [...now.rules, newRuleRow(side)] }))
  const changeRow = (at: number, change: (row: RuleRow) => RuleRow) =>
    onChange((now) => ({ rules: now.rules.map((row, n) => (n === at ? change(row) : row)) }))
  return (
    <>
      <View>
        <FormLabel>{tr('Commission for a particular produce, by slab')}</FormLabel>
        <Words tone="quiet">
          {tr(
            'A produce with its own rule uses it instead of the commission above. A slab charges its rate only on the part of the sale value inside it: 3% up to ₹10,000, then 2% on the rest. The last slab covers everything above.',
          )}
        </Words>
      </View>
      {rules.map((row, at) => (
        <RuleCard
          key={at}
          row={row}
          busy={busy}
          onChange={(change) => changeRow(at, change)}
          onRemove={() => onChange((now) => ({ rules: now.rules.toSpliced(at, 1) }))}
          onPickProduce={() => setPicking(at)}
        />
      ))}
      {problem && <Words tone="danger">{tr(problem)}</Words>}
      <Btn
        kind="ghost"
        label={tr("+ Rule for the farmer's patti")}
        disabled={busy}
        onPress={() => add('FARMER')}
      />
      <Btn
        kind="ghost"
        label={tr("+ Rule for the buyer's bill")}
        disabled={busy}
        onPress={() => add('BUYER')}
      />
      <ProducePicker
        visible={picking !== null}
        onClose={() => setPicking(null)}
        onPick={({ id, name }) =>
          picking !== null && changeRow(picking, (row) => ({ ...row, product: { id, name } }))
        }
      />
    </>
  )
}
