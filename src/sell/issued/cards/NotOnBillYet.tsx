import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface NotOnBillYetProps {
  /** What the shop has had from the customer. */
  lead: string
  stillDuePaise: number
  balanceDuePaise: number
  label: string
  disabled?: boolean
  onPress: () => void
}

/** The customer has paid a part of the bill already: it stands above the buttons that take the rest. */
export function NotOnBillYet(props: NotOnBillYetProps) {
  const { lead, stillDuePaise, balanceDuePaise, ...button } = props
  const t = useTheme()
  return (
    <Card gap={8}>
      <Text style={[styles.lead, { color: t.textPrimary }]}>{lead}</Text>
      <Text style={[styles.text, { color: t.textSecondary }]}>
        {trf(
          'It is not against this bill yet. Apply it and {0} is still due, not {1}.',
          formatPaise(stillDuePaise),
          formatPaise(balanceDuePaise),
        )}
      </Text>
      <Btn {...button} />
    </Card>
  )
}

const styles = StyleSheet.create({
  lead: { fontFamily: fonts.semibold, fontSize: 13, lineHeight: 19 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
