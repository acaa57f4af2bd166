/*
 * Lists the columns of the chosen file, each with its value from the first sample row and the
 * field it fills, and warns when other sheets are not read. A tap hands the column's name to
 * `work`, which moves it to its next field and drops the last check; the changed mapping then
 * comes back in through `work`.
 */
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { useTheme } from '#/ui/theme/theme'
import type { ImportPreview } from '../client'
import { importFieldName } from '../rules/importFields'
import type { ImportWork } from '../useImport'

/** Which column of the file is which field; each tap steps to the next one. */
export function ImportColumns({ work, preview }: { work: ImportWork; preview: ImportPreview }) {
  const t = useTheme()
  const { sourceName, rowCount, sheet, columns, sampleRows } = preview
  return (
    <>
      <Section>{trf('{0} · {1} ROWS · TAP TO CHANGE', sourceName, rowCount)}</Section>
      {sheet && sheet.others.length > 0 && (
        <Note tone="warning">
          {trf(
            'Only the sheet "{0}" is read, and not: {1}. To bring in another one, put it first in the file and choose the file again.',
            sheet.name,
            sheet.others.join(', '),
          )}
        </Note>
      )}
      <Card>
        {columns.map((column, at) => {
          // Undefined stands for a skipped column, shown dimmed as "Skip". The mapping is looked
          // up by the column's name, which is also the React key, so two columns of the same name
          // would share one setting.
          const field = work.mapping[column]
          return (
            <Row key={column} first={at === 0} onPress={() => work.changeField(column)}>
              <View style={{ flex: 1 }}>
                <Body strong lines={1}>
                  {column}
                </Body>
                <Body dim lines={1}>
                  {sampleRows[0]?.[column] || '—'}
                </Body>
              </View>
              <Body
                strong={field !== undefined}
                dim={field === undefined}
                style={[
                  { maxWidth: '60%', textAlign: 'right' },
                  field !== undefined && { color: t.accentInk },
                ]}
              >
                {field === undefined ? tr('Skip') : importFieldName(field)}
              </Body>
            </Row>
          )
        })}
      </Card>
    </>
  )
}
