/*
 * Lists the units of one item, or of all items, by whether they are in stock or sold, and lets a
 * few facts about a unit be edited in its row. The status chosen and the item in view decide what
 * is loaded. The trade decides, through useFacts, which facts are shown and editable. Edit copies
 * a unit into edited, FactFields changes that copy, and saveUnit sends it, closes the form,
 * reloads the list and tells the parent.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Note } from '#/ui/compact/Note'
import { whyFailed } from '#/ui/compact/whyFailed'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { useGrowing } from '#/ui/useGrowing'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { shownName } from '#/masters/parties/rules/partyName'
import { type SerialUnit, serialUnits, updateSerialUnit } from '#/masters/stock/inventory/client'
import { useBooking } from '#/ui/page/useBooking'

export interface UnitsView {
  /** Without it the units of all items. */
  productId?: string
  /**
   * Only the heading; which units are loaded goes by productId.
   */
  name: string
}

interface SerialUnitsListProps {
  view: UnitsView
  onClose: () => void
  /**
   * Called after a unit was saved and the list reloaded, so that the parent can refresh what it
   * shows of the units.
   */
  onChanged: () => void
}

/** What is kept of a unit besides its number. */
type Facts = 'phone' | 'vehicle' | null

const DAY_MS = 86_400_000
const IMEI_LENGTH = 25
const FIRST_UNITS = 30

/**
 * Stands for no unit being edited. Both Cancel and a successful save go back to it.
 */
const EMPTY = { id: '', imei2: '', colour: '', engineNo: '', keyNo: '' }

/**
 * Vehicles win when a shop has both sections. Electronics count only in the retail trade, and with
 * neither, or while sections are not there, the answer is null and no unit gets an Edit link.
 */
function useFacts(): Facts {
  const { trade, sections } = useTradeView()
  if (sections?.includes('vehicles')) return 'vehicle'
  return trade === 'retail' && sections?.includes('electronics') ? 'phone' : null
}

/** The units of an item that are there, or that were sold. */
export function SerialUnitsList({ view, onClose, onChanged }: SerialUnitsListProps) {
  const t = useTheme()
  const kind = useFacts()
  const [status, setStatus] = useState<'IN_STOCK' | 'SOLD'>('IN_STOCK')
  // There is one copy for the whole list, so one row at most is open, and pressing Edit on another
  // replaces what was typed in the first.
  const [edited, setEdited] = useState(EMPTY)
  // The form name carries the id of the unit, so that bookings for two units do not go under one
  // name.
  const { busy, problem, book } = useBooking({
    form: `unit ${edited.id}`,
    doing: tr('change stock'),
  })
  const { data, error, reload } = useLoad(
    async () => (await serialUnits(view.productId, status)).items,
    [view.productId, status],
  )
  // The list starts with 30 units, and the key names item and status, the same two things the load
  // depends on.
  const [most, showMore] = useGrowing(`${view.productId} ${status}`, FIRST_UNITS)

  const saveUnit = async () => {
    const { id, imei2, engineNo, colour, keyNo } = edited
    // Only the facts this trade has fields for are sent. A phone shop sends imei2 alone and so
    // does not blank out an engine number that it never showed.
    const facts = kind === 'phone' ? { imei2 } : { engineNo, colour, keyNo }
    const isDone = await book((keyed) => updateSerialUnit(id, facts, keyed), { replaces: true })
    // After a failed save the form stays open with what was typed, and the problem is shown
    // beneath it.
    if (!isDone) return
    setEdited(EMPTY)
    await reload()
    onChanged()
  }
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{view.name}</Text>
        <Link label={tr('Close')} onPress={onClose} />
      </View>
      <View style={styles.row}>
        {(['IN_STOCK', 'SOLD'] as const).map((each) => (
          <Btn
            key={each}
            kind={each === status ? 'primary' : 'ghost'}
            label={each === 'SOLD' ? tr('Sold') : tr('In stock')}
            onPress={() => setStatus(each)}
            style={styles.wide}
          />
        ))}
      </View>
      {Boolean(error) && <Note tone="danger">{whyFailed(error, tr('see stock'))}</Note>}
      {!data && !error && <Words>{tr('Reading…')}</Words>}
      {data?.length === 0 && <Words>{tr('No units here.')}</Words>}
      {data?.slice(0, most).map((unit) => (
        <View key={unit.id} style={[styles.unit, { borderTopColor: t.divider }]}>
          <Text style={[styles.serial, { color: t.textPrimary }]}>
            {view.productId ? unit.serialNo : dotted([unit.serialNo, unit.product?.name])}
          </Text>
          {edited.id === unit.id ? (
            <>
              <FactFields kind={kind} edited={edited} onChange={setEdited} />
              {problem !== '' && (
                <Words tone="danger" alert>
                  {problem}
                </Words>
              )}
              <View style={styles.row}>
                <Btn
                  label={tr('Save')}
                  busy={busy}
                  onPress={() => void saveUnit()}
                  style={styles.wide}
                />
                <Btn
                  kind="ghost"
                  label={tr('Cancel')}
                  disabled={busy}
                  onPress={() => setEdited(EMPTY)}
                  style={styles.wide}
                />
              </View>
            </>
          ) : (
            <View style={styles.row}>
              <View style={styles.wide}>
                <Words>{unitWords(unit, kind, status) || '—'}</Words>
              </View>
              {/* Of one that was sold and never taken in, nothing is kept yet. */}
              {kind && unit.receivedAt ? (
                <Link label={tr('Edit')} onPress={() => setEdited(factsOf(unit))} />
              ) : null}
            </View>
          )}
        </View>
      ))}
      {data && data.length > most && (
        <Btn kind="ghost" label={tr('Show more')} onPress={showMore} />
      )}
    </Card>
  )
}

