/*
 * Lets a user with the right to it add makes, models, variants and colours to the list of
 * vehicles, and take entries off it again. The card is a link that unfolds a form, and the form
 * builds one entry from its local state on each render and sends it through `useVehicleList`. The
 * chosen level decides which chips are shown, which of them must be chosen before Add works, and
 * which fields the entry carries. Adding and removing run as two separate bookings, so a removal
 * under way does not turn the Add button to "Saving…".
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Input } from '#/ui/doc/Input'
import { errorText } from '#/ui/form/failures'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { useBooking } from '#/ui/page/useBooking'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { NewVehicleEntry } from '../client'
import { type VehicleEntry, type VehicleKind, vehiclesWith } from '../rules/vehicleList'
import { useVehicleList } from '../useVehicleList'

/**
 * Counts characters as typed, before the trim, so spaces at either end use it up too.
 */
const LONGEST_NAME = 60

/** Adds what the list of vehicles lacks, behind a link of its own. */
export function VehicleListCard({ online }: { online: boolean }) {
  const t = useTheme()
  const [isOpen, setOpen] = useState(false)
  // Returns after all hooks have run, so their order is the same in each render, with the right or
  // without it.
  if (!useMayDo('POST /auto/vehicle-list')) return null
  return (
    <View style={styles.card}>
      <Pressable role="button" hitSlop={8} aria-expanded={isOpen} onPress={() => setOpen(!isOpen)}>
        <Text style={[styles.link, { color: t.accentInk }]}>
          {isOpen ? tr('Done') : tr('Add your own make, model, variant or colour')}
        </Text>
      </Pressable>
      {isOpen && <VehicleForm online={online} />}
    </View>
  )
}

/**
 * Mounted only while the card is open, so closing the card drops what was typed and chosen here.
 */
function VehicleForm({ online }: { online: boolean }) {
  const t = useTheme()
  const { entries, add, remove } = useVehicleList()
  const [level, setLevel] = useState<VehicleEntry['level']>('MODEL')
  const [kind, setKind] = useState<VehicleKind>('2W')
  // The id of a chosen make, not its name; `model` holds the slug of one of that make's models.
  // Empty means that none is chosen.
  const [make, setMake] = useState('')
  const [model, setModel] = useState('')
  const [name, setName] = useState('')
  // The name last added, for the line that confirms it; empty hides that line.
  const [added, setAdded] = useState('')
  const adding = useBooking({
    form: 'new vehicle of the list',
    why: (error) => errorText(error, tr('Could not add it')),
  })
  const removing = useBooking({
    form: 'vehicles off the list',
    why: (error) => errorText(error, tr('Something went wrong')),
    failed: tr('Could not remove it'),
  })

  const makes = vehiclesWith(entries)
  // A model or a variant hangs under a make, while a make and a colour stand alone.
  const needsMake = level === 'MODEL' || level === 'VARIANT'
  // A name of spaces alone does not count. For a variant both parents are needed: with a name and
  // a make but no model this is false, and Add stays disabled.
  const isComplete =
    name.trim() !== '' && (!needsMake || make !== '') && (level !== 'VARIANT' || model !== '')
  // Choices stay in state when the level changes, so the fields are picked by level. After
  // choosing a make and switching to COLOUR, only `level` and `name` are sent; spreading `false`
  // adds nothing.
  const entry: NewVehicleEntry = {
    level,
    name: name.trim(),
    ...(level === 'MAKE' && { kind }),
    ...(needsMake && { make }),
    ...(level === 'VARIANT' && { model }),
  }

  // Clears the name only after a success, so a failed try can be repeated as typed. Level, kind
  // and make stay chosen, ready for the next entry.
  const send = async () => {
    setAdded('')
    if (!(await adding.book((keyed) => add(entry, keyed)))) return
    setAdded(entry.name)
    setName('')
  }
  // The chips can be pressed offline, unlike Add, so the user gets an alert here in place of a
  // request.
  const takeOut = async (id: string) => {
    if (online) await removing.book((keyed) => remove(id, keyed), { step: id })
    else alert(tr('Removing from the list needs the internet.'))
  }

  // `as const` keeps the keys as literal types; widened to plain strings, they would not fit
  // `setLevel`.
  const levels = [
    ['MAKE', tr('Make')],
    ['MODEL', tr('Model')],
    ['VARIANT', tr('Variant')],
    ['COLOUR', tr('Colour')],
  ] as const
  const kinds = [
    ['2W', tr('Two-wheeler')],
    ['3W', tr('Three-wheeler')],
    ['4W', tr('Four-wheeler')],
  ] as const
  const words = [styles.words, { color: t.textSecondary }]
  return (
    <>
      <Chips>
        {levels.map(([key, label]) => (
          <Chip key={key} label={label} active={level === key} onPress={() => setLevel(key)} />
        ))}
      </Chips>
      {level === 'MAKE' && (
        <Chips>
          {kinds.map(([key, label]) => (
            <Chip key={key} label={label} active={kind === key} onPress={() => setKind(key)} />
          ))}
        </Chips>
      )}
      {needsMake && (
        <Chips>
          {makes.map((one) => (
            <Chip
              key={one.id}
              label={one.name}
              active={make === one.id}
              onPress={() => {
                setMake(one.id)
                // The slug belongs to the make chosen before. Left in place, it would let a
                // variant be sent with a model of another make.
                setModel('')
              }}
            />
          ))}
        </Chips>
      )}
      {level === 'VARIANT' && make !== '' && (
        <Chips>
          {makes
            .find(({ id }) => id === make)
            ?.models.map(([slug, label]) => (
              <Chip
                key={slug}
                label={label}
                active={model === slug}
                onPress={() => setModel(slug)}
              />
            ))}
        </Chips>
      )}
      <View style={styles.row}>
        <Input
          placeholder={tr('Name')}
          maxLength={LONGEST_NAME}
          value={name}
          onChangeText={setName}
          style={styles.name}
        />
        <Btn
          small
          label={adding.busy ? tr('Saving…') : tr('Add')}
          disabled={!isComplete || adding.busy || !online}
          onPress={() => void send()}
        />
      </View>
      {!online && <Text style={words}>{tr('Adding to the list needs the internet.')}</Text>}
      {adding.problem !== '' && <Text style={[words, { color: t.danger }]}>{adding.problem}</Text>}
      {added !== '' && <Text style={words}>{trf('Added {0} to your list.', added)}</Text>}
      <Chips>
        {entries?.map(({ id, name: label }) => (
          <Chip key={id} label={`${label}  ✕`} onPress={() => void takeOut(id)} />
        ))}
      </Chips>
    </>
  )
}

/**
 * `minWidth: 0` lets the name box shrink beside the button in a narrow row.
 */
const styles = StyleSheet.create({
  card: { width: '100%' },
  link: { fontFamily: fonts.semibold, fontSize: textSize.label, paddingVertical: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 10 },
  name: { flex: 1, minWidth: 0 },
  words: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17, marginTop: 6 },
})
