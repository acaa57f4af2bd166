import { View } from 'react-native'
import { tr, trc } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { FormLabel } from '#/ui/form/FormLabel'
import {
  RULE_SLABS_MAX,
  type RuleRow,
  type SlabRow,
  withSlab,
} from '#/desks/mandi/rules/commissionRules'

interface RuleCardProps {
  row: RuleRow
  busy: boolean
  onChange: (change: (row: RuleRow) => RuleRow) => void
  onRemove: () => void
  onPickProduce: () => void
}

const NOT_PICKED = { id: '', name: '' }

/** One commission rule, in as many slabs as it has. */
export function RuleCard({ row, busy, onChange, onRemove, onPickProduce }: RuleCardProps) {
  const { side, product, slabs } = row
  const changeSlab = (at: number, changes: Partial<SlabRow>) =>
    onChange((now) => ({
      ...now,
      slabs: now.slabs.map((slab, n) => (n === at ? { ...slab, ...changes } : slab)),
    }))
  return (
    <Card gap={10}>
      <KV
        strong
        label={side === 'FARMER' ? tr("Farmer's patti") : tr("Buyer's bill")}
        value={product ? product.name || tr('One produce') : tr('All produce')}
      />
      <Chips
        options={[
          ['all', tr('All produce')],
          ['one', tr('One produce')],
        ]}
        value={product ? 'one' : 'all'}
        onChange={(choice) =>
          onChange((now) => ({ ...now, product: choice === 'all' ? null : NOT_PICKED }))
        }
      />
      {product && (
        <Btn
          kind="ghost"
          label={product.id ? tr('Change') : tr('Pick a produce')}
          disabled={busy}
          onPress={onPickProduce}
        />
      )}
      {slabs.map((slab, at) => {
        const isLast = at === slabs.length - 1
        return (
          <View key={at} style={{ gap: 6 }}>
            <FormLabel>{headingOf(isLast, slabs.length)}</FormLabel>
            {!isLast && (
              <Input
                name=""
                aria-label={tr('Slab ceiling (₹)')}
                keyboardType="decimal-pad"
                value={slab.upTo}
                onChangeText={(upTo) => changeSlab(at, { upTo })}
                editable={!busy}
              />
            )}
            <Input
              placeholder={tr('Commission (%)')}
              keyboardType="decimal-pad"
              value={slab.pct}
              onChangeText={(pct) => changeSlab(at, { pct })}
              editable={!busy}
            />
            {slabs.length > 1 && (
              <Btn
                kind="ghost"
                label={tr('Remove slab')}
                disabled={busy}
                onPress={() => onChange((now) => ({ ...now, slabs: now.slabs.toSpliced(at, 1) }))}
              />
            )}
          </View>
        )
      })}
      {slabs.length < RULE_SLABS_MAX && (
        <Btn
          kind="ghost"
          label={tr('+ Add a slab')}
          disabled={busy}
          onPress={() => onChange(withSlab)}
        />
      )}
      <Btn kind="danger" label={tr('Remove this rule')} disabled={busy} onPress={onRemove} />
    </Card>
  )
}

function headingOf(isLast: boolean, count: number): string {
  if (!isLast) return tr('Slab ceiling (₹)')
  return count === 1 ? trc('slab', 'Everything') : tr('Above that')
}
