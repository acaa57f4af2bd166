/*
 * Lists the doctors of the shop and opens the sheet that adds or changes one. The state named open
 * says whom the sheet is for, and is filled by a press on a line, by the add button, or at the
 * start by a refused change. Whoever does not run the business sees the list without buttons or
 * sheet. A doctor known from bills alone is opened without an id, so saving adds a new entry.
 * After a save or a removal the list is loaded again.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { doctorFormOf, EMPTY_DOCTOR_FORM } from '#/sell/bill/rules/doctorForm'
import { runsBusiness } from '#/settings/business/rules/roles'
import { useBusiness } from '#/settings/business/useBusiness'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { type DoctorOnList, getDoctors } from '#/desks/retail/client'
import { Loaded } from '#/desks/retail/parts/Loaded'
import { useReloadOnceSent } from '#/desks/retail/parts/useReloadOnceSent'
import { removeDoctor } from '#/desks/retail/pharmacy/care/client'
import { sentDoctor } from '#/desks/retail/pharmacy/rules/sentDoctor'
import { useBooking } from '#/ui/page/useBooking'
import type { PanelProps } from '../Panel'
import { DoctorLine } from './DoctorLine'
import { DoctorSheet, type DoctorToEdit } from './DoctorSheet'

/**
 * Tells the doctors on the shop's own list from those merely seen on bills.
 */
const isListed = ({ source }: DoctorOnList): boolean => source === 'master'

/** Whose prescriptions the shop fills, and who else is written on its bills. */
export function Doctors({ again }: PanelProps) {
  const { online } = useConnection()
  const business = useBusiness()
  const mayChange = runsBusiness(business)
  // Worked out on the first render alone, so the refused change opens its form once and does not
  // come back after closing. A PATCH to a path ending in /d1 opens doctor d1; another method opens
  // a new one.
  const [open, setOpen] = useState<DoctorToEdit | null>(() =>
    again ? { ...sentDoctor(again), again } : null,
  )
  const [note, setNote] = useState('')
  const load = useLoad(getDoctors)
  useReloadOnceSent(load.reload)
  // The doctor in the sheet as the loaded list has it now. Undefined once the list is here means
  // new or taken off, and the sheet then gets no id; until the list has loaded, the id is kept so
  // that a change does not become an addition.
  const shown = load.data?.items.find((one) => isListed(one) && one.id === open?.id)

  // The note spoke of the previous save, so it goes when another form opens.
  const edit = (next: DoctorToEdit) => {
    setNote('')
    setOpen(next)
  }

  const { book } = useBooking({
    form: 'remove doctors',
    doing: tr('change the doctors'),
    failed: tr('That did not work'),
  })
  async function remove(id: string): Promise<void> {
    // The id as step tells the removals apart, since they share one form name.
    const removed = await book((keyed) => removeDoctor(id, keyed), { step: id })
    // The sheet closes on success alone, but the list is loaded again either way, as the doctor
    // may already be gone.
    if (removed) setOpen(null)
    await load.reload()
  }

  function askToRemove({ id, name }: DoctorOnList): void {
    // Adding and changing can wait for a connection; a removal is not even asked about without
    // one.
    if (!online) {
      alert(tr('Taking a doctor off the list needs the internet.'))
      return
    }
    alert(
      trf('Take {0} off your doctor list?', name),
      tr('Bills already made keep the name they carry.'),
      [
        { text: tr('Keep'), style: 'cancel' },
        { text: tr('Remove'), style: 'destructive', onPress: () => void remove(id ?? '') },
      ],
    )
  }
  return (
    <>
      <Note>
        {tr(
          'The doctors you add here are offered first in the doctor box on a bill. Doctors only seen on bills are listed below them.',
        )}
      </Note>
      {business && !mayChange && <Note>{tr('Only the owner can add or change doctors.')}</Note>}
      {note !== '' && <Note tone="accent">{note}</Note>}
      {mayChange && (
        <View style={styles.add}>
          <Btn
            label={tr('Add a doctor')}
            onPress={() => edit({ id: null, start: EMPTY_DOCTOR_FORM })}
          />
        </View>
      )}
      <Loaded load={load}>
        {({ items }) => (
          <Card>
            {items.length === 0 && (
              <Body>{tr('No doctors yet. Add one, or they appear here as bills carry them.')}</Body>
            )}
            {items.map((doctor, at) => (
              <DoctorLine
                key={doctor.id ?? `${doctor.name} ${doctor.regNo}`}
                first={at === 0}
                doctor={doctor}
                onPress={
                  mayChange
                    ? () =>
                        edit({
                          id: isListed(doctor) ? (doctor.id ?? null) : null,
                          start: doctorFormOf(doctor),
                        })
                    : undefined
                }
              />
            ))}
            {mayChange && items.some(isListed) && (
              <Body dim>
                {tr('To take a doctor off the list, open the doctor and press Remove.')}
              </Body>
            )}
          </Card>
        )}
      </Loaded>
      {mayChange && open && (
        <DoctorSheet
          {...open}
          // Taken off the list meanwhile, the doctor can only come back as a new one.
          id={load.data && !shown ? null : open.id}
          onClose={() => setOpen(null)}
          onSaved={(saved) => {
            // The sheet goes and the note appears at once, without waiting for the list to load.
            setOpen(null)
            setNote(saved)
            void load.reload()
          }}
          onRemove={shown && (() => askToRemove(shown))}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({ add: { marginBottom: 14 } })
