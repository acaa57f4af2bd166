/*
 * Draws one service as a row: name, code and tax on the left, price beside them, and an optional
 * button at the end. The row and the button are separate targets, so deleting does not open the
 * service. A shop without GST sees neither SAC nor rate.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useHasGst } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import type { ServiceRecord } from '#/sell/bill/addons/services/client'
import { Btn } from '#/ui/compact/Btn'
import { k } from '#/ui/compact/k'
import { dotted } from '#/ui/dotted'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface ServiceRowProps {
  item: ServiceRecord
  first: boolean
  /**
   * Left out for a deleted service: the row then loses its button role and cannot be pressed.
   */
  onOpen?: (() => void) | undefined
  action?: { label: string; busy: boolean; onPress: () => void } | undefined
}

/**
 * The exemption is looked at first, because an exempt service is saved with a rate of 0 and would
 * otherwise read as GST 0%.
 */
const taxWords = ({ isGstExempt, defaultGstRateBps }: ServiceRecord): string | false => {
  if (isGstExempt) return tr('exempt')
  // Basis points become a percentage: 1800 gives GST 18%, and 250 gives GST 2.5%. A null rate
  // gives false in place of words.
  return defaultGstRateBps !== null && `GST ${defaultGstRateBps / 100}%`
}

/**
 * The button's name joins action and service, as in "Delete: Repair", which tells apart buttons
 * that share a label. A null price shows nothing, while a price of 0 is still shown.
 */
export function ServiceRow({ item, first, onOpen, action }: ServiceRowProps) {
  const t = useTheme()
  const { name, sacCode, sku, sellingPricePaise, unit } = item
  const hasGst = useHasGst()
  return (
    <View style={[k.row, !first && [styles.line, { borderTopColor: t.divider }]]}>
      <Pressable
        role={onOpen ? 'button' : undefined}
        disabled={!onOpen}
        onPress={onOpen}
        style={({ pressed }) => [styles.facts, pressed && styles.pressed]}
      >
        <View style={styles.words}>
          <Text numberOfLines={2} style={[styles.name, { color: t.textPrimary }]}>
            {name}
          </Text>
          <Text style={[styles.sub, { color: t.textSecondary }]}>
            {dotted([
              hasGst && (sacCode ? `SAC ${sacCode}` : tr('no SAC yet')),
              hasGst && taxWords(item),
              sku,
            ])}
          </Text>
        </View>
        {sellingPricePaise !== null && (
          <Money style={[styles.price, { color: t.textPrimary }]}>
            {formatPaise(sellingPricePaise) + (unit ? ` /${unit}` : '')}
          </Money>
        )}
      </Pressable>
      {action && <Btn kind="ghost" {...action} name={`${action.label}: ${name}`} />}
    </View>
  )
}

const styles = StyleSheet.create({
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  facts: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44 },
  pressed: { opacity: 0.7 },
  words: { flex: 1 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  sub: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16, marginTop: 2 },
  price: { fontFamily: fonts.semibold, fontSize: textSize.body, textAlign: 'right' },
})
