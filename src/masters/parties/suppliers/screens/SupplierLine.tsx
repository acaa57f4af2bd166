/*
 * Draws one supplier in the list: the shared party line, with the money owed set at its side. The
 * sum, what the supplier owes back, the credit days and a mark for bills matched by name come from
 * one `Owed` value. When that is null a dash takes their place, so an unknown sum is never read as
 * zero.
 */
import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { PartyLine, type PartyLineProps } from '#/masters/parties/parts/PartyLine'
import type { Owed } from '../rules/payableIndex'

interface SupplierLineProps extends PartyLineProps {
  /** Null while nobody can tell. */
  owed: Owed | null
}

/**
 * Through `memo` a line is drawn again only when a prop changes identity, or the theme does.
 */
export const SupplierLine = memo(function SupplierLine({ owed, ...line }: SupplierLineProps) {
  const t = useTheme()
  // Ends with its own separator, since the party line puts more text after it, such as the phone.
  const about = line.row.type === 'BOTH' ? `${tr('Customer and supplier')} · ` : ''
  const small = [styles.small, { color: t.textTertiary }]
  return (
    <PartyLine {...line} about={about}>
      {owed ? (
        <View style={styles.figures}>
          <Money
            style={[
              styles.amount,
              {
                color:
                  owed.overduePaise > 0
                    ? t.danger
                    : owed.payablePaise > 0
                      ? t.textPrimary
                      : t.textTertiary,
              },
            ]}
            paise={owed.payablePaise}
          />
          {owed.owesPaise > 0 && (
            <Text style={[small, styles.owes]}>
              {trf('They owe you {0}', formatPaise(owed.owesPaise))}
            </Text>
          )}
          <Text style={small}>
            {owed.creditDays === null ? tr('Credit —') : trf('Credit {0} days', owed.creditDays)}
          </Text>
          {owed.typed.payablePaise > 0 && <Text style={small}>{tr('by name')}</Text>}
        </View>
      ) : (
        <Text style={[styles.amount, { color: t.textTertiary }]}>—</Text>
      )}
    </PartyLine>
  )
})

/**
 * Overdue money wins the colour, then anything payable; a zero is pale. A supplier with ₹550.00
 * ahead reads ₹0.00, with the ₹550.00 on a line of its own.
 */
const styles = StyleSheet.create({
  figures: { alignItems: 'flex-end', gap: 2 },
  amount: { fontFamily: fonts.semibold, fontSize: textSize.body },
  // The name beside it keeps its room.
  owes: { maxWidth: 130, textAlign: 'right' },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 15 },
})
