/*
 * A card with one switch that keeps this bill from being sent to the customer automatically,
 * written into the draft's options through `change`.
 */
import { memo } from 'react'
import { StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { SectionProps } from './SectionProps'

/**
 * Takes the one flag and not the whole draft, so `memo` can skip a render when something else on
 * the bill changes.
 */
interface AutoSendSectionProps extends Pick<SectionProps, 'change'> {
  noAutoSend: boolean
}

export const AutoSendSection = memo(function AutoSendSection({
  noAutoSend,
  change,
}: AutoSendSectionProps) {
  const t = useTheme()
  // Switching off stores undefined and not false, so the option is either true or unset.
  return (
    <Card>
      <ToggleLine
        value={noAutoSend}
        onChange={(isOn) => change({ do: 'options', values: { noAutoSend: isOn || undefined } })}
      >
        <Text style={[styles.text, { color: t.textSecondary }]}>
          {tr("Don't send this bill to the customer on its own")}
        </Text>
      </ToggleLine>
    </Card>
  )
})

const styles = StyleSheet.create({
  text: { flex: 1, fontFamily: fonts.medium, fontSize: 12.5 },
})
