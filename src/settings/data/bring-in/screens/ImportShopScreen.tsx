/*
 * Draws the page that reads the items or customers of an old shop from a file, shows what would
 * happen and then adds them. The state lives in the one object that useBringIn returns and that
 * the parts receive as work. Picking a file or opening a kept backup fills work.file, the chips
 * and defaults change how its rows are read, PlanCards shows the resulting plan, and SaveButton
 * asks before it calls work.bringIn. Without a file the page offers kept backups and instructions
 * instead.
 */
import { tr, trc, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useLoad } from '#/ui/page/useLoad'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { Segment } from '#/ui/page/Segment'
import type { BroughtIn } from '../bringIn'
import { keptBackups } from '../keptBackups'
import { leftBehind, PROFILES } from '../rules/profiles'
import { type BringIn, useBringIn } from '../useBringIn'
import { ColumnChips } from './ColumnChips'
import { ItemDefaults } from './ItemDefaults'
import { PlanCards } from './PlanCards'

/**
 * openDataTools has two uses: a button on this page, and the hook, which offers it when the chosen
 * file is one this page cannot read, such as an Excel file.
 */
interface ImportShopProps {
  onBack: () => void
  openDataTools: () => void
}

/** Fills a new shop from the file of another application, or from a backup. */
export function ImportShopScreen({ onBack, openDataTools }: ImportShopProps) {
  // Called once, here. A part that called the hook itself would get a state of its own and lose
  // sight of the chosen file.
  const work = useBringIn(openDataTools)
  const { file, list, done, outcome } = work
  // done counts the rows saved so far and is null when no import runs. It has to be compared with
  // null, because 0 already means that one has begun.
  const isBusy = done !== null
  return (
    <Page
      title={tr('Bring in my old shop')}
      sub={tr('Your items and customers, from a file')}
      onBack={onBack}
      side={
        file && (
          <>
            {outcome && <Outcome {...outcome} />}
            <PlanCards work={work} />
            {work.isArriving && (
              <Note>
                {tr(
                  'Your shop is still coming to this phone. Wait a moment, so that nothing comes in twice.',
                )}
              </Note>
            )}
            <SaveButton work={work} />
          </>
        )
      }
    >
      <Card>
        <Body>
          {tr(
            'Choose a CSV file of another billing app, one of your own sheets, or a backup file. It works without the internet, and nothing is saved before you say so.',
          )}
        </Body>
        <FilePickButton
          main={file === null}
          label={file ? tr('Choose another file') : tr('Choose a file')}
          fileName={file?.name}
          disabled={isBusy}
          onPress={() => void work.pick()}
          style={{ marginTop: 12 }}
        />
        {file?.profile && (
          <Body dim style={{ marginTop: 8 }}>
            {trf('This looks like a file of {0}.', tr(file.profile.label))}
          </Body>
        )}
      </Card>
      <LeftBehind work={work} openDataTools={openDataTools} />
      {file === null && <KeptBackups work={work} />}
      {file === null && <HowTo />}
      {file && (
        <>
          <Segment
            items={[
              ['items', tr('Items')],
              ['customers', tr('Customers')],
            ]}
            value={list}
            onChange={isBusy ? () => undefined : work.chooseList}
          />
          {/* A backup says itself what its columns are. */}
          {!file.backup && <ColumnChips work={work} />}
          {list === 'items' && <ItemDefaults work={work} />}
        </>
      )}
    </Page>
  )
}

/** Without barcodes nothing can be scanned, and without balances nobody owes anything: better known before. */
function LeftBehind({
  work: { file, list },
  openDataTools,
}: Pick<ImportShopProps, 'openDataTools'> & { work: BringIn }) {
  if (!file) return null
  // A backup has a fixed set of contents, so its note is fixed too and no columns are compared.
  // Other files go on to the card that leads to Data tools.
  if (file.backup) {
    return (
      <Note>
        {list === 'items'
          ? tr(
              'A backup holds names, codes, prices and GST. Stock, barcodes, boxes and purchase prices are not in it.',
            )
          : tr(
              'A backup holds names, phones and GSTINs. Addresses, credit limits and what anybody owes are not in it.',
            )}
      </Note>
    )
  }
  // The names depend on the column map in use, so the sentence changes as the user picks other
  // chips.
  const columns = list === 'items' ? file.itemColumns : file.customerColumns
  const names = leftBehind(list, file.items[0] ?? [], columns)
  // A customer list with nothing else left out still gets a warning, about what is owed; an item
  // list in that case shows just the part about undoing. The array is changed in place, so
  // leftBehind has to return a fresh one on each call.
  if (names.length === 0 && list === 'customers') names.push(tr('what anybody owes'))
  return (
    <Card>
      {names.length > 0 && (
        <Body strong style={{ marginBottom: 6 }}>
          {trf(
            'This page leaves out: {0}. With the internet, Data tools bring in all of it.',
            names.join(', '),
          )}
        </Body>
      )}
      <Body style={{ marginBottom: 12 }}>
        {tr('What Data tools bring in can be undone for 7 days. What this page brings in cannot.')}
      </Body>
      <Btn label={tr('Open Data tools')} onPress={openDataTools} />
    </Card>
  )
}

