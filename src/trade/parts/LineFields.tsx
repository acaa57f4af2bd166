import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { TradeFieldDef } from '../rules/tradeField'
import { Box } from './Box'
import { BoxGrid } from './BoxGrid'
import type { FieldBoxProps } from './FieldBox'
import { ValueBox } from './ValueBox'

interface LineFieldsProps extends Pick<FieldBoxProps, 'fields' | 'value' | 'onChange' | 'suggest'> {
  /** Keys whose boxes are to be looked at again. */
  bad?: readonly string[]
  /** Keys that this member may not change. */
  locked?: readonly string[]
}

/** The trade boxes of a bill line. */
export function LineFields({
  fields,
  value,
  onChange,
  suggest = {},
  bad = [],
  locked = [],
}: LineFieldsProps) {
  const t = useTheme()
  const seen = fields.filter(({ hidden, readOnly }) => !hidden && !readOnly)
  const isLocked = ({ key }: TradeFieldDef) => locked.includes(key)
  if (seen.length === 0) return null
  return (
    <View style={styles.column}>
      <BoxGrid fields={seen} isText={isLocked} suggest={suggest}>
        {(field) =>
          isLocked(field) ? (
            <ValueBox field={field} value={value?.[field.key]} locked />
          ) : (
            <Box
              field={field}
              value={value}
              onChange={onChange}
              suggest={suggest[field.key]}
              bad={bad.includes(field.key)}
            />
          )
        }
      </BoxGrid>
      {seen.some(isLocked) && (
        <Text style={[styles.note, { color: t.textTertiary }]}>
          {tr('Only the owner, an admin or an accountant can change the greyed boxes on a bill.')}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  note: { fontFamily: fonts.medium, fontSize: 11, lineHeight: 15 },
})
