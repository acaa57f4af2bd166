/*
 * Lists the financial years and offers to close one of them. The list is loaded first, because its
 * current label decides which year the closing preview is for when none has been picked. The
 * preview is then loaded by label, and after each action both are loaded again. One set of actions
 * serves the rows and the closing card, so they share the busy state, the success sentence and the
 * problem.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { useMember } from '#/settings/business/useMember'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Label } from '#/ui/compact/Label'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { getClosePreview, listFinancialYears } from '../client'
import { BooksLoaded } from '../parts/BooksLoaded'
import { previousFyLabel } from '../rules/bookWords'
import { CloseYear } from './CloseYear'
import { useYearActions } from './useYearActions'
import { YearRow } from './YearRow'

/** The years of the books: which are closed, and closing one. */
export function YearsTab() {
  const t = useTheme()
  const { isOwner } = useMember()
  const years = useLoad(listFinancialYears)
  // Null until somebody taps a chip. From then on the pick wins over the default, even when the
  // list is loaded again.
  const [picked, setPicked] = useState<string | null>(null)
  const current = years.data?.currentLabel
  // Stays empty until the list has arrived, and the chips wait for it as well. In the year 2025–26
  // it stands for 2024–25, and the chips then offer 2024–25, 2025–26 and 2023–24, in that order.
  const lastYear = current && previousFyLabel(current)
  // The last whole year is the default, as the current one is still running.
  const label = picked ?? lastYear ?? null
  // Without a label there is no year to ask about, so the loader is null on the first render. The
  // label as dependency starts the request once it is known, and again for each new pick.
  const preview = useLoad(label ? () => getClosePreview(label) : null, [label])
  // An action can change both answers: closing a year alters its state in the list and in the
  // preview, and marking a reason can alter the blockers. Reloading only one would leave the two
  // halves of the tab disagreeing.
  const actions = useYearActions(() => {
    void years.reload()
    void preview.reload()
  })

  return (
    <BooksLoaded load={years} rows={3}>
      {({ data }) => (
        <>
          {actions.done !== '' && (
            <Text role="status" style={[styles.done, { color: t.success }]}>
              {actions.done}
            </Text>
          )}
          <Label>{tr('YOUR FINANCIAL YEARS')}</Label>
          <Card style={styles.years}>
            {data.length === 0 && (
              <Text style={[styles.text, { color: t.textSecondary }]}>
                {tr('No year has been closed yet — every year is open.')}
              </Text>
            )}
            {data.map((year) => (
              <YearRow
                key={year.id}
                year={year}
                canReopen={isOwner}
                busy={actions.busy}
                onReopen={(reason) => actions.reopen(year, reason)}
              />
            ))}
          </Card>
          <Label>{tr('CLOSE A YEAR')}</Label>
          {current && lastYear && (
            <Chips
              label={tr('CLOSE A YEAR')}
              items={[lastYear, current, previousFyLabel(lastYear)].map((year) => ({
                key: year,
                label: year,
              }))}
              value={label ?? ''}
              onChange={setPicked}
            />
          )}
          <BooksLoaded load={preview} rows={2}>
            {/* The question goes with the year that it was asked about. */}
            {(answer) => <CloseYear key={answer.label} preview={answer} actions={actions} />}
          </BooksLoaded>
          <ErrorNote message={actions.problem} />
        </>
      )}
    </BooksLoaded>
  )
}

const styles = StyleSheet.create({
  done: { fontFamily: fonts.semibold, fontSize: textSize.label, marginBottom: 12 },
  years: { marginBottom: 16 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
})
