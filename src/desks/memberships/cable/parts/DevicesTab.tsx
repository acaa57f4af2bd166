/*
 * Runs the stock of units: a register filtered by status and search text, with sheets for giving a
 * unit out or taking it back and a form for adding more. Typing narrows the list, while submitting
 * or scanning also looks for a single unit and picks it. The status of the picked unit decides the
 * sheet: IN_STOCK opens GiveForm, ISSUED opens TakeBackForm, and other statuses open nothing.
 * Their messages share one note above the list.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Register } from '#/desks/kit/Register'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr, trc, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { errText } from '#/ui/doc/errText'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { usePaused } from '#/ui/page/usePaused'
import { cleanScan, scanOutcome } from '#/ui/reader/rules/scan'
import { Words } from '#/ui/Words'
import { Hint } from '../../parts/Hint'
import { NEW_UNITS } from '../../rules/cableBoxes'
import type { CableUnit, CableUnits, UnitStatus } from '../../rules/cableDesk'
import { UNIT_STATUS_WORDS } from '../../rules/cableWords'
import { addDevices, listCableDevices, restockDevice } from '../client'
import { GiveForm, TakeBackForm } from './UnitForms'
import { sinceWhen, whatUnit } from './unitFacts'

/** The boxes and routers of an operator, and who has which. */
export function DevicesTab() {
  // The empty text stands for all units and is turned into undefined before the request, so no
  // status filter is sent.
  const [status, setStatus] = useState<UnitStatus | ''>('')
  const [search, setSearch] = useState('')
  const [note, setNote] = useState('')
  // The unit picked by a row button or by lookUp; null means that no sheet is open.
  const [unit, setUnit] = useState<CableUnit | null>(null)
  // The box shows search at once, but the list follows this paused and trimmed text, so it isn't
  // asked anew at each key. Typing " AB1 " ends up asking for "AB1".
  const asked = usePaused(search).trim()

  /** What is typed has its list below it: only a scan has to be told that there is no such unit. */
  async function lookUp(typed: string, isScan: boolean): Promise<void> {
    // Text that cleans down to nothing ends here, before a request is made.
    const code = cleanScan(typed)
    if (!code) return
    try {
      // Leaves out the status chip on purpose of the lookup: with "ISSUED" chosen, a scanned unit
      // that is in stock is still found.
      const { items } = await listCableDevices({ search: code })
      // The search may bring back several units, so scanOutcome compares the code with their
      // serials, not their models. An outcome other than "found" or "none" changes nothing, and
      // the list is left to choose from.
      const found = scanOutcome(items, code, ({ serial }) => [serial])
      if (found.kind === 'found') {
        setNote(trf('Scanned {0}.', found.row.serial))
        // For a unit that is neither in stock nor issued, no sheet follows and the note is the
        // whole answer.
        setUnit(found.row)
      } else if (isScan && found.kind === 'none') setNote(trf('No unit has the serial {0}.', code))
    } catch (error) {
      // A failed lookup of typed text stays quiet, as the register reads the list for that text by
      // itself. After a scan somebody is waiting for an answer, so they get the alert.
      if (isScan) alert(tr('That did not work'), errText(error))
    }
  }
  // Shared by both sheets. Each is keyed by the unit's id, so picking another unit starts a new
  // form instead of carrying over what was entered for the last one.
  const form = { onClose: () => setUnit(null), onDone: setNote }
  return (
    <>
      <Register
        read={() => listCableDevices({ status: status || undefined, search: asked || undefined })}
        question={[status, asked]}
        top={
          <>
            <Chips
              options={[
                ['', tr('All units')],
                ...UNIT_STATUS_WORDS.map(([one, word]) => [one, trc('unit', word)] as const),
              ]}
              value={status}
              onChange={setStatus}
            />
            <View style={styles.search}>
              <Input
                placeholder={tr('Serial or model')}
                value={search}
                onChangeText={setSearch}
                onSubmitEditing={() => void lookUp(search, false)}
                returnKeyType="search"
                style={styles.grow}
              />
              <ScanButton
                compact
                onCode={(typed) => {
                  const code = cleanScan(typed)
                  // Null tells the scan button that there was no usable code; otherwise it gets
                  // the cleaned one.
                  if (!code) return null
                  setSearch(code)
                  // The code is passed directly, because the search state set just above has its
                  // new value only at the next render. The lookup isn't awaited, so the scan
                  // button has its answer at once.
                  void lookUp(code, true)
                  return code
                }}
              />
            </View>
            {note !== '' && <Note whole>{note}</Note>}
          </>
        }
        add={{ label: tr('Add units to stock'), form: <AddUnits onAdded={setNote} /> }}
        empty={{ title: tr('No unit here yet.') }}
        renderSummary={(units) => <Hint>{summaryOf(units)}</Hint>}
        renderEntry={(one) => (
          <UnitRow key={one.id} unit={one} onPress={() => setUnit(one)} onDone={setNote} />
        )}
      />
      {unit?.status === 'IN_STOCK' && <GiveForm key={unit.id} unit={unit} {...form} />}
      {unit?.status === 'ISSUED' && <TakeBackForm key={unit.id} unit={unit} {...form} />}
    </>
  )
}

