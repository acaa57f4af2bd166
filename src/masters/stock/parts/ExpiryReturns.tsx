import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '../../../i18n/tr'
import { Chips } from '../../../ui/compact/Chips'
import { Foot } from '../../../ui/compact/Foot'
import { Note } from '../../../ui/compact/Note'
import { whyFailed } from '../../../ui/compact/whyFailed'
import { useLoadOnline } from '../../../ui/page/useLoadOnline'
import { fonts, textSize, useTheme } from '../../../ui/theme/theme'
import { type ExpiryDesk, getExpiryDesk } from '../client'
import { ExpiryGroup } from './ExpiryGroup'
import { useExpiryPicks } from './useExpiryPicks'

const WINDOWS = ['15', '30', '60', '90'] as const

interface ExpiryReturnsProps {
  /** Only to look at, for those who work on the floor. */
  floor?: boolean
}

/** What is past its day on the shelves or will be soon, and what of it goes back to its supplier. */
export function ExpiryReturns({ floor = false }: ExpiryReturnsProps) {
  const [days, setDays] = useState<(typeof WINDOWS)[number]>('30')
  const { data, error, online, reload } = useLoadOnline(() => getExpiryDesk(Number(days)), [days])
  const picks = useExpiryPicks(() => void reload())
  if (!online && !data) return <Note>{tr('Expiry & Returns needs the internet.')}</Note>
  if (error && !data) return <Note tone="danger">{whyFailed(error, tr('see stock'))}</Note>
  return (
    <View style={styles.desk}>
      <Chips
        label={tr('Near expiry')}
        items={WINDOWS.map((key) => ({ key, label: trf('{0} days', key) }))}
        value={days}
        onChange={setDays}
      />
      {!floor && (
        <Foot>
          {tr(
            'Items with a best-before date and lots with an expiry date. Add the date on the item (Best before / expiry date) or when the stock comes in.',
          )}
        </Foot>
      )}
      {picks.outcome !== '' && (
        <Note tone={picks.isProblem ? 'danger' : undefined}>{picks.outcome}</Note>
      )}
      {data ? (
        <Found desk={data} days={days} picks={floor ? undefined : picks} />
      ) : (
        <Note>{tr('Reading…')}</Note>
      )}
    </View>
  )
}

interface FoundProps {
  desk: ExpiryDesk
  days: string
  picks: ReturnType<typeof useExpiryPicks> | undefined
}

function Found({ desk: { counts, items }, days, picks }: FoundProps) {
  const t = useTheme()
  if (items.length === 0) return <Note>{trf('Nothing expires in the next {0} days.', days)}</Note>
  return (
    <>
      <Text style={[styles.counts, { color: t.textSecondary }]}>
        {`${trf('{0} expired', counts.expired)} · ${trf('{0} expire within {1} days', counts.soon, days)}`}
      </Text>
      {items.map((group) => (
        <ExpiryGroup key={group.supplierId ?? ''} group={group} picks={picks} />
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  desk: { gap: 10 },
  counts: { fontFamily: fonts.medium, fontSize: textSize.body },
})
