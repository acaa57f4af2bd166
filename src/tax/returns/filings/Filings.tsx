/*
 * Loads the recorded filings together with the shops under the same GSTIN, then draws a row for
 * each return type. When a row reports a change, its sentence is shown here, the parent is told to
 * renew its own figures, and the list is loaded again so the row receives its new status.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { useLoad } from '#/ui/page/useLoad'
import { type GstReturn, listFilings, listSameGstin } from '../client'
import { Figures } from '../parts/Figures'
import { periodLabel } from '../rules/returnPeriods'
import { FilingRow } from './FilingRow'

/**
 * The order here is the order on screen. Each entry gets a row even when no filing exists for it.
 */
const RETURNS: readonly GstReturn[] = ['GSTR1', 'GSTR3B']

interface FilingsProps {
  period: string
  /** A return was prepared or filed: its figures are others now. */
  onChanged: () => void
}

/** Where the two returns of a period stand. */
export function Filings({ period, onChanged }: FilingsProps) {
  const load = useLoad(async () => {
    // Both calls run at once, and if either fails the whole load fails. The filings are asked for
    // without a period, so the rows pick theirs by period and return type.
    const [{ items }, { shops }] = await Promise.all([listFilings(), listSameGstin(period)])
    return { items, shops }
  }, [period])
  const [done, setDone] = useState('')
  return (
    <Card style={styles.card}>
      <Label>{trf('{0} RETURNS', periodLabel(period).toUpperCase())}</Label>
      <DoneNote text={done} onPress={() => setDone('')} />
      <Figures load={load}>
        {({ items, shops }) => (
          <>
            {shops.length > 0 && (
              <Note>
                {trf(
                  'Also under this GSTIN: {0}. File them together.',
                  shops
                    .map(({ name, taxPaise }) => trf('{0}, tax {1}', name, formatPaise(taxPaise)))
                    .join('; '),
                )}
              </Note>
            )}
            {RETURNS.map((returnType) => (
              <FilingRow
                key={returnType}
                returnType={returnType}
                period={period}
                filing={items.find((one) => one.period === period && one.returnType === returnType)}
                onChanged={(sentence) => {
                  setDone(sentence)
                  onChanged()
                  // The parent's renewal doesn't mount this card anew, so without this reload the
                  // row would keep its old status and buttons.
                  void load.reload()
                }}
              />
            ))}
          </>
        )}
      </Figures>
    </Card>
  )
}

const styles = StyleSheet.create({ card: { marginBottom: 14 } })
