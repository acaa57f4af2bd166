/*
 * Lists the commission rules as cards and adds, replaces or removes them in a list owned by the
 * caller. A rule is known by its place alone, and each change hands up a new array, leaving
 * `value` untouched.
 */
import { Err } from '#/desks/kit/Err'
import { newRuleRow, type RuleRow } from '#/desks/mandi/rules/commissionRules'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'
import { RuleCard } from './RuleCard'

interface RulesEditorProps {
  label: string
  value: readonly RuleRow[]
  onChange: (rules: readonly RuleRow[]) => void
  /**
   * One message for the whole list, shown below the cards and not at the rule it concerns.
   */
  problem: string | undefined
}

/** Commission of its own for some produce, or in slabs of the sale value. */
export function RulesEditor({ label, value: rules, onChange, problem }: RulesEditorProps) {
  // The side is fixed by the button pressed, as the card shows it but cannot change it. The new
  // rule goes to the end, so the places of the others hold.
  const add = (side: RuleRow['side']) => onChange([...rules, newRuleRow(side)])
  return (
    <>
      <FormLabel>{label}</FormLabel>
      <Words tone="quiet">
        {tr(
          'A produce with its own rule uses it instead of the commission above. A slab charges its rate only on the part of the sale value inside it: 3% up to ₹10,000, then 2% on the rest. The last slab covers everything above.',
        )}
      </Words>
      {rules.map((row, at) => (
        <RuleCard
          key={at}
          row={row}
          count={rules.length}
          onChange={(next) => onChange(rules.with(at, next))}
          onRemove={() => onChange(rules.toSpliced(at, 1))}
        />
      ))}
      <Err text={problem} />
      <Btn kind="ghost" label={tr("+ Rule for the farmer's patti")} onPress={() => add('FARMER')} />
      <Btn kind="ghost" label={tr("+ Rule for the buyer's bill")} onPress={() => add('BUYER')} />
    </>
  )
}
