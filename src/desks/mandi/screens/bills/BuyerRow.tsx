/*
 * Shows one buyer's sales of one day with a button that asks for a preview, and gives its place to
 * BillToMake once the preview is there. Nothing is made by looking; the bill is made only from the
 * form that follows.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fonts, useTheme } from '#/ui/theme/theme'
import { previewMandiBuyerBill } from '#/desks/mandi/client'
import type { BuyerBillPreview } from '#/desks/mandi/types/bills'
import { useAsking } from '#/ui/page/useAsking'
import { saleCount } from '#/desks/mandi/rules/counts'
import { BillToMake } from './BillToMake'

interface BuyerRowProps {
  contactId: string
  /**
   * For showing only: the list over all days adds the day to it. The request goes by contactId and
   * day.
   */
  name: string
  count: number
  day: string
  onCharges: () => void
}

/** One buyer's sales of one day: looked at first, then made into a bill. */
export function BuyerRow({ contactId, name, count, day, onCharges }: BuyerRowProps) {
  const t = useTheme()
  // Lives as long as the row does. The parent puts the count and value of the sales in the row's
  // key, so when 3 sales become 4 a fresh row starts without the old preview.
  const [preview, setPreview] = useState<BuyerBillPreview | null>(null)
  const { busy, problem, ask } = useAsking(tr('make this bill'))

  // When the request fails no preview is set, so the button stays, with the problem above it, and
  // can be pressed again.
  async function look(): Promise<void> {
    setPreview(await ask(() => previewMandiBuyerBill({ contactId, day })))
  }
  return (
    <Card gap={8}>
      <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
      <Words>{saleCount(count)}</Words>
      {preview ? (
        <BillToMake
          preview={preview}
          contactId={contactId}
          name={name}
          day={day}
          onCharges={onCharges}
        />
      ) : (
        <>
          {problem !== '' && (
            <Words tone="danger" alert>{`${tr('Could not work the bill out')}. ${problem}`}</Words>
          )}
          <Btn
            label={busy ? tr('Working…') : tr('Preview the bill')}
            disabled={busy}
            onPress={() => void look()}
          />
        </>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({ name: { fontFamily: fonts.semibold, fontSize: 13.5 } })
