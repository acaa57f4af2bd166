/*
 * Searches the customers and lists them with their medical details and number of visits. Pressing
 * a line opens the bills of that patient directly under it, and pressing it again closes them. The
 * search text drives the load, while the open id is separate state that only decides where Visits
 * is drawn.
 */
import { Fragment, useState } from 'react'
import { tr, trc } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { useLoad } from '#/ui/page/useLoad'
import { Line } from '#/desks/kit/Line'
import { Answer } from '#/desks/kit/Answer'
import { getPatients, type Patient } from '#/desks/retail/pharmacy/care/client'
import { MoreFound } from '#/desks/retail/pharmacy/parts/MoreFound'
import { SearchBox } from '#/desks/retail/pharmacy/parts/SearchBox'
import { Visits } from './Visits'

/**
 * Age is tested against null, so a baby of age 0 still reads 'Age 0'. The other details are tested
 * for truth, so an empty allergy or medicine text leaves no label without a value.
 */
const aboutOf = ({ phone, age, allergy, chronicMeds, lastVisit }: Patient): string =>
  dotted([
    phone,
    age != null && `${trc('person', 'Age')} ${age}`,
    allergy && `${tr('Allergies')}: ${allergy}`,
    chronicMeds && `${tr('Regular medicines')}: ${chronicMeds}`,
    lastVisit && `${tr('Last visit')} ${shortDate(lastVisit)}`,
  ])

/** The shop's customers, as a pharmacist knows them. */
export function Patients() {
  const [asked, setAsked] = useState('')
  // One id and not a set, so opening a second patient closes the first. It stays through a new
  // search, and Visits is drawn only if that patient is among the lines.
  const [openId, setOpenId] = useState<string | null>(null)
  // An empty text is sent too, so the list is loaded before anyone types.
  const load = useLoad(() => getPatients(asked), [asked])
  return (
    <>
      <Body strong>{tr('Patients')}</Body>
      <Body dim>
        {tr(
          'Your customers as patients. Age, allergies and regular medicines are kept on the customer: change them on the customer page. The bill warns when a medicine clashes with an allergy.',
        )}
      </Body>
      <SearchBox value={asked} onAsk={setAsked} placeholder={tr('Name or phone')} />
      <Answer load={load}>
        {({ items, total }) => (
          <Card>
            {items.length === 0 && <Body>{tr('No patient found.')}</Body>}
            {items.map((patient, at) => (
              <Fragment key={patient.id}>
                <Line
                  first={at === 0}
                  title={patient.name}
                  sub={aboutOf(patient)}
                  right={String(patient.visits)}
                  onPress={() => setOpenId((now) => (now === patient.id ? null : patient.id))}
                />
                {openId === patient.id && <Visits patient={patient} />}
              </Fragment>
            ))}
            <MoreFound shown={items.length} total={total} />
          </Card>
        )}
      </Answer>
    </>
  )
}
