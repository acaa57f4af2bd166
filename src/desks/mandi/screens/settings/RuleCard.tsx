/*
 * Edits one commission rule: its produce and its slabs, each with a rate and, except for the last,
 * a ceiling. The card keeps no state of its own; each edit builds a new row and passes it up whole
 * through `onChange`. Slabs are known by their position, so their order is part of the rule.
 */
import { Fragment } from 'react'
import { ProducePick } from '#/desks/mandi/parts/ProducePick'
import {
  RULE_SLABS_MAX,
  type RuleRow,
  type SlabRow,
  withSlab,
} from '#/desks/mandi/rules/commissionRules'
import { tr, trc } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'

interface RuleCardProps {
  row: RuleRow
  /** How many rules there are: pressed twice, "Remove" takes one. */
  count: number
  onChange: (row: RuleRow) => void
  onRemove: () => void
}

/** One commission rule, in as many slabs as it has. */
export function RuleCard({ row, count, onChange, onRemove }: RuleCardProps) {
  const { side, product, slabs } = row
  // Copies the slab at `at` with its changes and passes the others on as they are; the row that
  // came in is not altered.
  const changeSlab = (at: number, changes: Partial<SlabRow>) =>
    onChange({ ...row, slabs: slabs.map((slab, n) => (n === at ? { ...slab, ...changes } : slab)) })
  return (
    <Card gap={6}>
      <Words>{side === 'FARMER' ? tr("Farmer's patti") : tr("Buyer's bill")}</Words>
      <ProducePick
        hint={tr('All produce')}
        value={product}
        onChange={(picked) => onChange({ ...row, product: picked })}
      />
      {slabs.map((slab, at) => {
        // The last slab has no ceiling box, since it takes all that is above the one before. If
        // the last of two is removed, the first becomes the last: its box goes, though its `upTo`
        // text stays in the row.
        const isLast = at === slabs.length - 1
        return (
          <Fragment key={at}>
            <FormLabel>{headingOf(isLast, slabs.length)}</FormLabel>
            {!isLast && (
              <Input
                name=""
                aria-label={tr('Slab ceiling (₹)')}
                keyboardType="decimal-pad"
                value={slab.upTo}
                onChangeText={(upTo) => changeSlab(at, { upTo })}
              />
            )}
            <Input
              placeholder={tr('Commission (%)')}
              keyboardType="decimal-pad"
              value={slab.pct}
              onChangeText={(pct) => changeSlab(at, { pct })}
            />
            {slabs.length > 1 && (
              <Btn
                // Pressed twice, it takes one row.
                key={slabs.length}
                kind="ghost"
                label={tr('Remove slab')}
                onPress={() => onChange({ ...row, slabs: slabs.toSpliced(at, 1) })}
              />
            )}
          </Fragment>
        )
      })}
      {slabs.length < RULE_SLABS_MAX && (
        <Btn kind="ghost" label={tr('+ Add a slab')} onPress={() => onChange(withSlab(row))} />
      )}
      <Btn key={count} kind="danger" label={tr('Remove this rule')} onPress={onRemove} />
    </Card>
  )
}

/**
 * Three slabs are headed by two ceilings and then "Above that"; a single slab is headed
 * "Everything".
 */
function headingOf(isLast: boolean, count: number): string {
  if (!isLast) return tr('Slab ceiling (₹)')
  return count === 1 ? trc('slab', 'Everything') : tr('Above that')
}