function summaryOf({ counts, depositHeldPaise }: CableUnits): string {
  // A status without an entry counts as 0: if counts holds just ISSUED with 4, the line reads 0 in
  // stock and 4 with subscribers.
  const countOf = (status: UnitStatus) => counts.find((one) => one.status === status)?.count ?? 0
  return trf(
    '{0} in stock, {1} with subscribers. Deposits held: {2}.',
    countOf('IN_STOCK'),
    countOf('ISSUED'),
    formatPaise(depositHeldPaise),
  )
}

interface UnitRowProps {
  unit: CableUnit
  onPress: () => void
  onDone: (message: string) => void
}

/**
 * The status picks the button. Giving and taking back need more details, so they open a sheet
 * through onPress; a unit with another status goes back into stock with one press, and the label
 * differs for FAULTY ones. The holder's line is shown for issued units alone.
 */
function UnitRow({ unit, onPress, onDone }: UnitRowProps) {
  const { id, serial, status, holderName, accountNo, area } = unit
  return (
    <DocRow
      title={serial}
      sub={whatUnit(unit)}
      buttons={
        status === 'IN_STOCK' ? (
          <Btn kind="ghost" label={tr('Give to a subscriber')} onPress={onPress} />
        ) : status === 'ISSUED' ? (
          <Btn kind="ghost" label={tr('Take back')} onPress={onPress} />
        ) : (
          <DeedButton
            label={status === 'FAULTY' ? tr('Mended: into stock') : tr('Found: into stock')}
            sends={`POST /member-desk/cable/devices/${id}/restock`}
            doing={tr('take units back')}
            tell={() => serial}
            send={(keyed) => restockDevice(id, keyed)}
            onSaved={() => onDone(trf('{0} is back.', serial))}
          />
        )
      }
    >
      {status === 'ISSUED' && (
        <Words tone="quiet">{dotted([holderName, accountNo, area, sinceWhen(unit)])}</Words>
      )}
    </DocRow>
  )
}

function AddUnits({ onAdded }: { onAdded: (text: string) => void }) {
  // Kind and model stay for the next batch, while the serials are not among the kept fields.
  const form = useDeskForm({
    sends: 'POST /member-desk/cable/devices',
    record: 'new',
    fields: NEW_UNITS,
    isEntry: true,
    keeps: ['kind', 'model'],
    doing: tr('add units'),
    send: (units, keyed) => addDevices(units, keyed),
    // The number told is the one in the answer, not the count of serials in the box. The note lies
    // in the tab, outside this form, so it is still there after close.
    onSaved: ({ added }, close) => {
      onAdded(
        added === 1
          ? trf('{0} unit added to stock.', added)
          : trf('{0} units added to stock.', added),
      )
      close()
    },
  })
  // Before serials are entered the value may be undefined, which counts as 0 and gives the plain
  // label. One serial gives "Add 1 unit", three give "Add 3 units".
  const count = form.values.serials?.length ?? 0
  return (
    <>
      <Boxes of={form} names={['kind', 'model']} />
      <TextBox {...form.of('serials')} />
      <FormFoot
        form={form}
        label={
          count === 0
            ? tr('Add units to stock')
            : count === 1
              ? trf('Add {0} unit', count)
              : trf('Add {0} units', count)
        }
      />
    </>
  )
}

/**
 * The zero minimum width lets the search box shrink below its content, so the scan button keeps
 * its place in the row on a narrow screen.
 */
const styles = StyleSheet.create({
  search: { flexDirection: 'row', gap: 8, marginVertical: 8 },
  grow: { flex: 1, minWidth: 0 },
})
