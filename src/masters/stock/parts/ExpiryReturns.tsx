/*
 * Reads what expires within the chosen number of days and shows it grouped by supplier, with the
 * means to send it back unless it is shown for the floor. The state of the returns is held here,
 * above the groups and above the part hidden while offline, so it outlives both. It gets the
 * desk's reload, so that the list can be read again after a return is made. An outcome is shown
 * either here or inside the group whose button was pressed.
 */
import { Activity, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/compact/Chips'
import { Note } from '#/ui/compact/Note'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type ExpiryDesk, getExpiryDesk } from '../client'
import { ExpiryGroup } from './ExpiryGroup'
import { ReadFailed } from './ReadFailed'
import { ToReturns } from './ToReturns'
import { useExpiryReturns } from './useExpiryReturns'

/**
 * Kept as text because they serve as chip keys; they become numbers when the desk is asked for.
 */
const WINDOWS = ['15', '30', '60', '90'] as const

interface ExpiryReturnsProps {
  /** Whoever walks the shelves reads it and sends nothing back. */
  floor?: boolean
  /** Shows what goes back to suppliers. */
  onReturns?: (() => void) | undefined
}

/** What is past its day on the shelves or will be soon, and the way back to whoever brought it. */
export function ExpiryReturns({ floor = false, onReturns }: ExpiryReturnsProps) {
  const [days, setDays] = useState<(typeof WINDOWS)[number]>('30')
  // Another window of days asks the server again. Data is looked at before the error below, so a
  // list at hand is shown even when an error is there too.
  const { data, error, online, reload } = useLoadOnline(() => getExpiryDesk(Number(days)), [days])
  // One state for all the groups. Its pressedAt tells where the outcome belongs: a supplier's id
  // puts it in that group, while null, as for goods without a known supplier, puts it above the
  // list.
  const returns = useExpiryReturns(reload)
  return (
    <>
      {!online && <Note>{tr('Expiry & Returns needs the internet.')}</Note>}
      {/* Hidden, not gone: what was picked outlives a lost connection. */}
      <Activity mode={online ? 'visible' : 'hidden'}>
        <View style={styles.desk}>
          <Chips
            label={tr('Near expiry')}
            items={WINDOWS.map((key) => ({ key, label: trf('{0} days', key) }))}
            value={days}
            onChange={setDays}
          />
          {!floor && (
            <Note>
              {tr(
                'Items with a best-before date and lots with an expiry date. Add the date on the item (Best before / expiry date) or when the stock comes in.',
              )}
            </Note>
          )}
          {returns.outcome !== '' && returns.pressedAt === null && (
            <Note whole>{returns.outcome}</Note>
          )}
          {returns.hasDrafts && returns.pressedAt === null && <ToReturns onOpen={onReturns} />}
          {data ? (
            <Found desk={data} days={days} returns={floor ? null : returns} onReturns={onReturns} />
          ) : error ? (
            <ReadFailed error={error} onRetry={reload} />
          ) : (
            <Note>{tr('Reading…')}</Note>
          )}
        </View>
      </Activity>
    </>
  )
}

interface FoundProps {
  desk: ExpiryDesk
  days: string
  /**
   * Null on the floor, which makes each group a plain list.
   */
  returns: ReturnType<typeof useExpiryReturns> | null
  onReturns: (() => void) | undefined
}

function Found({ desk: { counts, items }, days, returns, onReturns }: FoundProps) {
  const t = useTheme()
  // Names the chosen window, so an empty answer for 15 days is not read as one for 90.
  if (items.length === 0) return <Note>{trf('Nothing expires in the next {0} days.', days)}</Note>
  return (
    <>
      <Text style={[styles.counts, { color: t.textSecondary }]}>
        {`${trf('{0} expired', counts.expired)} · ${trf('{0} expire within {1} days', counts.soon, days)}`}
      </Text>
      {items.map((group) => (
        <ExpiryGroup
          key={group.supplierId ?? ''}
          group={group}
          returns={returns}
          onReturns={onReturns}
        />
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  desk: { gap: 10 },
  counts: { fontFamily: fonts.medium, fontSize: textSize.body },
})
