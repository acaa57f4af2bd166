/*
 * Shows what the last check found and offers the ways onward: check the rows, bring them in, or
 * start over. It holds no state of its own; what it shows comes from `work` and `preview`, and
 * presses go back to functions of `work`. Changing a column or the HSN code clears the check
 * there, which removes the result cards here and brings the check button back. Answering a rate
 * question or switching the GST toggle runs the check again instead.
 */
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Field } from '#/ui/page/Field'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { useTheme } from '#/ui/theme/theme'
import type { ImportPreview } from '../client'
import { ComingInFacts } from '../parts/ComingInFacts'
import { LeftOutList } from '../parts/LeftOutList'
import { RateReviewCard } from '../parts/RateReviewCard'
import { importFieldName } from '../rules/importFields'
import { withRows } from '../rules/leftOut'
import { missingFields } from '../rules/importSteps'
import { reviewHasNews } from '../rules/rateReview'
import type { ImportWork } from '../useImport'

/** What the rows of a file would become, and the buttons that bring them in. */
export function ImportActions({ work, preview }: { work: ImportWork; preview: ImportPreview }) {
  const t = useTheme()
  // `check` is null until the rows have been checked. Once it is there, a committable one offers a
  // single button that imports everything. Otherwise the check button stays, and if any rows are
  // good a second button brings in just those. With 1 good row of 2 that is "Import the 1 good
  // rows and leave out the 1 with a problem"; with 0 good rows no import is offered.
  const { mapping, check, step, problem, answers, answer, startOver, checkRows, bringIn } = work
  const { defaultHsn, changeHsn } = work
  // The typed HSN code is weighed along with the columns. While anything is left in this list, the
  // check button stays disabled, since the rows cannot be judged yet.
  const missing = missingFields(preview.requiredFields, mapping, defaultHsn)
  // Before a check, all that can be known is whether some column is set to the HSN code. Blank
  // cells come to light with the check: if the column is mapped but one cell is empty, this is
  // false at first and true once `needHsn` is 1.
  const hasBareRows = !Object.values(mapping).includes('hsnCode') || (check?.needHsn ?? 0) > 0
  // True during any step, not just an import. It locks the buttons, the GST switch and the HSN
  // field, so the code cannot change under a check that was sent with it.
  const isBusy = step !== null
  // Stays null outside an import, so that `??` on the import buttons falls through to the label
  // with the row counts.
  const importing = step === 'importing' ? tr('Importing…') : null
  return (
    <>
      {check && (
        <>
          <Card>
            <Body strong>
              {trf(
                '{0} of {1} rows are good{2}',
                check.validRows,
                check.totalRows,
                check.invalidRows > 0 ? trf(' · {0} have a problem', check.invalidRows) : '',
              )}
            </Body>
            {check.comingIn && check.validRows > 0 && (
              <View style={{ marginTop: 12 }}>
                <ComingInFacts coming={check.comingIn}>
                  {typeof check.hasTaxInPrices === 'boolean' && (
                    <ToggleRow
                      first
                      label={tr('The prices in the file include GST')}
                      value={check.hasTaxInPrices}
                      disabled={isBusy}
                      onChange={(hasTax) => void checkRows(hasTax)}
                    />
                  )}
                </ComingInFacts>
              </View>
            )}
            {!check.committable && (
              <Body style={{ marginTop: 6 }}>
                {tr(
                  'If any row has a problem, nothing is saved until you choose. Fix the file and upload it again, or bring in the good rows now and leave the others out — you can save the list of left-out rows.',
                )}
              </Body>
            )}
          </Card>
          {check.errors.length > 0 && (
            <LeftOutList
              rows={withRows(check.errors, check.leftOut)}
              columns={preview.columns}
              intro={tr('These rows have a problem:')}
            />
          )}
          {reviewHasNews(check.rateReview) && (
            <RateReviewCard review={check.rateReview} picks={answers} onPick={answer} />
          )}
        </>
      )}
      <Card>
        {missing.length > 0 && (
          <Body style={{ color: t.danger }}>
            {trf(
              'Still need a column for: {0}',
              missing.map((field) => importFieldName(field)).join(', '),
            )}
          </Body>
        )}
        {preview.requiredFields.includes('hsnCode') && (
          <Field
            label={tr('HSN code')}
            hint={
              hasBareRows
                ? tr('Some rows have none. One typed here is used for all of them.')
                : undefined
            }
            keyboardType="number-pad"
            maxLength={8}
            editable={!isBusy}
            value={defaultHsn}
            onChangeText={changeHsn}
          />
        )}
        <ErrorNote message={problem} />
        {check?.committable ? (
          <Btn
            label={importing ?? trf('Import {0} rows', check.validRows)}
            disabled={isBusy}
            onPress={() => void bringIn(false)}
          />
        ) : (
          <Btn
            label={step === 'checking' ? tr('Checking…') : tr('Check the rows')}
            ghost={check !== null}
            disabled={isBusy || missing.length > 0}
            onPress={() => void checkRows()}
          />
        )}
        {check && !check.committable && check.validRows > 0 && (
          <Btn
            label={
              importing ??
              trf(
                'Import the {0} good rows and leave out the {1} with a problem',
                check.validRows,
                check.invalidRows,
              )
            }
            disabled={isBusy}
            onPress={() => void bringIn(true)}
          />
        )}
        <Btn ghost label={tr('Start over')} disabled={isBusy} onPress={startOver} />
      </Card>
    </>
  )
}
