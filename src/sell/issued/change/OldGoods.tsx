/*
 * Shows the worth of what was handed in against an issued bill, with one button that takes it off.
 * It keeps no state: the caller's tradeFields decide what is drawn, and nothing is when they hold
 * no old item.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { type FieldValues, withField } from '#/trade/rules/withField'
import { Btn } from '#/ui/doc/Btn'
import { KV } from '#/ui/doc/KV'
import { OLD_ITEM_FIELDS, oldItemKind, oldItemValuePaise } from '../detail/rules/oldItem'

interface OldGoodsProps {
  tradeFields: FieldValues
  disabled: boolean
  onChange: (typed: { tradeFields: FieldValues }) => void
}

/** What was handed in against the bill: it goes on paying its part for a customer who keeps it after all. */
export function OldGoods({ tradeFields, disabled, onChange }: OldGoodsProps) {
  const kind = oldItemKind(tradeFields)
  if (!kind) return null
  // Each step builds on the result of the one before, so a single onChange carries every removal.
  // One call per key would start from the same props each time and bring back the keys already
  // dropped.
  const remove = () =>
    onChange({
      tradeFields: OLD_ITEM_FIELDS.reduce<FieldValues>(
        (left, key) => withField(left, key, undefined),
        tradeFields,
      ),
    })
  return (
    <>
      <KV
        label={kind === 'gold' ? tr('Old gold') : tr('Old item')}
        value={formatPaise(oldItemValuePaise(tradeFields))}
      />
      <Btn
        kind="ghost"
        label={tr('Take old goods off the bill')}
        disabled={disabled}
        onPress={remove}
      />
    </>
  )
}
