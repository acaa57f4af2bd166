import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Label } from '#/ui/compact/Label'
import { Button } from '#/ui/form/Button'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { useShare } from '#/books/reports/parts/useShare'
import { EXPORT_MIME, exportStatement, getBalanceSheet, getProfitLoss } from '../client'
import { BooksLoaded } from '../parts/BooksLoaded'
import { BalanceSheetCard } from './BalanceSheetCard'
import { ProfitLossCard } from './ProfitLossCard'

type Statement = 'pl' | 'bs'

export function StatementsTab() {
  const [statement, setStatement] = useState<Statement>('pl')
  const [compared, setCompared] = useState<'no' | 'yes'>('no')
  return (
    <>
      <Chips<Statement>
        items={[
          { key: 'pl', label: tr('Profit & loss') },
          { key: 'bs', label: tr('Balance sheet') },
        ]}
        value={statement}
        onChange={setStatement}
      />
      {statement === 'pl' ? (
        <>
          <Chips
            items={[
              { key: 'no', label: tr('This year so far') },
              { key: 'yes', label: tr('Compare with the period before') },
            ]}
            value={compared}
            onChange={setCompared}
          />
          <ProfitLossOf isCompared={compared === 'yes'} />
        </>
      ) : (
        <BalanceSheetNow />
      )}
      <StatementFiles />
    </>
  )
}

function ProfitLossOf({ isCompared }: { isCompared: boolean }) {
  const load = useLoad(() => getProfitLoss(isCompared), [isCompared])
  return <BooksLoaded load={load}>{(answer) => <ProfitLossCard statement={answer} />}</BooksLoaded>
}

function BalanceSheetNow() {
  const load = useLoad(getBalanceSheet)
  return <BooksLoaded load={load}>{(answer) => <BalanceSheetCard sheet={answer} />}</BooksLoaded>
}

const FORMATS = [
  ['pdf', 'PDF'],
  ['xlsx', 'Excel'],
] as const

/** What the shop sends to its chartered accountant. */
function StatementFiles() {
  const t = useTheme()
  const { sharing, problem, share } = useShare()
  const files = [
    ['profit-loss', tr('Profit & loss')],
    ['balance-sheet', tr('Balance sheet')],
    ['trial-balance', tr('Trial balance')],
  ] as const
  return (
    <View style={styles.files}>
      <Label>{tr('SEND TO YOUR CA')}</Label>
      <Card>
        {files.map(([report, name]) => (
          <View key={report} style={styles.file}>
            <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
            {FORMATS.map(([format, label]) => {
              const kind = `${report}.${format}`
              const fileName = `kelmora-${report}-${todayIso()}.${format}`
              return (
                <Button
                  key={format}
                  kind="ghost"
                  label={label}
                  busy={sharing === kind}
                  disabled={sharing !== null}
                  onPress={() =>
                    void share(kind, fileName, EXPORT_MIME[format], () =>
                      exportStatement(report, format),
                    )
                  }
                />
              )
            })}
          </View>
        ))}
      </Card>
      <ErrorNote message={problem} />
    </View>
  )
}

const styles = StyleSheet.create({
  files: { marginTop: 18 },
  file: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
})
