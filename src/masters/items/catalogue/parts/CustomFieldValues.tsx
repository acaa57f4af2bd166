/*
 * Lists the filled boxes of an item or a party as read-only lines of label and value.
 */
import { Text } from 'react-native'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { FieldEntity } from '../client'
import { filledBoxes } from '../rules/printedBoxes'
import { useFieldDefs } from '../useFieldDefs'

interface CustomFieldValuesProps {
  entity: FieldEntity
  values: Readonly<Record<string, string>>
}

/** What a record holds in the shop's own boxes, a line each. */
export function CustomFieldValues({ entity, values }: CustomFieldValuesProps) {
  const t = useTheme()
  // Definitions that are not there yet count as none, so nothing is drawn until they come. Boxes
  // without a value give no line.
  return filledBoxes(useFieldDefs(entity) ?? [], values).map((line) => (
    <Text
      key={line}
      style={{
        fontFamily: fonts.medium,
        fontSize: textSize.label,
        lineHeight: 18,
        color: t.textSecondary,
      }}
    >
      {line}
    </Text>
  ))
}