/**
 * The one way from the plan to the database. It counts the ready rows of the list in view, so
 * skipped rows are not in the number on the button, and switching lists changes both the number
 * and the noun.
 */
function SaveButton({ work }: { work: BringIn }) {
  const { list, done, itemPlan, customerPlan, isReady } = work
  const { length: count } = list === 'items' ? itemPlan.ready : customerPlan.ready
  const named = list === 'items' ? tr('items') : tr('customers')
  // Pressing the button saves nothing yet; the import starts from the second button of the alert.
  // Its promise is not awaited here: progress comes back through work.done and the result through
  // work.outcome.
  const ask = () =>
    alert(
      trf('Bring in {0} {1}?', count, named),
      [
        tr('They are added to this phone and go up to your Orvanta account on the next sync. '),
        tr('Anything with a name you already have was left out of this count, so nothing in your '),
        tr('shop is changed or duplicated.'),
      ].join(''),
      [
        { text: tr('Cancel'), style: 'cancel' },
        { text: tr('Bring them in'), onPress: () => void work.bringIn() },
      ],
    )
  // While an import runs the label turns into progress, such as "50 of 62 saved…". The button is
  // off during that time, when no row is ready, and until work.isReady holds, for instance while
  // the shop is still arriving.
  return (
    <Btn
      label={
        done === null
          ? trf('Bring in {0} {1}', count, named)
          : trf('{0} of {1} saved…', done, count)
      }
      disabled={done !== null || count === 0 || !isReady}
      onPress={ask}
    />
  )
}

/**
 * One failed row is enough for the warning tone. With 50 added and 12 failed it reads "50 came in,
 * 12 did not" and gives the first reason alone, as one cause often stops many rows.
 */
function Outcome({ added, failed, problem }: BroughtIn) {
  return (
    <Note tone={failed > 0 ? 'warning' : 'accent'}>
      {failed === 0
        ? trf('{0} came in.', added)
        : trf('{0} came in, {1} did not. The first reason: {2}', added, failed, problem ?? '')}
    </Note>
  )
}

/**
 * Opening a backup skips the file picker: its text is already loaded and goes to work.take
 * together with its name. That fills work.file, which in turn removes this list from the page.
 */
function KeptBackups({ work }: { work: BringIn }) {
  // Until the load has finished there is no data, and the empty default keeps the heading from
  // showing above nothing.
  const { data: backups = [] } = useLoad(keptBackups)
  if (backups.length === 0) return null
  return (
    <>
      <Section>{tr('Backups kept on this phone')}</Section>
      <Card>
        {backups.map(({ name, text }, at) => (
          <Row key={name} first={at === 0} onPress={() => work.take(name, text)}>
            <Body strong style={{ flex: 1 }}>
              {name}
            </Body>
            <Body>{trc('button', 'Open')}</Body>
          </Row>
        ))}
        <Body dim style={{ marginTop: 8 }}>
          {tr('They hold your items and customers. Your bills are not in them.')}
        </Body>
      </Card>
    </>
  )
}

/**
 * The names and instructions come from PROFILES, the table the file's own profile label belongs
 * with, so an application added there gets its row here without a change.
 */
const HowTo = () => (
  <>
    <Section>{tr('How to get the file')}</Section>
    <Card>
      {PROFILES.map(({ key, label, howTo }, at) => (
        <Row key={key} first={at === 0}>
          <Body strong style={{ width: 110 }}>
            {tr(label)}
          </Body>
          <Body style={{ flex: 1 }}>{tr(howTo)}</Body>
        </Row>
      ))}
    </Card>
  </>
)
