/*
 * Shows the doctor list together with doctors known only from bills, and lets those who run the
 * business change it. Rows from readDoctors are split by their source: a 'master' row can be
 * edited or removed, while another opens the add form already filled. Without the right to change,
 * the add and edit forms are withheld.
 */
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { Register } from '#/desks/kit/Register'
import { type DoctorOnList, getDoctors } from '#/desks/retail/client'
import { removeDoctor } from '#/desks/retail/pharmacy/care/client'
import { tr, trf } from '#/i18n/tr'
import { cutText } from '#/sell/bill/rules/doctorForm'
import { runsBusiness } from '#/settings/business/rules/roles'
import { useBusiness } from '#/settings/business/useBusiness'
import { dotted } from '#/ui/dotted'
import { Note } from '#/ui/doc/Note'
import { Words } from '#/ui/Words'
import { AddDoctor, EditDoctor } from './DoctorForm'

/**
 * These match the doctor routes in rules/kept.ts, which describe their effect on kept lists.
 * Removal is not among them, in line with the offline text below.
 */
export const DOCTOR_WRITES = ['POST /pharmacy/doctor-master', 'PATCH /pharmacy/doctor-master/{id}']

/** Who is known from bills alone has no id there. */
async function readDoctors() {
  const { items } = await getDoctors()
  // A missing id is made up from name and registration number, so "Asha" with "123" gets "Asha
  // 123". It is good for keys and for the add form's record, but must not reach a route that
  // expects a doctor's id.
  return { items: items.map((one) => ({ ...one, id: one.id ?? `${one.name} ${one.regNo}` })) }
}

/**
 * A cut of 0 is still shown, because just null and undefined are left out, whereas a bill count of
 * 0 is dropped. The result can be empty, and the entry then shows no text under the name.
 */
const aboutOf = ({ clinic, phone, commissionBps, source, bills = 0 }: DoctorOnList): string =>
  dotted([
    clinic,
    phone,
    commissionBps != null && `${cutText(commissionBps)}%`,
    source === 'bills' && tr('seen on bills'),
    bills > 0 && trf('Bills: {0}', bills),
  ])

/** Whose prescriptions the shop fills, and who else is written on its bills. */
export function Doctors() {
  const business = useBusiness()
  // The note about the owner also asks for a business, so it does not appear while there is none.
  const mayChange = runsBusiness(business)
  return (
    <Register
      read={readDoctors}
      writes={DOCTOR_WRITES}
      offline={tr('Taking a doctor off the list needs the internet.')}
      top={
        <>
          <Note>
            {tr(
              'The doctors you add here are offered first in the doctor box on a bill. Doctors only seen on bills are listed below them.',
            )}
          </Note>
          {business && !mayChange && <Note>{tr('Only the owner can add or change doctors.')}</Note>}
        </>
      }
      {...(mayChange && { add: { label: tr('Add a doctor'), form: <AddDoctor /> } })}
      empty={{
        title: tr('Doctors'),
        body: tr('No doctors yet. Add one, or they appear here as bills carry them.'),
      }}
      renderEntry={(doctor) => {
        // Missing details become null, so that both forms start from an entry with the same keys.
        const { id, name, regNo, clinic = null, phone = null, commissionBps = null } = doctor
        const entry = { id, name, regNo, clinic, phone, commissionBps }
        // Decides between edit and add, and whether Remove is offered. Ids made up in readDoctors
        // stay away from those routes as long as such rows are not 'master'.
        const isListed = doctor.source === 'master'
        const about = aboutOf(doctor)
        return (
          <Entry
            key={id}
            item={doctor}
            name={name}
            what={regNo ?? ''}
            label={isListed ? tr('Edit') : tr('Add to my list')}
            form={
              mayChange && (isListed ? <EditDoctor doctor={entry} /> : <AddDoctor seen={entry} />)
            }
            more={
              isListed && (
                <DeedButton
                  kind="danger"
                  label={tr('Remove')}
                  title={trf('Take {0} off your doctor list?', name)}
                  asks={tr('Bills already made keep the name they carry.')}
                  sends={`DELETE /pharmacy/doctor-master/${id}`}
                  doing={tr('change the doctors')}
                  send={(keyed) => removeDoctor(id, keyed)}
                  tell={() => name}
                />
              )
            }
          >
            {about !== '' && <Words>{about}</Words>}
          </Entry>
        )
      }}
    />
  )
}
