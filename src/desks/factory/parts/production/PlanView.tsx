/*
 * Shows two boxes for every material in a plan, one for what was used and one for what was wasted,
 * filled with the recipe's amounts until something else is typed. It keeps no state: the typed
 * lines come from the parent and every change goes back as a full new list. Below the boxes come
 * the problem with them, if any, and the materials that stock cannot cover.
 */
import { StyleSheet, View } from 'react-native'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trc, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import type { BomPlan, PlanKind } from '../../client'
import { type ActualLine, planKey } from '../../rules/actualLines'
import { withUnit } from '#/desks/kit/rules/withUnit'

interface PlanViewProps {
  plan: BomPlan
  /** What was typed over it. */
  typed: readonly ActualLine[]
  /**
   * Gets the whole list to put in place of the old one, not just the changed line.
   */
  onChange: (typed: readonly ActualLine[]) => void
  problem: string | undefined
}

const QUANTITY = { kind: 'decimal' } as const

/** What the recipe asks for, to be changed where something else was used or lost. */
export function PlanView({ plan, typed, onChange, problem }: PlanViewProps) {
  // Keyed by kind and item together, so that what was used and what was wasted of one material do
  // not overwrite each other.
  const planned = new Map(plan.lines.map((line) => [planKey(line), line.quantity]))
  // Mind the names: label is passed on as the box's example, and name as its label.
  const box = (kind: PlanKind, productId: string, label: string, name: string) => {
    const key = planKey({ kind, productId })
    // What was typed wins over the plan, and 0 stands where neither has a line. Since ?? passes
    // over just null and undefined, a box that was emptied stays empty and does not jump back to
    // the plan.
    const said = typed.find((line) => planKey(line) === key)
    return (
      <View style={styles.box}>
        <TextBox
          field={QUANTITY}
          label={name}
          example={label}
          value={said?.quantity ?? planned.get(key) ?? '0'}
          onChange={(quantity) => {
            // All of them are kept: later the plan may be out of reach, and these alone would go as all that was used.
            const before = typed.length > 0 ? typed : plan.lines
            // The changed line moves to the end, which does no harm as lines are found by key.
            // From used 10 and wasted 1, typing 12 as used gives wasted 1, used 12.
            onChange([
              ...before.filter((line) => planKey(line) !== key),
              { kind, productId, quantity },
            ])
          }}
        />
      </View>
    )
  }
  // Rows come from the CONSUME lines; a WASTAGE line is seen through the second box of the same
  // item.
  return (
    <>
      {plan.lines
        .filter(({ kind }) => kind === 'CONSUME')
        .map(({ productId, name, unit }) => (
          <View key={productId}>
            <Body strong>{unit ? `${name} (${unit})` : name}</Body>
            <View style={styles.row}>
              {box('CONSUME', productId, tr('Quantity'), tr('Material used'))}
              {box('WASTAGE', productId, '0', trc('goods', 'Wastage'))}
            </View>
          </View>
        ))}
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
      <Words>
        {tr(
          'What was really used or lost can be changed here. The report shows the difference from the recipe.',
        )}
      </Words>
      {plan.shortages.length > 0 && (
        <Words tone="danger">
          {`${tr('Not enough in stock:')} ${plan.shortages
            .map(({ name, short, unit }) => trf('{0} (short by {1})', name, withUnit(short, unit)))
            .join(', ')}`}
        </Words>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  box: { flex: 1, minWidth: 0 },
})
