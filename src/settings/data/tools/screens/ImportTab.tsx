/*
 * Leads from choosing a file to matching its columns, and tells at the top what the last import
 * did. Without a preview it shows the start, with the choice of list and the recent imports; with
 * one it shows the columns. The state lives in `work`, which the screen owns, so leaving this tab
 * loses nothing.
 */
import { tr, trf } from '#/i18n/tr'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { LeftOutList } from '../parts/LeftOutList'
import { RateReviewCard } from '../parts/RateReviewCard'
import type { ImportWork } from '../useImport'
import { ImportColumns } from './ImportColumns'
import { RecentImports } from './RecentImports'

/** Brings items, or customers and suppliers, from a spreadsheet into the books. */
export function ImportTab({ work }: { work: ImportWork }) {
  // The two are independent. A finished import normally clears the preview but keeps `done`, so
  // its message stands above the start until another file is picked.
  const { preview, done } = work
  return (
    <>
      {done && (
        <>
          <Note tone="accent">{done.message}</Note>
          {done.review && <RateReviewCard review={done.review} />}
          {done.leftOut.length > 0 && (
            <LeftOutList
              rows={done.leftOut}
              columns={done.columns}
              intro={trf(
                '{0} rows were left out. Here is which ones and why.',
                done.leftOut.length,
              )}
            />
          )}
        </>
      )}
      {preview ? <ImportColumns work={work} preview={preview} /> : <Start work={work} />}
    </>
  )
}

function Start({ work }: { work: ImportWork }) {
  // `entity` is sent along when the file is read, so it has to be chosen first. The chips lock
  // during the reading, as a later change would no longer reach that request.
  const { entity, setEntity, step, problem, pick, importCount } = work
  // Covers the file picker as well as the server's reading of the file, since `pick` runs both as
  // one step.
  const isReading = step === 'reading'
  return (
    <>
      <Section>{tr('WHAT ARE YOU BRINGING IN?')}</Section>
      <Card>
        <Chips>
          <Chip
            label={tr('Items')}
            active={entity === 'products'}
            disabled={isReading}
            onPress={() => setEntity('products')}
          />
          <Chip
            label={tr('Customers & suppliers')}
            active={entity === 'contacts'}
            disabled={isReading}
            onPress={() => setEntity('contacts')}
          />
        </Chips>
        <FilePickButton
          main
          label={isReading ? tr('Reading…') : tr('Choose a .csv or .xlsx')}
          busy={isReading}
          onPress={() => void pick()}
          style={{ marginVertical: 12 }}
        />
        <ErrorNote message={problem} />
        <Body dim>
          {trf(
            'Up to 5,000 rows. Vyapar and Tally exports work as they are — map their price column to "{0}" and their tax column to "{1}". Nothing is saved until you press Import.',
            tr('Sale price (₹)'),
            tr('GST rate (%)'),
          )}
        </Body>
      </Card>
      <RecentImports refreshKey={importCount} />
    </>
  )
}