/**
 * Facts that are not known become '', because the inputs are controlled and need text from the
 * start.
 */
const factsOf = ({ id, imei2, colour, engineNo, keyNo }: SerialUnit): typeof EMPTY => ({
  id,
  imei2: imei2 ?? '',
  colour: colour ?? '',
  engineNo: engineNo ?? '',
  keyNo: keyNo ?? '',
})

function unitWords(unit: SerialUnit, kind: Facts, status: 'IN_STOCK' | 'SOLD'): string {
  const { colour, engineNo, keyNo, imei2, customerName, receivedAt } = unit
  // Full spans of 24 hours are counted, not calendar days: a unit received 36 hours ago has 1 day.
  // A time ahead of this device's clock would come out negative and is held at 0. null is kept
  // apart from 0, for a unit that was never received.
  const days = receivedAt
    ? Math.max(0, Math.floor((Date.now() - Date.parse(receivedAt)) / DAY_MS))
    : null
  // Comparing days with null lets a unit that came in today still say '0 days in stock'. When no
  // piece applies, the caller puts a dash in place of the empty text.
  return dotted([
    ...(kind === 'vehicle' ? [colour, engineNo, keyNo] : []),
    kind === 'phone' && imei2 && trf('IMEI 2: {0}', imei2),
    status === 'SOLD' && customerName && trf('Sold to {0}', shownName(customerName)),
    status === 'IN_STOCK' && days !== null && trf('{0} days in stock', days),
  ])
}

interface FactFieldsProps {
  kind: Facts
  edited: typeof EMPTY
  /**
   * Takes a function of the present copy, not a new copy, so that two changes in quick succession
   * both count.
   */
  onChange: (change: (now: typeof EMPTY) => typeof EMPTY) => void
}

function FactFields({ kind, edited, onChange }: FactFieldsProps) {
  // A plain function that returns an Input, called and not used as a component. A component
  // declared in here would be a new type on each render, and the box would lose its focus at every
  // key.
  const field = (name: 'imei2' | 'colour' | 'engineNo' | 'keyNo', label: string) => (
    <Input
      placeholder={label}
      autoCapitalize="characters"
      maxLength={name === 'imei2' ? IMEI_LENGTH : 40}
      value={edited[name]}
      onChangeText={(text) => onChange((now) => ({ ...now, [name]: text }))}
    />
  )
  // All kinds but phone get the vehicle fields. null does not open a form, since the Edit link
  // needs a kind.
  if (kind === 'phone') return field('imei2', tr('IMEI 2'))
  return (
    <>
      {field('colour', tr('Colour'))}
      {field('engineNo', tr('Engine no.'))}
      {field('keyNo', tr('Key no.'))}
    </>
  )
}

const styles = StyleSheet.create({
  card: { marginTop: 12, gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  wide: { flex: 1, minWidth: 0 },
  name: { flex: 1, minWidth: 0, fontFamily: fonts.bold, fontSize: 15 },
  unit: { gap: 6, paddingTop: 10, borderTopWidth: StyleSheet.hairlineWidth },
  serial: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
