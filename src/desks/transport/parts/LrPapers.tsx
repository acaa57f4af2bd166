import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '../../../i18n/tr'
import { Words } from '../../../sell/bill/line/Words'
import { Btn } from '../../../ui/doc/Btn'
import { Card } from '../../../ui/doc/Card'
import { Chips } from '../../../ui/doc/Chips'
import { lorryReceiptLabelSource, lorryReceiptPdfSource } from '../client'
import type { LorryReceipt } from '../rules/lorryReceipt'
import { labelCount } from '../rules/lrScan'
import { usePdf } from './usePdf'

type Copies = '1' | '3'

/** The receipt on paper, and the labels for its parcels. */
export function LrPapers({ lr }: { lr: LorryReceipt }) {
  const { busy, get } = usePdf()
  // One each for the consignor, the consignee and the driver.
  const [copies, setCopies] = useState<Copies>('3')
  const receipt = (way: 'share' | 'print') => () =>
    void get(way, lorryReceiptPdfSource(lr.id, Number(copies)), `lr-${lr.number}`)
  const labels = () => void get('print', lorryReceiptLabelSource(lr.id), `labels-${lr.number}`)
  const count = labelCount(lr.packages)
  return (
    <Card gap={8}>
      <Chips<Copies>
        options={[
          ['1', tr('1 copy')],
          ['3', tr('Consignor, consignee and driver copies')],
        ]}
        value={copies}
        onChange={setCopies}
      />
      <View style={styles.buttons}>
        <Btn
          kind="ghost"
          flex={1}
          label={tr('Share PDF')}
          disabled={busy}
          onPress={receipt('share')}
        />
        <Btn kind="ghost" flex={1} label={tr('Print')} disabled={busy} onPress={receipt('print')} />
      </View>
      <Btn
        kind="ghost"
        label={count === 1 ? tr('Print 1 parcel label') : trf('Print {0} parcel labels', count)}
        disabled={busy}
        onPress={labels}
      />
      <Words>{tr('Each label has a code that opens this lorry receipt.')}</Words>
    </Card>
  )
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: 8 } })
