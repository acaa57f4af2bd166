/*
 * Draws the card where the patient and the doctor of a bill are typed, with one note under the
 * boxes about what a prescription medicine asks for. The typed values live in draft.options and
 * leave through change; the section itself keeps only whether a box has been left once, which
 * decides how loud the note is. The note is worked out anew on each render from the rows' drug
 * schedules, the shop's preference and the buyer's licence. A doctor's name, typed or pressed as a
 * chip, goes through doctorOnBill, while the further patient fields go through the header of
 * useBillHeader.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { PATIENT_FIELDS } from '#/billing/billOptions'
import { LICENCE_WOULD_DO, needsPrescription, prescriptionProblem } from '#/billing/prescription'
import { tr, trf, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { PatientMore } from '../addons/header/PatientMore'
import { useBillHeader } from '../addons/header/useBillHeader'
import { useKnownDoctors } from '../hooks/useKnownDoctors'
import { Chip } from '#/ui/doc/Chip'
import { Words } from '#/ui/Words'
import { RxPhotoChip } from '../parts/RxPhotoChip'
import { billTradePlan } from '../rules/billTradePlan'
import { asksForLicence, buyerLicenceOf, buyerLicenceState } from '../rules/buyerLicence'
import { consultationNeedsDoctor } from '../rules/doctorForm'
import { doctorOnBill, doctorsOffered } from '../rules/doctorOnBill'
import { Boxes } from './Boxes'
import type { SectionProps } from './SectionProps'

/**
 * Taken from the first element of each PATIENT_FIELDS entry, so a key in FIELDS that is not listed
 * there fails to compile.
 */
type PatientField = (typeof PATIENT_FIELDS)[number][0]

/**
 * The boxes are drawn in this order, and each key is also the option that its box reads and
 * writes. The labels go through tr only while drawing, since this list is built once, when the
 * module loads.
 */
const FIELDS: readonly (readonly [PatientField, string])[] = [
  ['patientName', trk('Patient name')],
  ['patientAge', trk('Age (years)')],
  ['doctorName', trk('Doctor name')],
  ['doctorRegNo', trk('Doctor registration no.')],
]

interface Note {
  text: string
  tone: 'plain' | 'quiet' | 'warning'
}

/** What the law asks before these medicines are sold. */
function prescriptionNote({ draft, shop, bill }: SectionProps, isTouched: boolean): Note | null {
  // A row without a product gives undefined here, so the list keeps one entry per row.
  const schedules = draft.rows.map(({ product }) => product?.drugSchedule)
  const scheduleH = shop.trade.prefOn('bill.scheduleHRx')
  const licence = buyerLicenceOf(draft.customer?.tradeFields)
  const buyerLicence = buyerLicenceState(licence, bill.day)
  // A valid licence is settled first and ends the function, so none of the requests below can
  // appear beside it. The schedules are not looked at for this.
  if (licence && buyerLicence === 'ok') {
    const till = licence.validTill ? ` (${trf('valid till {0}', licence.validTill)})` : ''
    const text = trf(
      'Supply to a licensed buyer: drug licence {0}. The patient and the doctor are not needed on this bill.',
      licence.no + till,
    )
    return { text, tone: 'plain' }
  }
  // An expired licence is mentioned only while the typed options still leave a problem. Once the
  // patient and the doctor satisfy prescriptionProblem, this is passed over and the checks below
  // decide.
  if (
    buyerLicence === 'expired' &&
    prescriptionProblem(schedules, draft.options, { scheduleH, buyerLicence }) !== null
  ) {
    const text = tr(
      "The buyer's drug licence has expired. Update it on the customer, or add the patient and the doctor.",
    )
    return { text, tone: 'warning' }
  }
  // Until a box has been left once the note stays quiet, so a bill just begun does not open with a
  // warning.
  const tone = isTouched ? 'warning' : 'quiet'
  const asked = { scheduleH, asksForLicence: asksForLicence(shop.trade, draft.customer) }
  if (prescriptionProblem(schedules, draft.options, asked) === LICENCE_WOULD_DO) {
    return { text: tr(LICENCE_WOULD_DO), tone }
  }
  // Asked with scheduleH false, so that a medicine which needs a prescription whatever the shop
  // prefers gets this stricter text. It has to come before the check below: what gets past it can
  // owe its note only to the shop's preference.
  if (needsPrescription(schedules, { scheduleH: false })) {
    const text = tr(
      'Schedule H1 / X medicine on this bill: patient, doctor, registration no. and the patient address are needed.',
    )
    return { text, tone }
  }
  if (!needsPrescription(schedules, { scheduleH })) return null
  const text = tr(
    'Schedule H medicine on this bill: your shop asks for the patient, doctor and registration no.',
  )
  return { text, tone }
}

/** The patient and the doctor of a bill with medicines or treatment. */
export function PatientSection(section: SectionProps) {
  const { draft, shop, bill, change } = section
  const { options, rows } = draft
  const [isTouched, setTouched] = useState(false)
  const doctors = useKnownDoctors()
  const { header, write } = useBillHeader(draft, change)
  const plan = useMemo(() => billTradePlan(shop.trade, header), [shop.trade, header])
  const note = prescriptionNote(section, isTouched)

  const typed = options.doctorName ?? ''
  const offered = doctorsOffered(typed, doctors)
  const sacCodes = rows.map(({ service }) => service?.sacCode)
  return (
    <>
      <Section>{tr('PATIENT AND DOCTOR')}</Section>
      <Card gap={9}>
        <Boxes>
          {FIELDS.map(([field, label]) => (
            <Input
              key={field}
              placeholder={tr(label)}
              keyboardType={field === 'patientAge' ? 'number-pad' : 'default'}
              autoCapitalize={field === 'doctorRegNo' ? 'characters' : 'words'}
              value={options[field] ?? ''}
              onBlur={() => setTouched(true)}
              onChangeText={(text) => {
                // An age keeps its digits only, three at most: '12 yrs' is stored as '12' and
                // '1234' as '123'. An emptied box is stored as undefined and not as ''. For the
                // doctor's name, doctorOnBill decides which values are written, from the current
                // options and the known doctors.
                const kept = field === 'patientAge' ? text.replace(/\D/g, '').slice(0, 3) : text
                change({
                  do: 'options',
                  values:
                    field === 'doctorName'
                      ? doctorOnBill(options, kept, doctors)
                      : { [field]: kept || undefined },
                })
              }}
            />
          ))}
        </Boxes>
        {note && <Words tone={note.tone}>{note.text}</Words>}
        {consultationNeedsDoctor(sacCodes, typed) && (
          <Words>
            {tr(
              'This bill has a consultation fee. Choose the doctor so the fee shows in Doctor-wise sales.',
            )}
          </Words>
        )}
        {offered.length > 0 && (
          <View style={styles.doctors}>
            {offered.map(({ name }) => (
              <Chip
                key={name}
                label={name}
                onPress={() =>
                  change({ do: 'options', values: doctorOnBill(options, name, doctors) })
                }
              />
            ))}
          </View>
        )}
        {bill.modes.pharmacy && draft.bill === null && (
          <RxPhotoChip
            photo={draft.photo}
            onChange={(photo) => change({ do: 'set', values: { photo } })}
          />
        )}
        <PatientMore fields={plan.patientMore} value={header} onChange={write} />
      </Card>
    </>
  )
}

const styles = StyleSheet.create({
  doctors: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
